/*
 * Takes the entry for one applicant and adds it to the shared draft of the distribution. Adding
 * checks the fields, sends the request that the draft builds, puts the server's answer into the
 * draft and then closes the form. Enter in an input box takes the same path.
 */
import { Component, computed, inject, viewChildren } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { Field } from '@shared/form/field';
import { FORM_KIT } from '@shared/form/form-kit';
import { onTap } from '@shared/on-tap';
import { DistributionDraft, LOWEST_AMOUNT } from './distribution-draft';
import { DistributionService } from './distribution.service';

/** The form for one more share, first of all the member's own. The server says whose account it is. */
@Component({
  selector: 'kx-add-applicant',
  imports: [FORM_KIT, TranslatePipe],
  host: { class: 'page', '(keydown.enter)': 'addByKey($event)' },
  templateUrl: './add-applicant.component.html',
})
export class AddApplicantComponent {
  private readonly service = inject(DistributionService);
  private readonly fields = viewChildren<Field>('field');

  protected readonly draft = inject(Drafts).of(DistributionDraft);
  /**
   * Recomputed as fields appear and disappear; with no field at all it is true.
   */
  protected readonly isComplete = computed(() => this.fields().every((field) => field.isValid()));
  protected readonly lowest = LOWEST_AMOUNT;
  protected readonly lengthMessages = { minlength: 'MUST_BE_DIGITS_LENGTH' };

  protected readonly addApplicant = onTap(async () => {
    if (!this.isComplete()) return this.showErrors();
    const { draft } = this;
    // A failed request stops here, so nothing is added and the form stays open.
    draft.add(await this.service.addApplicant(draft.applicantRequest(draft.applicantModel())));
    draft.isAdding.set(false);
  });

  /** In a box, Enter would press the screen's Next and leave this applicant out. */
  protected addByKey(key: Event): void {
    // Enter on a button is left alone, so it still presses that button.
    if (!(key.target instanceof HTMLInputElement)) return;
    key.preventDefault();
    void this.addApplicant();
  }

  private showErrors(): void {
    // Each field is touched, but only the first invalid one is revealed.
    for (const field of this.fields()) field.touch();
    this.fields()
      .find((field) => !field.isValid())
      ?.reveal();
  }
}
