import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestOptions } from '@core/transport/base.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { termsQuestion } from '@shared/flow/terms-question';
import { chosenAgain } from '@shared/form/account-field.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { digitsPattern } from '@shared/form/patterns';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { mask } from '@shared/text/format';
import { amountOf } from '@shared/text/money';
import { AmountPipe } from '@shared/text/pipes';
import { TteappDraft } from './tteapp-draft';
import { accountLengths, application, withNamedBanks } from './tteapp-rules';
import { TteappBankModel, TteappInitModel } from './tteapp.records';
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
  private readonly drafts = inject(Drafts);

  protected readonly init = signal<TteappInitModel>({});
  protected readonly draft = signal(this.drafts.open(TteappDraft));

  protected readonly nameRow = [NAME];
  protected readonly ownRows = [NAME, MYKAD];
  protected readonly accountLengths = accountLengths;
  protected readonly bankLines = ({ bankName, accountNo }: TteappBankModel) => [
    bankName,
    accountNo,
  ];
  protected readonly amountOf = amountOf;
  protected readonly digitsPattern = digitsPattern;

  protected readonly opening = new Opening(async (ask) => {
    const init = await ask(this.tteapp.initTteapp());
    this.init.set(withNamedBanks(init));
    this.chooseAccount();
    if ((await ask(this.askTerms('termsConditions.TTA'))) === false)
      this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  });

  protected readonly reload = async (options: RequestOptions) =>
    (await this.tteapp.initTteapp(options)).accounts;

  constructor() {
    pageTitle('SECURE.TTEAPP.TITLE');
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

  private chooseAccount(): void {
    this.draft().fromAccount.update((chosen) => chosenAgain(this.init().accounts, chosen));
  }

  protected readonly next = onTap(async () => {
    const draft = this.draft();
    const entries = { ...draft.entries, fromAccount: draft.fromAccount() };
    const sent = application(entries, !!draft.registered(), this.init());
    const reply = await this.tteapp.getActiveTokenList(sent);
    const {
      selectedBank,
      totalAmount,
      receiverBankAcctNo = sent.receiverBankAcctNo,
      reason = sent.reason,
    } = reply.result;
    const serviceCharges = selectedBank?.serviceCharges;
    draft.tteappModel = { ...sent, serviceCharges, totalAmount, receiverBankAcctNo, reason };
    draft.tteappInputRes = reply;
    draft.otpInfo = {
      fromAccountNo: sent.fromAccount?.accNo,
      toAccountNo: receiverBankAcctNo,
      toAccountName: sent.selectedBank?.bankName,
      amount: totalAmount,
    };
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_TTEAPP_CONFIRMATION);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.draft.set(this.drafts.begin(TteappDraft));
    this.chooseAccount();
  }
}
