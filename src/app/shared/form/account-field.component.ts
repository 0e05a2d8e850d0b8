import { Component, computed, input } from '@angular/core';
import { DebitingAccountModel } from '@core/tables/models';
import { payerLines, payerLinesByLabel } from '../text/account-lines';
import { amountText } from '../text/format';
import { JOINS_FORM } from './record-field';
import { SELECT_FIELD_IMPORTS, SelectFieldComponent } from './select-field.component';
import { Lines } from './select.component';

/** The server's lists name the same things differently. */
interface Account extends DebitingAccountModel {
  accNumber?: string;
  accTypeDesc?: string;
  productType?: string;
  toAcc?: string;
  toAccLabel?: string;
  toAccountName?: string;
  toAccHolderName?: string;
}

const LINES = {
  /** Money leaves it: with its balance. */
  debiting: (account) => [
    ...payerLines(account),
    `${account.currencyCode ?? ''} ${amountText(account.accBal)}`.trim(),
  ],
  crediting: (account) => [
    account.toAccLabel || account.toAccountName,
    account.toAccHolderName,
    account.toAcc,
  ],
  byLabel: payerLinesByLabel,
  byType: (account) => [account.accTypeDesc, account.accHolderName, account.accNumber],
  byNickname: (account) => [
    account.accNickName || account.productType || account.accTypeDesc,
    account.accHolderName,
    account.accNumber,
  ],
} satisfies Record<string, Lines<Account>>;

/** One of the user's accounts or favourites. They are told apart by their number. */
@Component({
  selector: 'kx-account-field',
  imports: [SELECT_FIELD_IMPORTS],
  viewProviders: [JOINS_FORM],
  templateUrl: './select-field.component.html',
})
export class AccountFieldComponent<
  R extends object,
  T extends Account,
> extends SelectFieldComponent<R, T> {
  /** Which lines an account shows. */
  readonly kind = input<keyof typeof LINES>('debiting');

  protected override readonly linesOf = computed(
    (): Lines<T> => this.lines() ?? LINES[this.kind()],
  );
  protected override readonly identity = computed(() => {
    const member = this.identifiedBy();
    return (account: T): unknown =>
      member ? account[member] : (account.toAcc ?? account.accNo ?? account.accNumber ?? account);
  });
}
