import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule, NgForm } from '@angular/forms';
import { provideRouter } from '@angular/router';
import { TranslateService } from '@core/text/translate.service';
import { typeInto } from '@testing/field';
import { stubNetwork } from '@testing/network';
import { OtpComponent } from './otp.component';
import { OtpService, TacDetails } from './otp.service';

const DETAILS: TacDetails = { fromAccountNo: '1', toAccountNo: null, amount: 12.5 };
const REPLY = { mobileNo: '******4567', handleId: 'H1', transactionTimestamp: 'T1' };

@Component({
  selector: 'kx-confirmation',
  imports: [FormsModule, OtpComponent],
  template: '<form>@if (needsTac()) {<kx-otp />}</form>',
})
class ConfirmationComponent {
  readonly needsTac = signal(true);
  readonly form = viewChild.required(NgForm);
}

describe('The TAC block', () => {
  async function show(activeTokenTypes: string[], reply: object = REPLY) {
    const sent = stubNetwork(() => reply);
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    TestBed.inject(OtpService).setActiveTokenList({ trxType: 's-sm', activeTokenTypes });
    TestBed.inject(TranslateService).data.set({
      COMMON: {
        OTP: { REQUEST_TAC: 'Request TAC', REQUESTED: 'Requested', INSTRUCTION_3: 'Again?' },
      },
    });
    const fixture = TestBed.createComponent(OtpComponent);
    fixture.componentRef.setInput('details', DETAILS);
    await fixture.whenStable();
    const block = fixture.nativeElement as HTMLElement;
    return {
      tac: fixture.componentInstance,
      fixture,
      sent,
      block,
      input: block.querySelector('input') as HTMLInputElement,
      button: block.querySelector('button') as HTMLButtonElement,
    };
  }
  const settle = () => vi.advanceTimersByTimeAsync(50);

  it('stays away from a transaction that needs no TAC', async () => {
    expect((await show([])).block.hidden).toBe(true);
  });

  it('asks once for a double tap, and lets the user ask again after a pause', async () => {
    const { sent, block, button } = await show(['SMS', 'APP']);
    vi.useFakeTimers();
    button.click();
    button.click();
    await settle();
    expect(sent).toHaveLength(1);
    expect(JSON.parse(sent[0].text)).toMatchObject({
      requestBody: { otpType: 'SMS', otpInfo: [{ trxType: 's-sm', ...DETAILS }] },
    });
    expect(block.textContent).toContain('******4567');
    expect([button.disabled, button.textContent?.trim()]).toEqual([true, 'Requested']);
    expect(block.textContent).not.toContain('Again?');
    await vi.advanceTimersByTimeAsync(5000);
    expect([button.disabled, button.textContent?.trim()]).toEqual([false, 'Request TAC']);
    expect(block.textContent).toContain('Again?');
  });

  it('proves the transaction with six digits and the last reply', async () => {
    const { tac, input, button, fixture } = await show(['SMS']);
    button.click();
    const valid = ['12345', '12345a', '123456'].map((text) => {
      typeInto(input, text);
      fixture.detectChanges();
      return input.classList.contains('ng-valid');
    });
    expect(valid).toEqual([false, false, true]);
    await vi.waitFor(() => expect(tac.authContext().authType.handleId).toBe('H1'));
    expect(tac.authContext()).toEqual({
      authType: { otp: '123456', handleId: 'H1', transactionTimestamp: 'T1', ...DETAILS },
      trxType: 's-sm',
    });
    tac.clear();
    await fixture.whenStable();
    expect([input.value, input.classList.contains('ng-valid')]).toEqual(['', false]);
  });

  it('holds its form until there are six digits, and takes them along when it goes', async () => {
    const otp = TestBed.inject(OtpService);
    const validation = { activeTokenList: { activeTokenTypes: [] }, trxToken: 'K', result: 'old' };
    const fixture = TestBed.createComponent(ConfirmationComponent);
    const { form, needsTac } = fixture.componentInstance;
    await fixture.whenStable();
    expect(form().valid).toBe(false);
    typeInto(fixture.nativeElement.querySelector('input'), '123456');
    expect(form().valid).toBe(true);
    expect(otp.submitBody('new', validation, DETAILS)).toEqual({
      ...validation,
      result: 'new',
      authContext: { authType: { otp: '123456', ...DETAILS } },
    });
    needsTac.set(false);
    await fixture.whenStable();
    expect(otp.getAuthContextModel().authType).toEqual({});
  });

  it('frees the button at once when the request fails, and passes the failure on', async () => {
    const { tac, button } = await show(['SMS'], new Response('', { status: 500 }));
    const request = (tac as unknown as { requestOtp: () => Promise<void> }).requestOtp();
    await expect(request).rejects.toMatchObject({ status: 500 });
    expect(button.disabled).toBe(false);
  });
});
