/*
 * Drives text fields through one page whose form binds them to two records, `child` and
 * `guardian`. Tests type into a box found by its label, then compare the box, the record and the
 * messages on the screen. The page's signals and its plain records are changed during a test, so a
 * redraw has to come between such a change and what is expected of it.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@core/text/translate.service';
import { WAYS, showForm } from '@testing/field';
import { FORM_KIT } from './form-kit';

interface Person {
  name?: string;
  housePhoneNo?: string;
  bankAccNo?: string;
  armyId?: string;
  email?: string;
  postcode?: string;
}

interface Limits {
  exactly?: number;
  max?: number;
}

const TOO_LONG = 'MUST_NOT_BE_MORE_THAN_CHARS_LENGTH';

@Component({
  selector: 'kx-page',
  imports: [FORM_KIT],
  template: `
    <form #form="ngForm">
      <kx-text-field
        label="NAME"
        [record]="child"
        member="name"
        [required]="!child.armyId"
        (changed)="edits.push($event)"
      />
      <kx-text-field
        label="Army"
        [record]="child"
        member="armyId"
        noSpaceAtStart
        hint="Only if you serve"
      />
      <kx-text-field
        label="Phone"
        [record]="child"
        member="housePhoneNo"
        kind="tel"
        [max]="11"
        required
      />
      <kx-text-field label="Phone" [record]="guardian" member="housePhoneNo" kind="tel" />
      <kx-text-field
        #account
        label="Account"
        [record]="child"
        member="bankAccNo"
        pattern="\\d{10}|\\d{12}"
        [faults]="{ own: child.bankAccNo === own() }"
        [messages]="{
          pattern: { text: 'MUST_BE_DIGITS_LENGTH', limit: '10 or 12' },
          own: 'TO_ACC_IS_OWN',
        }"
      />
      <button type="button" [disabled]="!account.isValid()">Find</button>
      <kx-text-field
        label="Postcode"
        [record]="child"
        member="postcode"
        kind="number"
        [exactly]="limits().exactly"
        [max]="limits().max"
      />
      <kx-text-field label="Email" [record]="child" member="email" kind="email" />
      <button type="button" (click)="guardian.housePhoneNo = '0355'">Look up</button>
      <kx-form-foot
        quiet="Clear"
        (quietPressed)="form.resetForm(); guardian.housePhoneNo = '0312'"
      />
    </form>
  `,
})
class PageComponent {
  readonly child: Person = {};
  /**
   * Shares the member `housePhoneNo` and the label "Phone" with a field of `child`, so tests reach
   * this box as the second one, index 1.
   */
  readonly guardian: Person = { housePhoneNo: '0312' };
  readonly limits = signal<Limits>({});
  /**
   * Ten digits, which fit the account's pattern: when the same number is typed, the `own` fault is
   * the one left to speak.
   */
  readonly own = signal('1111111111');
  readonly edits: string[] = [];
}

// Texts that are not set here are expected as their bare keys, such as TO_ACC_IS_OWN. In the
// others {0} is the label and {1} the limit. The tags in NAME check that a label's markup doesn't
// show up as text: the field is found as "KX Name".
beforeEach(() =>
  TestBed.inject(TranslateService).data.set({
    NAME: '<b>KX</b> Name',
    COMMON: {
      VALIDATION: {
        IS_REQUIRED: '{0} is required.',
        MUST_BE_DIGITS_LENGTH: '{0} must be {1} digits long.',
      },
    },
  }),
);

