/*
 * Collects the answers to the health questions and completes the application with them. On
 * opening, the questions are fetched and matched with answers the draft may still hold; the fields
 * then work on those answer records. Next attaches the query result and a copy of the answers, and
 * the confirmation opens only after validation has succeeded.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { coverOf } from '../application';
import { TakafulQuestionsComponent } from '../blocks/takaful-questions.component';
import { TakafulDraft } from '../takaful-draft';
import { REGISTRATION } from '../takaful-flows';
import { TakafulQuestionModel } from '../takaful.records';
import { TakafulService } from '../takaful.service';

/** The health questions. */
@Component({
  selector: 'kx-takaful-saving-plan-registration-input3',
  imports: [FORM_KIT, TakafulQuestionsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.TAKAFUL.REGISTRATION' | translate }}</h1>
      <kx-takaful-questions [questions]="questionReqList()" />
      <kx-form-foot [waitsFor]="opening" [backTo]="input2" (pressed)="gotoConfirm()" />
    </form>
  `,
})
export class TakafulSavingPlanRegistrationInput3Component implements OnInit {
  private readonly service = inject(TakafulService);
  private readonly shared = inject(SharedService);
  private readonly draft = inject(Drafts).of(TakafulDraft);
  private readonly model = this.draft.takafulRegistrationModel;
  private readonly offered = this.draft.takafulQueryResultModel;

  protected readonly input2 = REGISTRATION.input2;
  protected readonly questionReqList = signal<TakafulQuestionModel[] | undefined>(undefined);
  protected readonly opening = new Opening((ask) => this.loadQuestions(ask));

  constructor() {
    pageTitle(REGISTRATION.title);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly gotoConfirm = onTap(async () => {
    this.model.queryResult = this.offered;
    // A deep copy, so the application doesn't share objects with the answers that the draft keeps
    // and the fields are bound to. Later edits reach the application only through another Next.
    this.model.questionList = structuredClone(this.questionReqList());
    await this.service.validateTakaful(this.model);
    this.shared.navigate(REGISTRATION.confirmation);
  });

  /**
   * The questions are asked for at every opening, because they are part of the key under which the
   * answers are kept.
   */
  private async loadQuestions(ask: Ask): Promise<void> {
    const { questionList } = await ask(this.service.getQuestionList(REGISTRATION.type));
    this.offered.questionList = questionList;
    // The answers belong to this cover and these questions together, so a different plan or a
    // changed list doesn't show the old ones.
    const answers = this.draft.health.about([coverOf(this.model), questionList]);
    // Filled only when empty, so that answers from an earlier visit survive. The entries are
    // pushed into the draft's own array, which is what keeps them, and they are new objects, so
    // answering doesn't alter the `questionList` stored in the query result.
    if (!answers.length)
      for (const { id, questionBm, questionEn } of questionList)
        answers.push({ id, questionBm, questionEn });
    this.questionReqList.set(answers);
  }
}
