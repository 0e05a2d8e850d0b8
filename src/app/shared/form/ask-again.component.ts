import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FormFootComponent } from './form-foot.component';
import { Opening } from './opening';

/** Ends a screen without a main button: says that something didn't load, and asks for it again. Else it is empty. */
@Component({
  selector: 'kx-ask-again',
  imports: [FormFootComponent, TranslatePipe],
  template: `
    @if (opening().state() === 'failed') {
      <p class="card soft">{{ 'COMMON.LABEL.NOT_LOADED' | translate }}</p>
      <kx-form-foot [waitsFor]="opening()" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class AskAgainComponent {
  readonly opening = input.required<Opening>();
}
