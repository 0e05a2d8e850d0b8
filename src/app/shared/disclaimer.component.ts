import { Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@core/text/translate.service';

/** A disclaimer of the server's, in the user's language and with its line breaks. */
@Component({
  selector: 'kx-disclaimer',
  template: `<span [innerHTML]="text()"></span>`,
  host: { style: 'white-space: pre-line; overflow-wrap: anywhere' },
})
export class DisclaimerComponent {
  private readonly translate = inject(TranslateService);

  readonly message = input.required<{
    disclaimerEn?: string | null;
    disclaimerBm?: string | null;
  }>();

  protected readonly text = computed(() => {
    // The language is no signal, but its dictionary is.
    this.translate.data();
    const { disclaimerEn, disclaimerBm } = this.message();
    return (this.translate.language === 'en' ? disclaimerEn : disclaimerBm) ?? '';
  });
}
