/*
 * Routes of the payment by FPX: the form at the empty path, then the confirmation, then the
 * hand-off. Both later steps open on the same draft record, which the hand-off empties once it has
 * read the message.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { handOffRoute } from '../hand-off/fpx-submit.component';
import { HAND_OFFS } from '../hand-off/hand-offs';
import { FpxConfirmComponent } from './fpx-confirm.component';
import { FpxDraft } from './fpx-draft';
import { FpxInputComponent } from './fpx-input.component';

const INPUT = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER_FPX_INPUT;
/**
 * Looked up anew at each check, so a reload that loses the draft counts.
 */
const needsPayment = needsRecord(() => inject(Drafts).of(FpxDraft).fpxTransferValResModel, INPUT);

export class FpxModule {
  static readonly routes: Routes = [
    { path: '', component: FpxInputComponent },
    { path: 'confirm', component: FpxConfirmComponent, canActivate: [needsPayment] },
    handOffRoute('submit', HAND_OFFS.payment),
  ];
}