describe('The text field', () => {
  it('keeps two members of the same name apart', async () => {
    const { screen, type, box, canGoOn } = await showForm(PageComponent);
    await type('KX Name', 'Iman');
    // The form can't go on yet because the child's telephone number is required and empty; the
    // guardian's, under the same member name, doesn't count for it.
    expect([box('Phone').value, box('Phone', 1).value, canGoOn()]).toEqual(['', '0312', false]);
    await type('Phone', '03-99');
    expect([screen.child, screen.guardian, canGoOn()]).toEqual([
      { name: 'Iman', housePhoneNo: '0399' },
      { housePhoneNo: '0312' },
      true,
    ]);
    // The blank is cut, so the optional field counts as empty and doesn't hold the form up.
    await type('Army', ' ');
    expect(canGoOn()).toBe(true);
  });

  // A `min` or `max` switches `exactly` off: with 5 and 6 given, six digits pass. With `exactly`
  // alone, four digits break the lower limit and six the upper one, and both get the same message.
  // Digits beyond the limit stay in the box in each row, since they come in one value that a
  // validator judges instead of cutting.
  it.each([
    ['exactly', { exactly: 5 }, '12345', '12345', []],
    ['exactly, but one too many', { exactly: 5 }, '123456', '123456', ['MUST_BE_DIGITS_LENGTH_2']],
    ['exactly, but one is missing', { exactly: 5 }, '1234', '1234', ['MUST_BE_DIGITS_LENGTH_2']],
    ['a limit of its own counts alone', { exactly: 5, max: 6 }, '123456', '123456', []],
    ['so many that it says so', { max: 5 }, '123456', '123456', [TOO_LONG]],
  ])('takes digits: %s', async (_, limits, typed, held, said) => {
    const { screen, type, box, messages, redraw } = await showForm(PageComponent);
    screen.limits.set(limits);
    await redraw();
    await type('Postcode', typed);
    expect([box('Postcode').value, messages()]).toEqual([held, said]);
  });

  it('lets a telephone number end, though a digit has bounced', async () => {
    const { screen, box, messages, redraw } = await showForm(PageComponent);
    WAYS['key by key'](box('Phone'), '011223456789');
    await redraw();
    expect(messages()).toEqual([TOO_LONG]);
    // Twelve digits stand in the box, one more than `max` allows. Taking out the one at index 3
    // leaves 01123456789, which is eleven, so the message has to go.
    box('Phone').setSelectionRange(3, 4);
    WAYS['in one piece'](box('Phone'), '');
    await redraw();
    expect([screen.child.housePhoneNo, messages()]).toEqual(['01123456789', []]);
  });

  it('is not filled by blanks, is tied to its message, and is required by a condition', async () => {
    const { screen, type, box, messages, page } = await showForm(PageComponent);
    const name = box('KX Name');
    expect([messages(), name.ariaInvalid]).toEqual([[], 'false']);
    // Angular's `required` is content with two blanks; it is the name validator that objects, and
    // its fault is worded as IS_REQUIRED.
    await type('KX Name', '  ');
    const described = page.querySelector(`#${name.getAttribute('aria-describedby')}`);
    expect([described?.textContent, name.ariaInvalid]).toEqual(['KX Name is required.', 'true']);
    // Filling `armyId` turns the name's `required` off, so its message and the tie to it must
    // vanish though nobody touched the name again. The leading blank is still in the Army box
    // while the record already has the text without it.
    await type('Army', ' T123');
    expect([box('Army').value, screen.child.armyId]).toEqual([' T123', 'T123']);
    expect([messages(), name.ariaInvalid, name.getAttribute('aria-describedby')]).toEqual([
      [],
      'false',
      null,
    ]);
  });

  it('is not left by whoever looks something up in another app', async () => {
    const { box, messages, redraw } = await showForm(PageComponent);
    const isInFront = vi.spyOn(document, 'hasFocus');
    // The order matters: a blur that counts marks the field as touched, and its message would then
    // stay. So the blur without the document's focus comes first and must leave no trace.
    for (const [answer, said] of [
      [false, []],
      [true, ['KX Name is required.']],
    ] as const) {
      isInFront.mockReturnValue(answer);
      box('KX Name').dispatchEvent(new Event('blur'));
      await redraw();
      expect(messages()).toEqual(said);
    }
  });

  it('says the arguments and the faults that the screen gives it, and those stop the form', async () => {
    const { screen, type, box, messages, redraw, page } = await showForm(PageComponent);
    // Looks at direct children of the form only, which leaves out the buttons inside the form's
    // foot.
    const canFind = () => !page.querySelector('form > button:disabled');
    // Eleven digits show that the pattern is grouped before it is anchored. Without the group,
    // `^\d{10}|\d{12}$` would be content with the first ten.
    await type('Account', '11111111111');
    expect(messages()).toEqual(['Account must be 10 or 12 digits long.']);
    await type('Account', '1111111111');
    expect([messages(), canFind()]).toEqual([['TO_ACC_IS_OWN'], false]);
    // Nothing is typed here: the changed fault alone must free the field and the Find button.
    screen.own.set('2');
    await redraw();
    expect([messages(), canFind()]).toEqual([[], true]);
    for (const address of ['siti', 'E-mel siti@kx.my']) {
      await type('Email', address);
      expect([box('Email').value, messages()]).toEqual([address, ['INVALID_EMAIL_FORMAT']]);
    }
  });

  // Clear empties the controls and then writes '0312', the value that the guardian's box showed
  // before, so a field that merely compared old and new would stay empty. The reset leaves null in
  // `child.name` and isn't reported through `changed`: `edits` still has just the typed 'I'.
  it('shows what the screen writes into the record, also the same value again after Clear', async () => {
    const { screen, tap, type, box, messages } = await showForm(PageComponent);
    await type('KX Name', 'I');
    await tap('Clear');
    expect([box('KX Name').value, box('Phone', 1).value, messages()]).toEqual(['', '0312', []]);
    expect([screen.child.name, screen.edits]).toEqual([null, ['I']]);
    await tap('Look up');
    expect(box('Phone', 1).value).toBe('0355');
  });

  it('explains itself behind a button outside its label', async () => {
    const { field, tap } = await showForm(PageComponent);
    // A button within a label would become part of what the label names and activates.
    expect(field('Army').querySelector('label button')).toBeNull();
    await tap('?');
    expect(field('Army').querySelector('dialog[open]')?.textContent).toContain('Only if you serve');
  });
});
