import { Component, ElementRef, booleanAttribute, inject, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { SectionFields, scrollToFirstInvalidControl } from './form-errors';
import { HintComponent } from './hint.component';

/** A part of a long form: a card under its heading. It knows whether the fields in it are complete. */
@Component({
  selector: 'kx-form-section',
  imports: [HintComponent, TranslatePipe],
  providers: [SectionFields],
  template: `
    @let title = heading() | translate;
    @if (heading(); as key) {
      <header>
        <h2>
          {{ title }}
          @if (mark()) {
            <span class="fault" aria-hidden="true">*</span>
          }
        </h2>
        @if (hint(); as hint) {
          <kx-hint [text]="hint" [about]="key" />
        }
      </header>
    }
    <section class="card" [attr.aria-label]="title || null"><ng-content /></section>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-top: var(--space-3);
    }

    h2 {
      min-width: 0;
    }
  `,
  host: { '[attr.data-section]': 'called()' },
})
export class FormSectionComponent {
  private readonly fields = inject(SectionFields);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Dictionary key; the last card of a form may do without. */
  readonly heading = input<string>();
  readonly mark = input(false, { transform: booleanAttribute });
  /** Key of an explanation behind a "?" beside the heading. */
  readonly hint = input<string>();
  /** Its name among the incomplete sections that the form's foot tells of. */
  readonly called = input<string>();

  readonly isComplete = this.fields.areValid;

  /** For a button of the section's own: shows what is missing here and goes there. */
  showErrors(): void {
    for (const field of this.fields.all()) field.touch();
    scrollToFirstInvalidControl(this.host);
  }
}
