/*
 * Runs the form controls inside small host components and checks both what the screen shows and
 * what the record holds. `showForm` draws a host and returns helpers that find controls by their
 * label; a test acts through them, or sets a signal on the host and redraws. Most of the rules
 * tested concern time: what a choice hides and brings back, what Clear leaves, and what a list or
 * a late reply may change. Records are mostly compared through `sent`, so members without a value
 * don't count.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OptionModel } from '@core/tables/models';
import { DroppedCall } from '@core/transport/request-failure';
import { showForm } from '@testing/field';
import { accountLinesByType } from '../text/account-lines';
import { FORM_KIT } from './form-kit';
import { SwitchComponent } from './switch.component';

/**
 * Controls with `holds="keyAndDesc"` also write `stateDesc`, `branchStateDesc`, `branchDesc` and
 * `jobDesc`, which aren't declared here. The expectations can name them because `sent` returns
 * `unknown`.
 */
interface Application {
  address1?: string;
  address2?: string;
  postcode?: string;
  state?: string;
  branchState?: string;
  branch?: string;
  job?: string;
  owner?: boolean;
  companyName?: string;
  declaration?: string;
  taxNo?: string;
  hasSalary?: boolean;
  salary?: number | null;
}

/**
 * Keys are text with a leading zero, so '08' must not pass through a number on its way.
 */
const STATES = [
  { key: '01', label: 'Johor' },
  { key: '08', label: 'Perak' },
];

