import { Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { CreditingAccountModel } from '../transfer/transfer.records';
import { RECIPIENT_KINDS, Recipient } from './recipient';

/** Who gets the money: the kind of recipient, then one of its accounts or a typed number. */
@Component({
  selector: 'kx-recipient',
  imports: [FORM_KIT, TranslatePipe],
  host: { class: 'card' },
  template: `
    @let recipient = choice();
    <kx-select-field
      [label]="label()"
      [called]="called()"
      [record]="recipient"
      member="kind"
      [items]="kinds"
      translated
      required
      [perChoice]="['creditAccount', 'email']"
      (changed)="recipient.opening.run()"
    />
    <fieldset [disabled]="closed()">
      @if (recipient.isThirdParty()) {
        <kx-text-field
          label="SECURE.TRANSFER.CREDITING_ACCOUNT"
          [record]="recipient"
          member="thirdPartyAccount"
          kind="number"
          [exactly]="15"
          required
          [perChoice]="['email']"
          [choiceOf]="recipient.personOf"
          [faults]="{ toAccIsOwn: refusesOwn() }"
          [warning]="warnsOfOwn() ? 'COMMON.VALIDATION.TO_ACC_IS_OWN' : null"
          [messages]="{ minlength: 'MUST_BE_CHARS_LENGTH', toAccIsOwn: 'TO_ACC_IS_OWN' }"
        />
      } @else {
        <kx-account-field
          label="SECURE.TRANSFER.CREDITING_ACCOUNT"
          [record]="recipient"
          member="creditAccount"
          [lines]="accountLines"
          [items]="recipient.creditingAccounts()"
          [nothing]="'SECURE.TRANSFER.NO_OTHER_ACCOUNT' | translate: [label()]"
          required
          [perChoice]="['email']"
        />
      }
    </fieldset>
  `,
})
export class RecipientComponent {
  readonly choice = input.required<Recipient>();
  /** Dictionary keys of the kind's label, and of its name in messages. */
  readonly label = input.required<string>();
  readonly called = input('SECURE.TRANSFER.TO_TYPE');
  /** Only the kind can be changed. */
  readonly closed = input(false, { transform: booleanAttribute });
  /** The typed number is one of the user's own: a fault, or a line that stops nobody. */
  readonly refusesOwn = input(false);
  readonly warnsOfOwn = input(false);

  protected readonly accountLines = (account: CreditingAccountModel) => [
    account.toAccLabel || account.toAccountName,
    account.toAccHolderName,
    account.toAcc,
  ];
  protected readonly kinds = RECIPIENT_KINDS;
}
