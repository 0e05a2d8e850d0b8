/*
 * Routes a donation from its entry to the confirmation and on to the acknowledgement. The
 * confirmation is tied to the tokens in the draft, the acknowledgement to a submit.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { SadaqahAcknowledgementComponent } from './sadaqah-acknowledgement.component';
import { SadaqahConfirmationComponent } from './sadaqah-confirmation.component';
import { SadaqahDraft } from './sadaqah-draft';
import { SadaqahInputComponent } from './sadaqah-input.component';

const INPUT = RouteConstant.SECURE_SADAQAH;

export class SadaqahModule {
  /**
   * The guard reads the draft when it runs, not when this table is built, so it sees what the
   * entry screen has stored in the meantime.
   */
  static readonly routes: Routes = [
    { path: '', component: SadaqahInputComponent },
    {
      path: 'confirmation',
      component: SadaqahConfirmationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(SadaqahDraft).sadaqahInputRes, INPUT)],
    },
    {
      path: 'acknowledgement',
      component: SadaqahAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
