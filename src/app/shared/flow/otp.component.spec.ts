/*
 * Drives the TAC block inside a small form with a foot and a stubbed network, so that what the
 * user can press, what is sent and what is submitted are checked together. `show` builds the
 * screen and hands back its elements and the requests sent; `request` goes on from there until the
 * box for the digits appears. The typed TAC and the reply live in `OtpService`, which outlasts the
 * block.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { provideRouter } from '@angular/router';
import { CommonModalService } from '@core/popups/common-modal.service';
import { TranslateService } from '@core/text/translate.service';
import { typeInto } from '@testing/field';
import { stubNetwork } from '@testing/network';
import { FormFootComponent } from '../form/form-foot.component';
import { OtpComponent } from './otp.component';
import { OtpService, TacDetails } from './otp.service';

const DETAILS: TacDetails = { fromAccountNo: '1', toAccountNo: null, amount: 12.5 };
const REPLY = { mobileNo: '******4567', handleId: 'H1', transactionTimestamp: 'T1' };

/**
 * The required checkbox stands for the rest of a form: unticked, it holds the TAC request back.
 * Setting `needsTac` to false destroys the block while the form stays.
 */
@Component({
  selector: 'kx-confirmation',
  imports: [FormFootComponent, FormsModule, OtpComponent],
  template: `
    <form>
      <input type="checkbox" name="consent" [ngModel]="false" required />
      @if (needsTac()) {
        <kx-otp [details]="details" />
      }
      <kx-form-foot label="Submit" (pressed)="submitted()" />
    </form>
  `,
})
class ConfirmationComponent {
  readonly details = DETAILS;
  readonly needsTac = signal(true);
  readonly submitted = vi.fn();
  readonly tac = viewChild.required(OtpComponent);
}

