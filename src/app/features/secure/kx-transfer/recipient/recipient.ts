import { Signal, WritableSignal, computed, signal } from '@angular/core';
import { PaymentType } from '@core/tables/codes';
import { OptionModel } from '@core/tables/models';
import { Opening } from '@shared/form/opening';
import { Ask } from '@shared/newest';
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

/** What the fields of `kx-recipient` show and write into. */
export interface RecipientChoice {
  readonly kind: WritableSignal<OptionModel | null>;
  readonly creditAccount: WritableSignal<CreditingAccountModel | null>;
  readonly thirdPartyAccount: WritableSignal<string | null>;
  readonly isThirdParty: Signal<boolean>;
  readonly creditingAccounts: Signal<readonly CreditingAccountModel[]>;
  changeKind(): void;
}

/** What the request takes of the choice. */
export interface ChosenRecipient {
  kind: OptionModel | null;
  creditAccount: CreditingAccountModel | null;
  thirdPartyAccount: string | null;
}

/** The account that money from another bank goes to. */
export class Recipient implements RecipientChoice {
  /** The favourite that the user was sent with. */
  private favourite?: string;

  readonly kind = signal<OptionModel | null>(OWN);
  readonly creditAccount = signal<CreditingAccountModel | null>(null);
  readonly thirdPartyAccount = signal<string | null>(null);
  readonly isThirdParty = computed(() => this.kind() === THIRD_PARTY);
  readonly creditingAccounts = signal<readonly CreditingAccountModel[]>([]);

  /** What the screen needs, and the accounts of the kind. */
  readonly opening = new Opening(async (ask) => {
    // Should a call fail, the accounts of the kind before must not pass for these.
    this.creditingAccounts.set([]);
    await this.prepare(ask);
    await this.load(ask);
  });

  constructor(
    /** Loads what isn't there yet and comes before the accounts, such as the server's names of the kinds. */
    private readonly prepare: (ask: Ask) => Promise<unknown>,
    /** Asks the server for the accounts of a kind, where the flow needs them. */
    private readonly askForAccounts: (kind: OptionModel) => Promise<CreditingListModel>,
  ) {}

  /** A typed number goes along only as the recipient. */
  chosen(): ChosenRecipient {
    const isTyped = this.isThirdParty();
    return {
      kind: this.kind(),
      creditAccount: isTyped ? null : this.creditAccount(),
      thirdPartyAccount: isTyped ? this.thirdPartyAccount() : null,
    };
  }

  /** Begins with a favourite, once the favourites are there. */
  beginWith({ accNumber }: { accNumber?: string }): void {
    this.kind.set(FAVOURITE);
    this.favourite = accNumber;
  }

  changeKind(): void {
    this.favourite = undefined;
    void this.opening.run();
  }

  private async load(ask: Ask): Promise<void> {
    const kind = this.kind() ?? OWN;
    const { creditingAccount: lists } = await ask(this.askForAccounts(kind));
    this.creditingAccounts.set((kind === OWN ? lists?.ownAccount : lists?.favouriteAccount) ?? []);
    const sentWith =
      this.favourite && this.creditingAccounts().find(({ toAcc }) => toAcc === this.favourite);
    if (sentWith) this.creditAccount.set(sentWith);
  }
}
