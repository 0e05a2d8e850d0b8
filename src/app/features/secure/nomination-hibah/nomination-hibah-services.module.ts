/*
 * Builds the route tree of the section: one frame component at the empty path, with the nominee
 * listing and two claim branches as its children. Both branches come from one function, which
 * provides the kind under CLAIM_KIND on the branch, so the screens below it can inject the kind
 * they serve. The later steps of a claim stand behind guards, each of which is given the first
 * input screen of the same kind.
 */
import { inject } from '@angular/core';
import { Route, Routes } from '@angular/router';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { ClaimAcknowledgementComponent } from './claim/claim-acknowledgement.component';
import { ClaimConfirmationComponent } from './claim/claim-confirmation.component';
import { ClaimDraft } from './claim/claim-drafts';
import { ClaimInput1Component } from './claim/claim-input1.component';
import { ClaimInput2Component } from './claim/claim-input2.component';
import { CLAIM_KIND, ClaimKind, HIBAH_AMANAH, NOMINATION } from './claim/claim-kinds';
import { ClaimMenuComponent } from './claim/claim-menu.component';
import { ClaimStatusCheckingComponent } from './claim/claim-status-checking.component';
import { NominationHibahServicesComponent } from './nomination-hibah-services.component';
import { NomineeListingComponent } from './nominee/nominee-listing.component';

/**
 * A function and not a value, because inject throws outside an injection context and there is none
 * while the module loads. The guards' callbacks call it when a route is about to open.
 */
const draft = () => inject(Drafts).of(ClaimDraft);

/** The same screens serve both kinds of claim; the route tells them which. */
const claimRoute = (path: string, kind: ClaimKind): Route => ({
  path,
  component: ClaimMenuComponent,
  providers: [{ provide: CLAIM_KIND, useValue: kind }],
  children: [
    { path: 'claim-application/input1', component: ClaimInput1Component },
    {
      path: 'claim-application/input2',
      component: ClaimInput2Component,
      canActivate: [needsRecord(() => draft().found.record()?.validated, kind.routes.input1)],
    },
    {
      path: 'claim-application/confirmation',
      component: ClaimConfirmationComponent,
      canActivate: [needsRecord(() => draft().confirmed, kind.routes.input1)],
    },
    {
      path: 'claim-application/acknowledgement',
      component: ClaimAcknowledgementComponent,
      canActivate: [needsSubmit(kind.routes.input1)],
    },
    { path: 'status-checking', component: ClaimStatusCheckingComponent },
  ],
});

export class NominationHibahServicesModule {
  /**
   * Both branches are built once, when the class is loaded. The first input screen is thus at
   * nomination/claim-application/input1 for one kind and at hibah-amanah/claim-application/input1
   * for the other.
   */
  static readonly routes: Routes = [
    {
      path: '',
      component: NominationHibahServicesComponent,
      children: [
        { path: 'nominee', component: NomineeListingComponent },
        claimRoute('nomination', NOMINATION),
        claimRoute('hibah-amanah', HIBAH_AMANAH),
      ],
    },
  ];
}
