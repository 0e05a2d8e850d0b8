import { Component, computed, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AuthContextModel, OtpResponseModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { FieldComponent } from '../form/field.component';
import { KEEP } from '../form/patterns';
import { RestrictInputDirective } from '../form/restrict-input.directive';
import { OtpService, TacDetails } from './otp.service';

/** Time until another TAC can be asked for. */
const PAUSE = 5000;

/**
 * Asks for a TAC and takes it. The screen's submit button waits for `valid()`; its call carries `authContext()`.
 * Stays hidden while the transaction needs no TAC.
 */
@Component({
  selector: 'kx-otp',
  imports: [FieldComponent, FormsModule, RestrictInputDirective, TranslatePipe],
  template: `
    @if (otpShow()) {
      <section class="card">
        <h2>{{ (sent() ? 'COMMON.OTP.ENTER_TAC' : 'COMMON.OTP.TAC_NUMBER') | translate }}</h2>
        <p>
          @if (sent()) {
            {{ 'COMMON.OTP.INSTRUCTION_2' | translate }} <b>{{ response().mobileNo }}</b>
            {{ 'COMMON.OTP.INSTRUCTION_4' | translate }}.
          } @else {
            {{ 'COMMON.OTP.INSTRUCTION' | translate }}
          }
        </p>
        @if (sent() && !hasRequestedOtp()) {
          <p class="soft small">{{ 'COMMON.OTP.INSTRUCTION_3' | translate }}</p>
        }
        <div class="with-button">
          <kx-field label="COMMON.OTP.TAC" [messages]="{ minlength: 'MUST_BE_CHARS_LENGTH' }">
            <input
              type="password"
              name="otp"
              [(ngModel)]="otpVal"
              [ngModelOptions]="{ standalone: true }"
              required
              minlength="6"
              maxlength="6"
              inputmode="numeric"
              autocomplete="one-time-code"
              [appRestrictInputTo]="keep"
              [placeholder]="'COMMON.PLACEHOLDER.PLEASE_ENTER' | translate: ['COMMON.OTP.TAC']"
            />
          </kx-field>
          <button
            type="button"
            class="secondary"
            [disabled]="hasRequestedOtp()"
            (click)="requestOtp()"
          >
            {{
              (hasRequestedOtp() ? 'COMMON.OTP.REQUESTED' : 'COMMON.OTP.REQUEST_TAC') | translate
            }}
          </button>
        </div>
      </section>
    }
  `,
  styles: `
    kx-field,
    button {
      flex: 1 1 0;
    }

    button {
      padding-inline: var(--space-2);
    }

    input {
      letter-spacing: 0.15em;

      &::placeholder {
        letter-spacing: normal;
      }
    }
  `,
})
export class OtpComponent {
  private readonly otpService = inject(OtpService);

  /** What the transaction is about, for the message to the user's phone. */
  readonly details = input<TacDetails>({});
  /** The request of a flow that has one of its own. */
  readonly request = input<() => Promise<OtpResponseModel>>();

  protected readonly keep = KEEP.digits;
  protected readonly otpVal = signal('');
  protected readonly response = signal<OtpResponseModel>({});
  protected readonly sent = signal(false);
  /** From the request until a pause after its success, or until its failure. */
  protected readonly hasRequestedOtp = signal(false);
  protected readonly otpShow = computed(
    () => !!this.otpService.activeTokenList()?.activeTokenTypes?.length,
  );

  readonly valid = computed(() => /^\d{6}$/.test(this.otpVal() ?? ''));

  authContext(extra: TacDetails = this.details()): AuthContextModel {
    return this.otpService.getAuthContextModel(this.otpVal(), this.response(), extra);
  }

  clear(): void {
    this.otpVal.set('');
  }

  protected async requestOtp(): Promise<void> {
    // A second tap may come before the button is drawn as disabled; its TAC would make the first one useless.
    if (this.hasRequestedOtp()) return;
    this.hasRequestedOtp.set(true);
    try {
      this.response.set(await (this.request()?.() ?? this.otpService.requestOtp(this.details())));
      this.sent.set(true);
      setTimeout(() => this.hasRequestedOtp.set(false), PAUSE);
    } catch (failure) {
      this.hasRequestedOtp.set(false);
      throw failure;
    }
  }
}