/** A section in a component of its own, whose field another section's answer empties. */
@Component({
  selector: 'kx-company',
  imports: [FORM_KIT],
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <kx-form-section>
      <kx-text-field
        label="Company"
        [record]="record()"
        member="companyName"
        [disabled]="!record().owner"
        required
      />
    </kx-form-section>
  `,
})
class CompanyComponent {
  /**
   * The parent passes the same object throughout, so this input doesn't notify when `owner`
   * changes inside it. The eager strategy has the template read `record().owner` again.
   */
  readonly record = input.required<Application>();
}

/**
 * One plain record ties the sections together. `perChoice` names the members that belong to an
 * answer: `salary` to the tick, `taxNo` to the declaration, and `companyName` to the owner
 * question although its box stands in another component. The address and the branch each have a
 * state of their own.
 */
@Component({
  selector: 'kx-application',
  imports: [CompanyComponent, FORM_KIT],
  template: `
    <form #form="ngForm">
      <kx-form-section>
        <kx-address
          label="Address"
          family="A"
          [record]="record"
          [lines]="['address1', 'address2']"
          postcode="postcode"
          state="state"
          [states]="states"
          holds="keyAndDesc"
        />
      </kx-form-section>
      <kx-form-section>
        <kx-state-branch
          [record]="record"
          [state]="{ member: 'branchState', label: 'Where' }"
          [branch]="{ member: 'branch', label: 'Branch' }"
          [states]="states"
          [branches]="branches()"
          holds="keyAndDesc"
        />
        <kx-select-field
          label="Job"
          [record]="record"
          member="job"
          [items]="jobs()"
          holds="keyAndDesc"
        />
        <kx-tick-field
          label="Has salary"
          [record]="record"
          member="hasSalary"
          [perChoice]="['salary']"
        />
        <kx-amount-field
          label="Salary"
          [record]="record"
          member="salary"
          [disabled]="!record.hasSalary"
          [lowest]="0.01"
          [highest]="1200"
          [messages]="{ highest: { text: 'AT.MOST', suffix: ' 1,200.00' } }"
          required
        />
        <kx-radio-field
          label="Owner"
          [record]="record"
          member="owner"
          yesNo
          required
          [perChoice]="['companyName']"
        />
      </kx-form-section>
      <kx-company [record]="record" />
      <kx-radio-field
        label="Declaration"
        [record]="record"
        member="declaration"
        [perChoice]="['taxNo']"
      >
        <kx-option value="01" text="Taxpayer">
          @if (record.declaration === '01') {
            <kx-text-field label="Tax number" [record]="record" member="taxNo" required />
          }
        </kx-option>
        <kx-option value="03" text="Unrelated" />
      </kx-radio-field>
      <kx-form-foot label="Next" quiet="Clear" (quietPressed)="form.resetForm()" />
    </form>
  `,
})
class ApplicationComponent {
  /**
   * One member is filled from the start, so the first press of Next must not complain about the
   * state.
   */
  readonly record: Application = { state: '08' };
  readonly states = STATES;
  /**
   * Undefined until a test sets it, as for a list that is still loading. Its keys are those of the
   * states.
   */
  readonly branches = signal<Record<string, OptionModel[]> | undefined>(undefined);
  /**
   * A signal, so that a test can replace the list under a choice already made.
   */
  readonly jobs = signal([{ code: 'T1', desc: 'Teacher' }]);
}

/**
 * The way through JSON drops undefined members but keeps null: `{ married: false, spouse:
 * undefined }` becomes `{ married: false }`. The result is a copy, which later writes to the
 * record don't reach.
 */
const sent = (record: object): unknown => JSON.parse(JSON.stringify(record));

describe('A long form', () => {
  // One long walk in which each step builds on the record that the step before left, so the order
  // matters.
  it('shows what is missing, and sends keys with their labels', async () => {
    const { screen, tap, type, choose, chosen, box, messages, canGoOn, page } =
      await showForm(ApplicationComponent);
    expect([sent(screen.record), chosen('A.STATE')]).toEqual([{ state: '08' }, 'Perak']);
    await tap('Next');
    // Next moves the focus to the first box at fault.
    expect(document.activeElement).toBe(box('Address'));
    expect(['Address', 'A.POSTCODE', 'Owner'].map((label) => messages(label))).toEqual([
      ['IS_REQUIRED'],
      ['IS_REQUIRED'],
      ['CHOOSE_ONE'],
    ]);

    // Typed with a curly apostrophe and a "#". The record expected below has a straight apostrophe
    // and no "#".
    await type('Address', 'Jalan Dato’ Onn #1');
    // Four digits are refused with a message; the five typed next are accepted.
    await type('A.POSTCODE', '5048');
    expect(messages('A.POSTCODE')).toEqual(['MUST_BE_DIGITS_LENGTH_2']);
    await type('A.POSTCODE', '50480');
    await choose('A.STATE', 'Johor');
    await choose('Where', 'Perak');
    // The branches come after the state was chosen.
    screen.branches.set({ '08': [{ key: '801', label: 'Ipoh' }] });
    // The branch is found under '08', the key of the state chosen before the list came.
    await choose('Branch', 'Ipoh');
    // Yes enables the company box and thereby makes it count as required. It is then the only
    // fault left, though it stands in a child component.
    await tap('COMMON.BUTTON.YES');
    await tap('Next');
    expect([messages(), document.activeElement]).toEqual([['IS_REQUIRED'], box('Company')]);
    await type('Company', 'Kedai Aminah');
    await tap('COMMON.BUTTON.NO');
    // A disabled control doesn't count in the form's validity, so the empty required box no longer
    // holds the form back.
    expect([box('Company').value, box('Company').disabled, canGoOn()]).toEqual(['', true, true]);
    // No `companyName`, since the answer is No, and nothing of the salary, whose tick was never
    // touched.
    expect(sent(screen.record)).toEqual({
      address1: "Jalan Dato' Onn 1",
      postcode: '50480',
      state: '01',
      stateDesc: 'Johor',
      branchState: '08',
      branchStateDesc: 'Perak',
      branch: '801',
      branchDesc: 'Ipoh',
      owner: false,
    });

    // Choosing the state that is already chosen must not cost the branch.
    await choose('Where', 'Perak');
    expect([chosen('Branch'), canGoOn()]).toEqual(['Ipoh', true]);
    // '01' has no entry among the branches, so nothing can be chosen there and the form can't go
    // on.
    await choose('Where', 'Johor');
    // The label has to leave together with its key, or the record would name a branch that isn't
    // chosen.
    expect(sent(screen.record)).not.toHaveProperty('branchDesc');
    expect([chosen('Branch'), canGoOn()]).toEqual(['COMMON.PLACEHOLDER.PLEASE_SELECT', false]);
    // Each state keeps its own branch, so the return to '08' brings back '801' with its label.
    await choose('Where', 'Perak');
    expect([chosen('Branch'), canGoOn()]).toEqual(['Ipoh', true]);
    await tap('Clear');
    // A reset may leave null in a member, and `sent` keeps null, hence the filter. The state has
    // to be gone as well: Clear doesn't bring back the '08' of the start.
    expect(Object.values(sent(screen.record) as object).filter((value) => value !== null)).toEqual(
      [],
    );
    expect([messages(), page.querySelector(':checked')]).toEqual([[], null]);
  });

  it('keeps a choice when its list is replaced', async () => {
    const { screen, choose, chosen, redraw } = await showForm(ApplicationComponent);
    await choose('Job', 'Teacher');
    // The chosen entry is no longer in any list, so its label can't be looked up there; the record
    // still has it in `jobDesc`.
    screen.jobs.set([]);
    await redraw();
    expect(chosen('Job')).toBe('Teacher');
    expect(screen.record).toMatchObject({ job: 'T1', jobDesc: 'Teacher' });
  });

  it('keeps what stands under an option, and sends it only with that option', async () => {
    const { screen, tap, type, box, messages } = await showForm(ApplicationComponent);
    // The tax box exists only while '01' is chosen, so this tap has to come before the typing.
    await tap('Taxpayer');
    await type('Tax number', 'A1');
    // A second tap on the chosen option must neither clear the box under it nor raise a fault.
    await tap('Taxpayer');
    expect([box('Tax number').value, screen.record.taxNo, messages()]).toEqual(['A1', 'A1', []]);
    expect(box('Declaration').ariaInvalid).toBe('false');
    await tap('Unrelated');
    // `taxNo` is required, but its box has left with the option, so it is neither sent nor
    // reported.
    expect([sent(screen.record), messages()]).toEqual([{ state: '08', declaration: '03' }, []]);
    await tap('Taxpayer');
    expect(sent(screen.record)).toEqual({ state: '08', declaration: '01', taxNo: 'A1' });
  });

  it('says of an amount what is wrong with it, and no more', async () => {
    const { tap, type, messages, box } = await showForm(ApplicationComponent);
    // The amount is disabled until this tick, and a disabled box would report nothing.
    await tap('Has salary');
    // The limits are 0.01 and 1200. '0' is below the lowest and '1,201' above the highest.
    // '1,2345' has its comma in the wrong place; its digits would also exceed 1200, yet only the
    // format is reported.
    for (const [typed, said] of [
      ['0', 'PROFILE_UPDATE_AMOUNT_MIN'],
      ['', 'IS_REQUIRED'],
      ['1,2345', 'AMOUNT_LENGTH'],
      ['1,201', 'AT.MOST 1,200.00'],
    ]) {
      await type('Salary', typed);
      expect(messages()).toEqual([said]);
    }
    // Unticking takes the refused '1,201' out of the box, and its message with it.
    await tap('Has salary');
    expect([box('Salary').value, messages()]).toEqual(['', []]);
  });
});

@Component({
  selector: 'kx-accounts',
  imports: [FORM_KIT, SwitchComponent],
  template: `
    <kx-account-field
      label="Account"
      [record]="choices"
      member="account"
      [lines]="lines"
      [items]="accounts"
    />
    <kx-switch [on]="isOn()" (asked)="asked.push($event)">Fingerprint</kx-switch>
  `,
})
class AccountsComponent {
  readonly lines = accountLinesByType;
  readonly accounts = [
    { accTypeDesc: 'Savings', accHolderName: 'Aminah', accNumber: '1' },
    { accTypeDesc: 'Child', accHolderName: 'Iman', accNumber: '2' },
  ];
  /**
   * A copy, not the list's own object, so comparing by identity would find no selected account. It
   * reads `accounts`, which must therefore be declared above it.
   */
  readonly choices = { account: signal<object | null>({ ...this.accounts[1] }) };
  readonly isOn = signal(false);
  /**
   * Collects what the switch asks for without acting on it, so `isOn` changes only when a test
   * sets it.
   */
  readonly asked: boolean[] = [];
}

it('tells accounts apart by their number, and writes into a signal', async () => {
  const { screen, page, tap, chosen } = await showForm(AccountsComponent);
  expect(chosen('Account')).toBe('Child Iman 2');
  // This tap opens the list, with the child's account marked as selected in spite of the copy.
  await tap('Child');
  const options = Array.from(page.querySelectorAll('[role=option]'));
  expect(options.map(({ ariaSelected }) => ariaSelected)).toEqual(['false', 'true']);
  await tap('Savings');
  // After a pick the signal holds the list's own object.
  expect(screen.choices.account()).toBe(screen.accounts[0]);
});

interface Payer {
  accNo: string;
  accBal?: number;
}

@Component({
  selector: 'kx-payer',
  imports: [FORM_KIT],
  template: `
    <kx-account-field
      label="From"
      [record]="payment"
      member="from"
      [(items)]="accounts"
      [reload]="reload"
    />
  `,
})
class PayerComponent {
  /**
   * A plain field bound both ways, so the control can put a list with new balances in its place.
   */
  accounts: Payer[] = [
    { accNo: '1', accBal: 10 },
    { accNo: '2', accBal: 20 },
  ];
  readonly payment: { from?: Payer } = {};
  /**
   * One resolver for each reload, in the order of the calls, so a test can answer them late or out
   * of turn. Resolving with a rejected promise makes the reload fail.
   */
  readonly replies: ((accounts: Payer[] | Promise<never>) => void)[] = [];
  readonly reload = () => new Promise<Payer[]>((reply) => this.replies.push(reply));
}

// The replies differ from the list in accounts, order and timing; a balance is all that may get
// through.
it('takes nothing but new balances from a return to the app', async () => {
  // The event alone doesn't tell leaving from returning. With `hidden` fixed at false, each one
  // counts as a return.
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(false);
  const { screen, redraw, choose, chosen } = await showForm(PayerComponent);
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));
  // `index` counts reloads from 0. A reply is taken up in a later promise callback, so the redraws
  // are awaited before anything is checked.
  const answer = async (index: number, accounts: Payer[] | Promise<never>) => {
    screen.replies[index](accounts);
    await redraw();
    await redraw();
  };

  comeBack();
  await answer(0, [{ accNo: '1', accBal: 11 }]);
  // A reply must not choose an account by itself. Account 2 isn't in this reply and keeps its 20.
  expect(screen.payment.from).toBeUndefined();
  expect(screen.accounts).toEqual([
    { accNo: '1', accBal: 11 },
    { accNo: '2', accBal: 20 },
  ]);

  await choose('From', '2');
  comeBack();
  comeBack();
  // The newer of two open reloads answers first. Account 3 is not in the list and isn't added.
  await answer(2, [{ accNo: '3' }, { accNo: '2', accBal: 22 }]);
  // The older reply comes last, and its 21 must not replace the newer 22.
  await answer(1, [{ accNo: '2', accBal: 21 }]);
  expect(screen.payment.from).toEqual({ accNo: '2', accBal: 22 });
  expect(chosen('From')).toBe('2 22.00');

  comeBack();
  // The chosen account is missing from this reply and stays chosen with its 22, while account 1
  // goes to 12.
  await answer(3, [{ accNo: '1', accBal: 12 }]);
  comeBack();
  // A reload that fails changes nothing, neither the choice nor the balances.
  await answer(4, Promise.reject(new DroppedCall()));
  expect(screen.payment.from).toEqual({ accNo: '2', accBal: 22 });
  expect(screen.accounts.map(({ accBal }) => accBal)).toEqual([12, 22]);

  comeBack();
  // The list is replaced while a reload is under way. The 19 was asked for on behalf of the old
  // list, so the 23 stays.
  screen.accounts = [{ accNo: '2', accBal: 23 }];
  await choose('From', '2');
  await answer(5, [{ accNo: '2', accBal: 19 }]);
  expect(screen.accounts).toEqual([{ accNo: '2', accBal: 23 }]);
});

it('moves a switch only when its data say so', async () => {
  const { screen, page, tap, redraw } = await showForm(AccountsComponent);
  const position = () => page.querySelector('[role=switch]')?.ariaChecked;
  await tap('Fingerprint');
  // The tap asks for the opposite of the present position, true, but the switch stays where it is.
  expect([screen.asked, position()]).toEqual([[true], 'false']);
  screen.isOn.set(true);
  await redraw();
  expect(position()).toBe('true');
});

/**
 * Gives a new object at each call, so a cleared order shares nothing with the one before.
 */
const newOrder = () => ({ town: 'Ipoh', state: '08', amount: 5 });

@Component({
  selector: 'kx-order',
  imports: [FORM_KIT],
  template: `
    <form #form="ngForm">
      <kx-text-field label="Town" [record]="order()" member="town" required />
      <kx-amount-field label="Amount" [record]="order()" member="amount" required />
      <kx-select-field
        label="State"
        [record]="order()"
        member="state"
        [items]="states"
        holds="key"
        required
      />
      <kx-form-foot
        label="Next"
        quiet="Clear"
        (quietPressed)="form.resetForm(); order.set(newOrder())"
      />
    </form>
  `,
})
class OrderComponent {
  /**
   * A template reaches only members of its class, not the constants of the module.
   */
  readonly newOrder = newOrder;
  readonly order = signal(newOrder());
  readonly states = STATES;
}

// The new record has the same values as the old one, so comparing bound values finds no change
// from 'Ipoh' to 'Ipoh'. The boxes that the reset emptied must be filled all the same.
it('shows the defaults of a new record after Clear, also those that the old one had', async () => {
  const { screen, tap, box, chosen, canGoOn } = await showForm(OrderComponent);
  await tap('Clear');
  // The amount is compared as a number, so the way the box writes 5 doesn't matter.
  expect([box('Town').value, Number(box('Amount').value), chosen('State')]).toEqual([
    'Ipoh',
    5,
    'Perak',
  ]);
  expect([screen.order(), canGoOn()]).toEqual([newOrder(), true]);
});

interface Person {
  married?: boolean;
  spouse?: string;
  email?: string;
}

@Component({
  selector: 'kx-person',
  imports: [FORM_KIT],
  template: `
    <form #form="ngForm">
      <kx-radio-field label="Married" [record]="person()" member="married" yesNo />
      @if (person().married) {
        <kx-text-field label="Spouse" [record]="person()" member="spouse" />
        <kx-text-field label="E-mail" [record]="person()" member="email" kind="email" />
      }
      <kx-form-foot label="Next" quiet="Clear" (quietPressed)="form.resetForm()" />
    </form>
  `,
})
class PersonComponent {
  /**
   * A signal, so that a test can put a whole record in place. Here the fields leave the page with
   * the answer instead of being disabled.
   */
  readonly person = signal<Person>({});
}

describe('What a choice takes off the screen', () => {
  const [yes, no] = ['COMMON.BUTTON.YES', 'COMMON.BUTTON.NO'];

  it('is not sent, and comes back with the choice, also on the way back to the screen', async () => {
    const { screen, tap, type } = await showForm(PersonComponent);
    await tap(yes);
    await type('Spouse', 'Ali');
    await tap(no);
    // `settle()` has moved 'Ali' out of the record and written back what was there before, which
    // was undefined.
    expect(sent(screen.person())).toEqual({ married: false });

    // The server's answer to Next. It has nothing where it got nothing.
    Object.assign(screen.person(), { spouse: null });
    // Takes the first screen down, as leaving it would.
    TestBed.resetTestingModule();
    const back = await showForm(PersonComponent);
    // It must be the same object: kept entries are found by the record's identity, and a copy
    // would have none.
    back.screen.person.set(screen.person());
    await back.redraw();
    // The null of the answer counts as nothing written in the meantime, so 'Ali' may return.
    await back.tap(yes);
    expect([back.box('Spouse').value, sent(screen.person())]).toEqual([
      'Ali',
      { married: true, spouse: 'Ali' },
    ]);
  });

  it('is gone with Clear, and then begins anew', async () => {
    const { screen, tap, type, box } = await showForm(PersonComponent);
    await tap(yes);
    await type('Spouse', 'Ali');
    // No puts 'Ali' away, so Clear has to drop him from there too, or Yes would bring him back.
    for (const button of [no, 'Clear', yes]) await tap(button);
    expect(box('Spouse').value).toBe('');
    await type('Spouse', 'Abu');
    await tap(no);
    expect(sent(screen.person())).toEqual({ married: false });
  });

  it('is sent as it came with the record, where only mistaps have shown it', async () => {
    const { screen, tap, type, redraw, box } = await showForm(PersonComponent);
    // The address is cut whenever its field comes up.
    const person = { married: false, spouse: 'Abu', email: 'abu@kx.my ' };
    // A copy goes on the screen, so `person` stays as it was for the comparison below.
    screen.person.set({ ...person });
    await redraw();
    await tap(yes);
    // 'Abu' was noted when Yes brought up the box. With No, 'Ali' is put away and 'Abu' goes back
    // into the record.
    await type('Spouse', 'Ali');
    for (const choice of [no, yes, no]) await tap(choice);
    // The e-mail must have its trailing space again, although the field has cut it meanwhile.
    expect(sent(screen.person())).toEqual(person);
    // The record holds the 'Abu' it came with, so nothing newer stands in the way of 'Ali'.
    await tap(yes);
    expect(box('Spouse').value).toBe('Ali');
  });
});
