import { Component, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { TextFieldComponent } from '@shared/form/text-field.component';
import { Lookup } from './claim-drafts';
import { CLAIM_KIND } from './claim-kinds';

/** The MyKad number of the deceased, and the button that looks it up. */
@Component({
  selector: 'kx-deceased-lookup',
  imports: [TextFieldComponent, TranslatePipe],
  template: `
    <kx-text-field
      #number
      [label]="key('DECEASED_MYKAD_NO')"
      [record]="lookup()"
      member="depositorIc"
      kind="number"
      [exactly]="12"
      required
      (keydown.enter)="$event.preventDefault(); number.isValid() ? asked.emit() : number.reveal()"
    />
    <button
      #ask
      type="button"
      class="secondary"
      [disabled]="!number.isValid()"
      (click)="asked.emit()"
    >
      {{ button() | translate }}
    </button>
  `,
  host: { class: 'page' },
})
export class DeceasedLookupComponent {
  protected readonly key = inject(CLAIM_KIND).key;

  readonly lookup = input.required<Lookup>();
  /** Dictionary key. */
  readonly button = input.required<string>();
  readonly asked = output();

  private readonly ask = viewChild.required<ElementRef<HTMLElement>>('ask');

  /** For a user who has typed the number and wants to go on without looking it up. */
  focusButton(): void {
    this.ask().nativeElement.focus({ focusVisible: true });
  }
}
