import { Component, ElementRef, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { SectionFields, scrollToFirstInvalidControl } from '@shared/form/form-errors';
import { FORM_KIT } from '@shared/form/form-kit';
import { submitOnce } from '@shared/submit-once';
import { DistributionDraft, LOWEST_AMOUNT } from './distribution-draft';
import { DistributionService } from './distribution.service';

/** The form for one more share, first of all the member's own. The server says whose account it is. */
@Component({
  selector: 'kx-add-applicant',
  imports: [FORM_KIT, TranslatePipe],
  providers: [SectionFields],
  host: { class: 'page', '(keydown.enter)': 'addByKey($event)' },
  templateUrl: './add-applicant.component.html',
})
export class AddApplicantComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly service = inject(DistributionService);
  protected readonly fields = inject(SectionFields);

  readonly draft = input.required<DistributionDraft>();
  /** The applicant is in the draft, or the user has cancelled. */
  readonly closed = output();

  protected readonly applicantModel = computed(() => this.draft().newApplicant());
  protected readonly lowest = LOWEST_AMOUNT;
  protected readonly lengthMessages = { minlength: 'MUST_BE_DIGITS_LENGTH' };

  protected readonly addApplicant = submitOnce(async () => {
    if (!this.fields.areValid()) return this.showErrors();
    const draft = this.draft();
    draft.add(await this.service.addApplicant(draft.applicantRequest(this.applicantModel())));
    this.closed.emit();
  });

  /** In a box, Enter would press the screen's Next and leave this applicant out. */
  protected addByKey(key: Event): void {
    if (!(key.target instanceof HTMLInputElement)) return;
    key.preventDefault();
    void this.addApplicant();
  }

  private showErrors(): void {
    for (const field of this.fields.all()) field.touch();
    scrollToFirstInvalidControl(this.host);
  }
}
