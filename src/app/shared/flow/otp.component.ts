import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import { AuthContextModel, OtpResponseModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { comesBeforeSending } from '../form/earlier-step';
import { FieldComponent } from '../form/field.component';
import { KEEP } from '../form/patterns';
import { JOINS_FORM } from '../form/record-field';
import { RestrictInputDirective } from '../form/restrict-input.directive';
import { SecretDirective } from '../form/secret.directive';
import { onTap } from '../on-tap';
import { PopupsService } from '../popups.service';
import { OtpService, TacDetails } from './otp.service';

declare const ngDevMode: unknown;

/** Time until another TAC can be asked for. */
const PAUSE = 5000;

/**
 * Asks for a TAC and takes it. The form's foot offers the first request, once the rest of the form is complete; only
 * then comes the box, and the form waits for its six digits. Where the server names no kind of TAC the block is hidden
 * and the foot sends nothing. `OtpService.submitBody` puts the TAC into the submit.
 */
@Component({
  selector: 'kx-otp',
  imports: [FieldComponent, FormsModule, RestrictInputDirective, SecretDirective, TranslatePipe],
  viewProviders: [JOINS_FORM],
  host: { class: 'card', '[hidden]': '!otpShow()' },
  template: `
    @let sent = otpResponse();
    <h2>{{ (sent ? 'COMMON.OTP.ENTER_TAC' : 'COMMON.OTP.TAC_NUMBER') | translate }}</h2>
    <p role="status">
      @if (sent) {
        {{ 'COMMON.OTP.INSTRUCTION_2' | translate }} <b>{{ sent.mobileNo }}</b>{{
          ending('COMMON.OTP.INSTRUCTION_4' | translate)
        }}
      } @else {
        {{ 'COMMON.OTP.INSTRUCTION' | translate }}
      }
    </p>
    @if (sent) {
      <kx-field
        label="COMMON.OTP.TAC"
        whole
        [messages]="{ pattern: { text: 'MUST_BE_CHARS_LENGTH', limit: 6 } }"
      >
        <input
          #box
          type="password"
          name="otp"
          [(ngModel)]="otpVal"
          required
          pattern="[0-9]{6}"
          inputmode="numeric"
          autocomplete="one-time-code"
          [appRestrictInputTo]="keep"
          [limit]="6"
          [placeholder]="'COMMON.PLACEHOLDER.PLEASE_ENTER' | translate: ['COMMON.OTP.TAC']"
        />
      </kx-field>
      <div class="again">
        <button type="button" class="link" [disabled]="hasRequestedOtp()" (click)="requestOtp()">
          {{ (hasRequestedOtp() ? 'COMMON.OTP.REQUESTED' : 'COMMON.OTP.REQUEST_TAC') | translate }}
        </button>
        <p class="soft small" [class.waiting]="hasRequestedOtp()">
          {{ 'COMMON.OTP.INSTRUCTION_3' | translate }}
        </p>
      </div>
    }
  `,
  styles: `
    :host([hidden]) {
      display: none;
    }

    input {
      letter-spacing: 0.3em;

      &::placeholder {
        letter-spacing: normal;
      }
    }

    .again {
      text-align: center;
    }

    /* Its room is kept: what stands below must not move under a finger. */
    .waiting {
      visibility: hidden;
    }

    .link:disabled {
      color: var(--ink-soft);
      text-decoration: none;
    }
  `,
})
export class OtpComponent {
  private readonly injector = inject(Injector);
  private readonly otpService = inject(OtpService);
  private readonly popups = inject(PopupsService);
  private readonly box = viewChild<ElementRef<HTMLInputElement>>('box');
  private readonly field = viewChild(NgModel);

  /** What the transaction is about, for the message to the user's phone. */
  readonly details = input<TacDetails>({});
  /** The request of a flow that has one of its own. */
  readonly request = input<() => Promise<OtpResponseModel>>();

  protected readonly keep = KEEP.digits;
  protected readonly otpVal = this.otpService.otpVal;
  protected readonly otpResponse = this.otpService.otpResponse;
  /** Until a pause after the last request has passed. */
  protected readonly hasRequestedOtp = signal(false);
  protected readonly otpShow = computed(
    () => !!this.otpService.activeTokenList()?.activeTokenTypes?.length,
  );

  constructor() {
    comesBeforeSending(
      computed(() => {
        if (!this.otpShow()) return { label: null, run: () => this.popups.tell('FLOW.NO_TAC') };
        if (this.otpResponse()) return undefined;
        return { label: 'COMMON.OTP.REQUEST_TAC', run: () => void this.requestOtp() };
      }),
    );
    if (ngDevMode && !this.otpService.activeTokenList())
      console.error('No TAC can be sent: first call `otp.setActiveTokenList` with the validation.');
    inject(DestroyRef).onDestroy(() => {
      this.otpVal.set(undefined);
      this.otpResponse.set(undefined);
    });
  }

  authContext(): AuthContextModel {
    return this.otpService.getAuthContextModel(this.details());
  }

  clear(): void {
    this.field()?.reset();
  }

  /** In Malay the sentence ends with the number. */
  protected ending(words: string): string {
    return `${` ${words}`.trimEnd()}.`;
  }

  protected readonly requestOtp = onTap(async () => {
    const reply = await (this.request()?.() ?? this.otpService.requestOtp(this.details()));
    this.otpResponse.set(reply);
    // Only the last TAC counts.
    this.clear();
    this.hasRequestedOtp.set(true);
    setTimeout(() => this.hasRequestedOtp.set(false), PAUSE);
    afterNextRender(() => this.box()?.nativeElement.focus(), { injector: this.injector });
  });
}
