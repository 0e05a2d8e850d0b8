/*
 * Binds a required tick to the agreed member of the record it is given, and opens the mandate
 * terms in a popup from the link beside it.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { TranslatePipe } from '@core/text/translate.service';
import { TickFieldComponent } from '@shared/form/tick-field.component';
import { DIRECT_DEBIT_TERMS } from './direct-debit-terms';

/** The tick without which no mandate is given, changed or ended, with the terms behind its link. */
@Component({
  selector: 'kx-emandate-consent',
  imports: [TickFieldComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card' },
  template: `
    <kx-tick-field
      label="SECURE.EMANDATE.TERMCONDCONTENT_1"
      [record]="record()"
      member="agreed"
      required
    >
      <a href="#" aria-haspopup="dialog" (click)="openTnC($event)">{{
        'SECURE.EMANDATE.TERM_HYPERLINK' | translate
      }}</a>
      {{ 'SECURE.EMANDATE.TERMCONDCONTENT_2' | translate }}
    </kx-tick-field>
    <p class="soft small" [innerHTML]="'SECURE.EMANDATE.CHECKBOX_TEXT' | translate"></p>
  `,
})
export class EmandateConsentComponent {
  private readonly modal = inject(CommonModalService);

  readonly record = input.required<{ agreed?: boolean | null }>();

  protected openTnC(tap: Event): void {
    // The bare hash as address keeps the link reachable by keyboard. Without this call the browser
    // would follow it and change the URL.
    tap.preventDefault();
    // The content is finished markup in both languages, while the button takes a dictionary key.
    // The callback is empty, so closing the terms doesn't tick the box.
    this.modal.showConfirmPopup({
      content: DIRECT_DEBIT_TERMS,
      buttons: { primary: 'COMMON.BUTTON.CLOSE' },
      callback: {},
    });
  }
}
