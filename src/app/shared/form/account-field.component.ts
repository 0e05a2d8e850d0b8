import { Component, computed, output } from '@angular/core';
import { DebitingAccountModel } from '@core/tables/models';
import { RequestOptions } from '@core/transport/base.service';
import { payerLines } from '../text/account-lines';
import { amountText } from '../text/format';
import { JOINS_FORM } from './record-field';
import { SELECT_FIELD_IMPORTS, SelectFieldComponent } from './select-field.component';
import { Lines } from './select.component';

/** The server's lists name the same things differently. */
interface Account extends DebitingAccountModel {
  accNumber?: string;
  toAcc?: string;
}

/**
 * For a list that was loaded anew: the account that was chosen before, as it stands there now, with today's balance; at
 * first the first one. One that can no longer be debited is not silently replaced by another.
 */
export const chosenAgain = <T extends DebitingAccountModel>(
  accounts: readonly T[] | undefined,
  chosen: DebitingAccountModel | null | undefined,
): T | undefined => accounts?.find(({ accNo }) => !chosen || accNo === chosen.accNo);

const withBalance: Lines<Account> = (account) => [
  ...payerLines(account),
  `${account.currencyCode ?? ''} ${amountText(account.accBal)}`.trim(),
];

/**
 * One of the user's accounts or favourites. They are told apart by their number. Without `lines` they read as
 * accounts that money leaves from, with their balance.
 */
@Component({
  selector: 'kx-account-field',
  imports: [SELECT_FIELD_IMPORTS],
  viewProviders: [JOINS_FORM],
  host: { '(document:visibilitychange)': 'noteReturn()' },
  templateUrl: './select-field.component.html',
})
export class AccountFieldComponent<
  R extends object,
  T extends Account,
> extends SelectFieldComponent<R, T> {
  /**
   * The user comes back to the app, and may have topped up an account elsewhere. Nobody has asked for new balances, so
   * they are asked for with these options: until they come, and without them, the old ones do.
   */
  readonly outdated = output<RequestOptions>();

  protected override readonly linesOf = computed((): Lines<T> => this.lines() ?? withBalance);
  protected override readonly identity = computed(() => {
    const member = this.identifiedBy();
    return (account: T): unknown =>
      member ? account[member] : (account.toAcc ?? account.accNo ?? account.accNumber ?? account);
  });

  protected noteReturn(): void {
    if (!document.hidden && this.items())
      this.outdated.emit({ showLoader: false, screenTells: true });
  }
}