describe('The TAC block', () => {
  async function show(activeTokenTypes: string[], reply: object = REPLY) {
    const sent = stubNetwork(() => reply);
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const otp = TestBed.inject(OtpService);
    // Comes before the component is created, because the block's constructor looks for the list
    // and logs an error without one.
    otp.setActiveTokenList({ trxType: 's-sm', activeTokenTypes });
    TestBed.inject(TranslateService).data.set({
      COMMON: { OTP: { REQUEST_TAC: 'Request TAC', REQUESTED: 'Requested' } },
    });
    const fixture = TestBed.createComponent(ConfirmationComponent);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const find = <E extends HTMLElement>(selector: string) => page.querySelector(selector) as E;
    // The spread copies references to the signals and the spy, so `needsTac.set(false)` in a test
    // still acts on the live component. `box` and `again` are functions because their elements
    // exist only after a reply.
    return {
      ...fixture.componentInstance,
      fixture,
      otp,
      sent,
      block: find('kx-otp'),
      consent: find<HTMLInputElement>('[name=consent]'),
      foot: find<HTMLButtonElement>('.primary'),
      /** The next button that asks for a TAC. */
      again: () => find<HTMLButtonElement>('.link'),
      box: () => find<HTMLInputElement>('[name=otp]'),
      words: () => Array.from(page.querySelectorAll('button'), (one) => one.textContent.trim()),
    };
  }

  it('leaves the first request to the foot, once the rest of the form is complete', async () => {
    const { block, box, consent, fixture, foot, sent, submitted, words } = await show(['SMS']);
    expect(words()).toEqual(['Request TAC']);
    // With the consent missing, the tap leads to the checkbox instead of asking for a TAC.
    foot.click();
    await fixture.whenStable();
    expect(sent).toHaveLength(0);
    expect(document.activeElement).toBe(consent);

    consent.click();
    await fixture.whenStable();
    // Two taps, one request: the second falls while the first is still running.
    foot.click();
    foot.click();
    await vi.waitFor(() => expect(document.activeElement).toBe(box()));
    expect(sent).toHaveLength(1);
    // `toAccountNo` must arrive as null: JSON keeps a null but would drop an undefined.
    expect(JSON.parse(sent[0].text)).toMatchObject({
      requestBody: { otpType: 'SMS', otpInfo: [{ trxType: 's-sm', ...DETAILS }] },
    });
    expect(block.textContent).toContain('******4567');
    expect(block.querySelector('.fault')?.textContent).toBe('');
    expect(words()).toEqual(['Requested', 'Submit']);

    // First an empty box, then five digits: neither meets the pattern of six, so neither tap
    // submits.
    foot.click();
    typeInto(box(), '12345');
    foot.click();
    expect(submitted).not.toHaveBeenCalled();
    typeInto(box(), '123456');
    foot.click();
    expect(submitted).toHaveBeenCalledOnce();
  });

  async function request(confirmation: Awaited<ReturnType<typeof show>>) {
    confirmation.consent.click();
    await confirmation.fixture.whenStable();
    confirmation.foot.click();
    await vi.waitFor(() => expect(confirmation.box()).toBeTruthy());
  }

  it('lets the user ask again after a pause, for a TAC that takes the place of the first', async () => {
    // Set before the request, so that the block's timeout of 5000 ms runs on the fake clock.
    // `shouldAdvanceTime` also moves that clock along with real time.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const confirmation = await show(['SMS', 'APP']);
    const { again, box, sent } = confirmation;
    await request(confirmation);
    typeInto(box(), '123456');
    expect(again().disabled).toBe(true);
    await vi.advanceTimersByTimeAsync(5000);
    expect([again().disabled, again().textContent.trim()]).toEqual([false, 'Request TAC']);
    again().click();
    again().click();
    await vi.waitFor(() => expect(box().value).toBe(''));
    expect(sent).toHaveLength(2);
  });

  it('proves the transaction with the digits and the last reply, and takes both along when it goes', async () => {
    const confirmation = await show(['SMS']);
    const { box, fixture, needsTac, otp, tac } = confirmation;
    await request(confirmation);
    // The letter is dropped on typing, which leaves the six digits 123456.
    typeInto(box(), '12345a6');
    expect(tac().authContext()).toEqual({
      authType: { otp: '123456', handleId: 'H1', transactionTimestamp: 'T1', ...DETAILS },
      trxType: 's-sm',
    });
    // `result: 'old'` is a stray field: `submitBody` picks just the tokens out of the validation,
    // so it can't replace the new record.
    const validation = { activeTokenList: { activeTokenTypes: [] }, trxToken: 'K', result: 'old' };
    expect(otp.submitBody('new', validation)).toMatchObject({
      ...validation,
      result: 'new',
      authContext: { authType: { otp: '123456' } },
    });
    needsTac.set(false);
    await fixture.whenStable();
    // `authType` alone is compared, since `trxType` comes from the token list, which the block
    // doesn't clear. `toEqual` ignores keys that are undefined.
    expect(otp.getAuthContextModel().authType).toEqual({});
  });

  // A reply without content counts as a failure too, with status 0. In both cases the request
  // rejects before a reply is stored, so the foot goes on offering it.
  it.each([
    ['fails', new Response('', { status: 500 }), 500],
    ['brings nothing that belongs to a TAC', {}, 0],
  ])('leaves the foot as it is when the request %s', async (_, reply, status) => {
    const { fixture, tac, words } = await show(['SMS'], reply);
    // Called directly, past its `protected`, because the foot's button discards the promise whose
    // rejection is checked here.
    const { requestOtp } = tac() as unknown as { requestOtp: () => Promise<void> };
    await expect(requestOtp()).rejects.toMatchObject({ status });
    await fixture.whenStable();
    expect(words()).toEqual(['Request TAC']);
  });

  it('sends nothing where the server names no kind of TAC, and tells why', async () => {
    const { block, consent, fixture, foot, submitted } = await show([]);
    consent.click();
    await fixture.whenStable();
    expect([block.hidden, foot.textContent.trim()]).toEqual([true, 'Submit']);
    // Marked by `aria-disabled`, so the tap still arrives and can open the explanation.
    expect(foot.getAttribute('aria-disabled')).toBe('true');
    foot.click();
    expect(submitted).not.toHaveBeenCalled();
    expect(TestBed.inject(CommonModalService).popup()?.body).toBe('FLOW.NO_TAC');
  });
});
