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
import { FormsModule } from '@angular/forms';
import { AuthContextModel, OtpResponseModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { FieldComponent } from '../form/field.component';
import { KEEP } from '../form/patterns';
import { JOINS_FORM } from '../form/record-field';
import { RestrictInputDirective } from '../form/restrict-input.directive';
import { OtpService, TacDetails } from './otp.service';

/** Time until another TAC can be asked for. */
const PAUSE = 5000;

/**
 * Asks for a TAC and takes it. The form around it is not valid before there are six digits, also while the server
 * names no kind of TAC and the block is hidden. `OtpService.submitBody` puts the TAC into the submit.
 */
@Component({
  selector: 'kx-otp',
  imports: [FieldComponent, FormsModule, RestrictInputDirective, TranslatePipe],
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
    <button type="button" class="secondary" [disabled]="hasRequestedOtp()" (click)="requestOtp()">
      {{ (hasRequestedOtp() ? 'COMMON.OTP.REQUESTED' : 'COMMON.OTP.REQUEST_TAC') | translate }}
    </button>
    <kx-field label="COMMON.OTP.TAC" [messages]="{ minlength: 'MUST_BE_CHARS_LENGTH' }">
      <input
        #box
        type="password"
        name="otp"
        [(ngModel)]="otpVal"
        required
        minlength="6"
        maxlength="6"
        inputmode="numeric"
        autocomplete="one-time-code"
        [appRestrictInputTo]="keep"
        [placeholder]="'COMMON.PLACEHOLDER.PLEASE_ENTER' | translate: ['COMMON.OTP.TAC']"
      />
    </kx-field>
    @if (sent && !hasRequestedOtp()) {
      <p class="soft small">{{ 'COMMON.OTP.INSTRUCTION_3' | translate }}</p>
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
  `,
})
export class OtpComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly otpService = inject(OtpService);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  /** What the transaction is about, for the message to the user's phone. */
  readonly details = input<TacDetails>({});
  /** The request of a flow that has one of its own. */
  readonly request = input<() => Promise<OtpResponseModel>>();

  protected readonly keep = KEEP.digits;
  protected readonly otpVal = this.otpService.otpVal;
  protected readonly otpResponse = this.otpService.otpResponse;
  /** From the request until a pause after its success, or until its failure. */
  protected readonly hasRequestedOtp = signal(false);
  protected readonly otpShow = computed(
    () => !!this.otpService.activeTokenList()?.activeTokenTypes?.length,
  );

  constructor() {
    this.destroyRef.onDestroy(() => {
      this.clear();
      this.otpResponse.set(undefined);
    });
  }

  authContext(): AuthContextModel {
    return this.otpService.getAuthContextModel(this.details());
  }

  clear(): void {
    this.otpVal.set(undefined);
  }

  /** In Malay the sentence ends with the number. */
  protected ending(words: string): string {
    return `${` ${words}`.trimEnd()}.`;
  }

  protected async requestOtp(): Promise<void> {
    // A second tap may come before the button is drawn as disabled; its TAC would make the first one useless.
    if (this.hasRequestedOtp()) return;
    this.hasRequestedOtp.set(true);
    try {
      const reply = await (this.request()?.() ?? this.otpService.requestOtp(this.details()));
      if (this.destroyRef.destroyed) return;
      this.otpResponse.set(reply);
      afterNextRender(() => this.box().nativeElement.focus(), { injector: this.injector });
      setTimeout(() => this.hasRequestedOtp.set(false), PAUSE);
    } catch (failure) {
      this.hasRequestedOtp.set(false);
      throw failure;
    }
  }
}
