import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { FormFootComponent } from '../form/form-foot.component';
import { pageTitle } from '../nav/page-title';
import { OtpComponent } from './otp.component';
import { TacDetails } from './otp.service';

/**
 * A screen to read over, with nothing to fill in but the TAC. Its content is outside its form: a confirmation with
 * a tick or a question is a form of its own.
 */
@Component({
  selector: 'kx-confirmation',
  imports: [FormFootComponent, FormsModule, OtpComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1 [innerHTML]="heading() | translate"></h1>
      <ng-content />
      @if (tac(); as details) {
        <kx-otp [details]="details" />
      }
      <kx-form-foot
        [label]="label()"
        quiet="COMMON.BUTTON.BACK"
        [backTo]="backTo()"
        (pressed)="confirmed.emit()"
        (quietPressed)="back.emit()"
      />
    </form>
  `,
})
export class ConfirmationComponent {
  /** Dictionary keys of the page's title and of the main button. */
  readonly heading = input.required<string>();
  readonly label = input('COMMON.BUTTON.CONFIRM');
  /** What the TAC is asked for. Without it there is none. */
  readonly tac = input<TacDetails>();
  readonly confirmed = output();
  /** The earlier step to which Back leads; without it the screen sees to `back` itself. */
  readonly backTo = input<string>();
  readonly back = output();

  constructor() {
    pageTitle(this.heading);
  }
}
