/*
 * Lines up the three steps of a transfer as routes and guards the later two, so that neither can
 * be entered without what the step before it produces.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { TransferAcknowledgementComponent } from './transfer-acknowledgement.component';
import { TransferDraft } from './transfer-draft';
import { TransferInputComponent } from './transfer-input.component';
import { TransferValidationComponent } from './transfer-validation.component';

const INPUT = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER;
/**
 * The lookup is passed as a function because inject() needs an injection context, which doesn't
 * exist while this constant is being initialised.
 */
const needsTransfer = needsRecord(() => inject(Drafts).of(TransferDraft).transferModel, INPUT);

export class TransferModule {
  /**
   * The acknowledgement asks for a submission rather than a draft, since submitting ends the
   * draft.
   */
  static readonly routes: Routes = [
    { path: '', component: TransferInputComponent },
    { path: 'validation', component: TransferValidationComponent, canActivate: [needsTransfer] },
    {
      path: 'acknowledgement',
      component: TransferAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
