import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { OtpService } from '@shared/flow/otp.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { isResumed } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { Opening } from '@shared/form/opening';
import { digitsPattern } from '@shared/form/patterns';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { mask } from '@shared/text/format';
import { AmountPipe } from '@shared/text/pipes';
import { accountLengths, application, canBeValidated, withNamedBanks } from './tteapp-rules';
import { TteappBankModel, TteappInitModel, TteappModel } from './tteapp.records';
import { TteappService } from './tteapp.service';

const NAME: Row<TteappInitModel> = {
  label: 'SECURE.TTEAPP.RECIPIENT_NAME',
  value: ({ accounts }) => accounts?.[0]?.accHolderName,
};
const MYKAD: Row<TteappInitModel> = {
  label: 'SECURE.TTEAPP.MYKAD_NUMBER',
  value: ({ idNo }) => mask(idNo),
};

/** Money from the fund to the user's own account at a bank. */
@Component({
  selector: 'kx-tteapp-input',
  imports: [AmountPipe, FORM_KIT, RowsComponent, TranslatePipe],
  templateUrl: './tteapp-input.component.html',
})
export class TteappInputComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly otp = inject(OtpService);
  private readonly shared = inject(SharedService);
  private readonly tteapp = inject(TteappService);
  private readonly askTerms = termsQuestion();
  private readonly cameBackTo = isResumed() ? this.tteapp.tteappModel : undefined;

  protected readonly init = signal<TteappInitModel>({});
  protected readonly entries = signal<TteappModel>({ ...this.cameBackTo });
  protected readonly choice = { registered: signal(this.cameBackTo && this.tteapp.registered) };

  protected readonly nameRow = [NAME];
  protected readonly ownRows = [NAME, MYKAD];
  protected readonly accountLengths = accountLengths;
  protected readonly bankLines = ({ bankName, accountNo }: TteappBankModel) => [
    bankName,
    accountNo,
  ];
  protected readonly digitsPattern = digitsPattern;

  /** The accounts and banks, and then the terms, which were agreed to before an application that is under way. */
  protected readonly opening = new Opening(async () => {
    await this.load();
    if (!this.cameBackTo && (await this.askTerms('termsConditions.TTA')) === false)
      this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  });

  constructor() {
    pageTitle('SECURE.TTEAPP.TITLE');
    this.tteapp.initSession();
  }

  ngOnInit(): void {
    void this.opening.run(
      this.accessible.enter({
        needsMobileNumber: 'notice',
        gate: [ServiceCode.TTEAPP, RouteConstant.SECURE_KXTRANSFER],
        downtime: ServiceCode.TTEAPP,
      }),
    );
  }

  private async load(): Promise<void> {
    const init = await this.tteapp.initTteapp();
    this.init.set(withNamedBanks(init));

    const before = this.cameBackTo?.fromAccount;
    // An account that can no longer be debited is not silently replaced by another one.
    const fromAccount = init.accounts?.find(({ accNo }) => !before || accNo === before.accNo);
    this.entries.update((entries) => ({ ...entries, fromAccount }));
  }

  protected readonly next = onTap(async () => {
    const registered = !!this.choice.registered();
    const sent = application(this.entries(), registered, this.init());
    if (!canBeValidated(sent)) return;
    // Kept before it is sent: a limited session is asked for a full login here, and comes back.
    this.tteapp.tteappModel = sent;
    this.tteapp.registered = registered;
    const reply = await this.tteapp.getActiveTokenList(sent);
    const { selectedBank, totalAmount, receiverBankAcctNo, reason } = reply.result;
    const serviceCharges = selectedBank?.serviceCharges;
    this.tteapp.tteappModel = { ...sent, serviceCharges, totalAmount, receiverBankAcctNo, reason };
    this.tteapp.tteappInputRes = reply;
    this.tteapp.otpInfo = {
      fromAccountNo: sent.fromAccount?.accNo,
      toAccountNo: receiverBankAcctNo,
      toAccountName: sent.selectedBank?.bankName,
      amount: totalAmount,
    };
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_TTEAPP_CONFIRMATION);
  });

  protected keepOnly(fromAccount: TteappModel['fromAccount']): void {
    Object.assign(this.entries(), {
      fromAccount,
      selectedBank: null,
      receiverBankAcctNo: null,
      receiverICNo: null,
      amount: null,
      reason: null,
    } satisfies TteappModel);
  }

  protected clear(form: NgForm): void {
    form.resetForm();
    this.keepOnly(this.init().accounts?.[0]);
  }
}
