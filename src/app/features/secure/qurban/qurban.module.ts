/*
 * Routes the qurban from its entry screen to the validation and then to the acknowledgement. The
 * entry path is open, while each later path has a guard that is given the entry screen's address.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { QurbanAcknowledgementComponent } from './qurban-acknowledgement.component';
import { QurbanDraft } from './qurban-draft';
import { QurbanInputComponent } from './qurban-input.component';
import { QurbanValidationComponent } from './qurban-validation.component';

const INPUT = RouteConstant.SECURE_QURBAN;

export class QurbanModule {
  /**
   * `inject` stands inside a function because this table is built when the class loads, outside
   * any injection context.
   */
  static readonly routes: Routes = [
    { path: '', component: QurbanInputComponent },
    {
      path: 'validation',
      component: QurbanValidationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(QurbanDraft).qurbanModel, INPUT)],
    },
    {
      path: 'acknowledgement',
      component: QurbanAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
