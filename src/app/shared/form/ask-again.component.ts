import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { Opening } from '../opening';
import { FormFootComponent } from './form-foot.component';

/** Ends a screen without a main button: says that something is on its way, or didn't load and can be asked for again. */
@Component({
  selector: 'kx-ask-again',
  imports: [FormFootComponent, TranslatePipe],
  template: `
    @switch (opening().state()) {
      @case ('running') {
        <p class="card soft">{{ 'COMMON.LABEL.PLEASE_WAIT' | translate }}</p>
      }
      @case ('failed') {
        <p class="card soft">{{ 'COMMON.LABEL.NOT_LOADED' | translate }}</p>
        <kx-form-foot [waitsFor]="opening()" />
      }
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
