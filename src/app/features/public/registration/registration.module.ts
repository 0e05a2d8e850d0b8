/*
 * The registration as a chain of sibling routes that share one draft. Each step after the first is
 * guarded by what the step before it leaves there: tokenId, then mobileNo, then authRegModel, then
 * completedReg.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts, endsDraft } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { RegistrationAckComponent } from './registration-ack.component';
import { RegistrationDraft } from './registration-draft';
import { Registration1Component } from './registration1.component';
import { Registration2Component } from './registration2.component';
import { Registration3Component } from './registration3.component';
import { Registration4Component } from './registration4.component';

/**
 * Given to each guard together with the record that it needs.
 */
const FIRST = RouteConstant.PUBLIC_REGISTRATION1;

/**
 * The records are looked up in functions, so a guard sees the draft as it is on entry. They call
 * inject, which works only while the guard runs in an injection context.
 */
const STEPS: Routes = [
  { path: '', component: Registration1Component },
  {
    path: 'registration2',
    component: Registration2Component,
    canActivate: [
      needsRecord(() => inject(Drafts).of(RegistrationDraft).RegDisplayModel.tokenId, FIRST),
    ],
  },
  {
    path: 'registration3',
    component: Registration3Component,
    canActivate: [
      needsRecord(() => inject(Drafts).of(RegistrationDraft).RegDisplayModel.mobileNo, FIRST),
    ],
  },
  {
    path: 'registration4',
    component: Registration4Component,
    canActivate: [needsRecord(() => inject(Drafts).of(RegistrationDraft).authRegModel, FIRST)],
  },
  {
    path: 'registration_ack',
    component: RegistrationAckComponent,
    canActivate: [needsRecord(() => inject(Drafts).of(RegistrationDraft).completedReg, FIRST)],
  },
];

export class RegistrationModule {
  /**
   * On the common parent the guard runs when the whole flow is left, not between two steps.
   */
  static readonly routes: Routes = [
    { path: '', canDeactivate: [endsDraft(RegistrationDraft)], children: STEPS },
  ];
}
