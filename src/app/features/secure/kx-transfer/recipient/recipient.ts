import { computed, signal } from '@angular/core';
import { PaymentType } from '@core/tables/codes';
import { OptionModel } from '@core/tables/models';
import { keptBeside } from '@shared/form/kept-entries';
import { Ask } from '@shared/newest';
import { Opening } from '@shared/opening';
import {
  CreditingAccountModel,
  CreditingListModel,
  RecipientTypeModel,
} from '../transfer/transfer.records';

export const RECIPIENT_KINDS: readonly OptionModel[] = [
  { key: PaymentType.OWN_ACCOUNT, label: 'SECURE.TRANSFER.OWN_ACCOUNT' },
  { key: PaymentType.FAVORITE, label: 'SECURE.TRANSFER.FAVORITE_ACCOUNT' },
  { key: PaymentType.THIRD_PARTY, label: 'SECURE.TRANSFER.THIRD_PARTY_ACCOUNT' },
];
export const [OWN, FAVOURITE, THIRD_PARTY] = RECIPIENT_KINDS;

/** What the server reads beside the name of a recipient type. */
const DESCRIPTIONS: Partial<Record<PaymentType, string>> = {
  [PaymentType.FAVORITE]: 'Favorite Account',
  [PaymentType.KX_CHILD]: 'KX Child Account',
  [PaymentType.THIRD_PARTY]: 'Third Party Account',
};

/** The server's first type stands for the user's own accounts, its second for those of other people. */
export function recipientType(
  types: readonly RecipientTypeModel[] | undefined,
  kind: OptionModel | null,
): RecipientTypeModel | undefined {
  const type = types?.[kind === OWN ? 0 : 1];
  return type && { ...type, description: DESCRIPTIONS[type.name] ?? type.description };
}

/** What the request takes of the choice. */
export interface ChosenRecipient {
  kind: OptionModel | null;
  creditAccount: CreditingAccountModel | null;
  thirdPartyAccount: string | null;
  email?: string | null;
}

/** The account that the money goes to. */
export class Recipient {
  /** Nothing until they are there. */
  private readonly accounts = signal<readonly CreditingAccountModel[] | undefined>(undefined);
  private readonly account = signal<CreditingAccountModel | null>(null);
  /** The typed numbers whose holder's name he has read. */
  private readonly confirmed = new Set<string | null>();

  readonly kind = signal<OptionModel | null>(OWN);
  readonly thirdPartyAccount = signal<string | null>(null);
  readonly isThirdParty = computed(() => this.kind() === THIRD_PARTY);
  /** No account sends to itself. */
  readonly creditingAccounts = computed(() =>
    this.accounts()?.filter((account) => !this.isDebited(account)),
  );
  /** Where the notice goes, in a flow that sends one. Each recipient has his own. */
  readonly email = signal<string | null | undefined>(undefined);

  /** What the screen needs, and the accounts of the kind. */
  readonly opening = new Opening(async (ask) => {
    // Should a call fail, the accounts of the kind before must not pass for these.
    this.accounts.set(undefined);
    await this.prepare(ask);
    await this.load(ask);
  });

  constructor(
    /** Loads what isn't there yet and comes before the accounts, such as the server's names of the kinds. */
    private readonly prepare: (ask: Ask) => Promise<unknown>,
    /** Asks the server for the accounts of a kind, where the flow needs them. */
    private readonly askForAccounts: (kind: OptionModel) => Promise<CreditingListModel>,
    /** The number of the account that the money leaves from, where that is one of the fund. */
    private readonly debited: () => string | undefined = () => undefined,
  ) {}

  /** One that is now debited is no choice; with another debited one it is there again. */
  get creditAccount(): CreditingAccountModel | null {
    const account = this.account();
    return account && this.isDebited(account) ? null : account;
  }

  set creditAccount(account: CreditingAccountModel | null) {
    this.account.set(account);
  }

  /** A typed number goes along only as the recipient. */
  chosen(): ChosenRecipient {
    const isTyped = this.isThirdParty();
    return {
      kind: this.kind(),
      creditAccount: isTyped ? null : this.creditAccount,
      thirdPartyAccount: isTyped ? this.thirdPartyAccount() : null,
      email: this.email(),
    };
  }

  /** As if he had chosen this favourite himself. */
  beginWith({ accNumber }: { accNumber?: string }): void {
    this.kind.set(FAVOURITE);
    this.account.set({ toAcc: accNumber });
  }

  /** Once he has read whose number it is, another number is another person. Until then it is only corrected. */
  confirm(): void {
    this.confirmed.add(this.thirdPartyAccount());
  }

  readonly personOf = (number: unknown): unknown =>
    this.confirmed.has(number as string) ? number : undefined;

  private async load(ask: Ask): Promise<void> {
    const kind = this.kind() ?? OWN;
    const { creditingAccount: lists } = await ask(this.askForAccounts(kind));
    const accounts = (kind === OWN ? lists?.ownAccount : lists?.favouriteAccount) ?? [];
    this.accounts.set(accounts);
    const chosen = this.account();
    if (!chosen) return;
    // As it stands in the list now. What belongs to one that is gone goes as if the user had taken back the choice.
    const listed = accounts.find(({ toAcc }) => toAcc === chosen.toAcc);
    if (!listed) keptBeside(this).exchange('creditAccount', ['email'], chosen.toAcc, undefined);
    this.account.set(listed ?? null);
  }

  private isDebited({ toAcc }: CreditingAccountModel): boolean {
    return !!toAcc && toAcc === this.debited();
  }
}
