/*
 * Shows the accounts that the server has flagged for the two places on the dashboard and lets the
 * depositor pick others. Each place derives its stored account from the input and holds the pick
 * separately, so picking alone changes nothing in what is shown. Saving sends both numbers and
 * emits the returned list; the display follows once the parent feeds that list back in.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { SelectFieldComponent } from '@shared/form/select-field.component';
import { onTap } from '@shared/on-tap';
import { PopupsService } from '@shared/popups.service';
import { ringgit } from '@shared/text/format';
import { DashboardService, TopTwoAccountModel } from './dashboard.service';

const balanceOf = ({ balance }: TopTwoAccountModel): string => (balance ? ringgit(balance) : '');

/** The two accounts that the depositor wants to see first, and their choice. */
@Component({
  selector: 'kx-top-accounts',
  imports: [SelectFieldComponent, TranslatePipe],
  templateUrl: './top-accounts.component.html',
  styleUrl: './top-accounts.component.scss',
})
export class TopAccountsComponent {
  private readonly dashboard = inject(DashboardService);
  private readonly popups = inject(PopupsService);
  private readonly translate = inject(TranslateService);

  /** Every account of the depositor. */
  readonly accounts = input.required<readonly TopTwoAccountModel[]>();
  readonly changed = output<readonly TopTwoAccountModel[]>();

  protected readonly isChanging = signal(false);
  /**
   * The order matters: save takes the numbers by position, the first place before the second.
   */
  protected readonly places = [
    this.place('SECURE.DASHBOARD.FIRST_ACCOUNT', 'isFirstTopTwoAccount'),
    this.place('SECURE.DASHBOARD.SECOND_ACCOUNT', 'isSecondTopTwoAccount'),
  ];
  /**
   * An empty place is dropped, so with only a second account stored, that one stands first in the
   * list.
   */
  protected readonly shown = computed(() =>
    this.places
      .map(({ stored }) => stored())
      .filter((account) => !!account)
      .map((account) => ({ ...account, amount: balanceOf(account) })),
  );

  protected readonly lines = (account: TopTwoAccountModel) => [
    account.accountName,
    account.accountNo,
    balanceOf(account),
  ];

  protected changeAccounts(): void {
    // Starts from the stored accounts each time, so picks from an abandoned change do not come
    // back.
    for (const { chosen, stored } of this.places) chosen.set(stored());
    this.isChanging.set(true);
  }

  protected readonly save = onTap(async () => {
    const [first, second] = this.places.map(({ chosen }) => chosen()?.accountNo ?? null);
    // The test for a number comes first so that two empty places, null and null, can be saved. The
    // same number twice is refused before any request, and the choice stays open.
    if (first && first === second) {
      this.popups.showError('SECURE.DASHBOARD.SAME_ACCOUNT');
      return;
    }
    const { topTwoAccountList } = await this.dashboard.updateTopTwoAccounts({
      firstTopTwoAccount: first,
      secondTopTwoAccount: second,
    });
    this.changed.emit(topTwoAccountList);
    this.isChanging.set(false);
  });

  /** A place on the dashboard: the account that the server has for it, and the one being chosen. */
  private place(label: string, flag: 'isFirstTopTwoAccount' | 'isSecondTopTwoAccount') {
    // If several accounts carried the flag, the first in the list would win; with none, the place
    // is empty.
    const stored = computed(() => this.accounts().find((account) => account[flag]));
    const chosen = signal<TopTwoAccountModel | undefined>(undefined);
    // The emptying entry is offered only while something is chosen: of three accounts the list
    // then has four entries, otherwise three.
    const choices = computed(() => {
      const accounts = this.accounts();
      return chosen() ? [this.nothing(), ...accounts] : accounts;
    });
    return {
      label,
      stored,
      chosen,
      choices,
      // The emptying entry has no account number, so picking it clears the place just as null
      // does.
      choose: (account: TopTwoAccountModel | null) =>
        chosen.set(account?.accountNo ? account : undefined),
    };
  }

  /** The entry that empties a place. */
  private nothing(): TopTwoAccountModel {
    const texts = ['COMMON.PLACEHOLDER.SELECT', 'SECURE.DASHBOARD.ACCOUNT'];
    return { accountName: texts.map((key) => this.translate.text(key)).join('') };
  }
}
