/*
 * Builds the child routes that both flows share, so that registration and maintenance differ only
 * in their first three components and their `TakafulFlow`. From the second screen on, a guard
 * checks what the earlier steps should have left behind: a member of the draft's application or,
 * for the last screen, a submission.
 */
import { Type, inject } from '@angular/core';
import { Routes } from '@angular/router';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { TakafulDraft } from './takaful-draft';
import { TakafulFlow } from './takaful-flows';
import { TakafulSavingPlanAcknowledgementComponent } from './takaful-saving-plan-acknowledgement.component';
import { TakafulSavingPlanConfirmationComponent } from './takaful-saving-plan-confirmation.component';
import { TakafulRegistrationModel } from './takaful.records';

type Step = Type<unknown>;

/** The five screens of a flow: three steps of its own, and the two that end either. */
export function flowRoutes(flow: TakafulFlow, steps: readonly [Step, Step, Step]): Routes {
  const needs = (member: keyof TakafulRegistrationModel) =>
    needsRecord(() => {
      // Injected inside the callback, so the draft is looked up when the guard runs and not when
      // the routes are built.
      const application = inject(Drafts).of(TakafulDraft).takafulRegistrationModel;
      // Both flows use the same kind of draft, so an application left by the other one has a
      // different type and gives false. If the type fits, the result is the member itself, and an
      // unset `accNo` counts as not there.
      return application.transactionType === flow.type && application[member];
    }, flow.input1);

  return [
    { path: 'input1', component: steps[0] },
    { path: 'input2', component: steps[1], canActivate: [needs('accNo')] },
    { path: 'input3', component: steps[2], canActivate: [needs('takafulTypeModel')] },
    {
      path: 'confirmation',
      component: TakafulSavingPlanConfirmationComponent,
      canActivate: [needs('takafulTypeModel')],
      data: { flow },
    },
    {
      path: 'acknowledgement',
      component: TakafulSavingPlanAcknowledgementComponent,
      canActivate: [needsSubmit(flow.input1)],
      data: { flow },
    },
  ];
}
