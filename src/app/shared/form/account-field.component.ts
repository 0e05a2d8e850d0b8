import { Component, computed, input, model } from '@angular/core';
import { DebitingAccountModel } from '@core/tables/models';
import { RequestOptions } from '@core/transport/base.service';
import { newestOnly } from '../newest';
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
  host: { '(document:visibilitychange)': 'renewBalances()' },
  templateUrl: './select-field.component.html',
})
export class AccountFieldComponent<
  R extends object,
  T extends Account,
> extends SelectFieldComponent<R, T> {
  /** Two-way where the screen itself chooses from it after Clear: it then has the balances of now. */
  override readonly items = model.required<readonly T[] | null | undefined>();
  /**
   * Loads the accounts anew when the user comes back to the app: he may have topped one up elsewhere. Of the reply only
   * the balances count.
   */
  readonly reload = input<(options: RequestOptions) => Promise<readonly Account[] | undefined>>();

  private readonly newest = newestOnly();

  protected override readonly linesOf = computed((): Lines<T> => this.lines() ?? withBalance);
  protected override readonly identity = computed(() => {
    const member = this.identifiedBy();
    return (account: T): unknown =>
      member ? account[member] : (account.toAcc ?? account.accNo ?? account.accNumber ?? account);
  });

  /** Nobody has asked for them: until they come, and without them, the old ones do. */
  protected async renewBalances(): Promise<void> {
    const [reload, shown] = [this.reload(), this.items()];
    if (document.hidden || !reload || !shown) return;
    const reply = this.newest(reload({ showLoader: false, screenTells: true }));
    const accounts = await reply.catch(() => undefined);
    // The screen may have loaded a newer list meanwhile.
    if (!accounts || this.items() !== shown) return;
    const renew = (account: T): T => {
      const now = accounts.find(({ accNo }) => accNo === account.accNo);
      return { ...account, accBal: now?.accBal ?? account.accBal };
    };
    this.items.set(shown.map(renew));
    const chosen = this.value() as T | null | undefined;
    if (!chosen) return;
    this.store(renew(chosen));
    this.catchUp();
  }
}
