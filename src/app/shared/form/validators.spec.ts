/*
 * Puts the validator directives on a plain `ngModel` input and types into it. Some of them rewrite
 * the value while they check it, so the tests compare the box and the record as well as the
 * faults. The last two tests cover a check that is switched on later and a field that is left
 * alone.
 */
import { signal } from '@angular/core';
import { showField, typeInto } from '@testing/field';
import {
  EmailValidatorDirective,
  NameValidatorDirective,
  NoSpaceAtStartDirective,
} from './validators';

/**
 * All three directives are declared, but only the one whose selector matches `attribute` takes
 * effect.
 */
const show = (attribute: string) =>
  showField(`<input name="value" [(ngModel)]="record.value" ${attribute} />`, [
    EmailValidatorDirective,
    NameValidatorDirective,
    NoSpaceAtStartDirective,
  ]);

// The name validator reports blanks and leaves them, while the other two cut them.
// `appNoSpaceAtStart` acts only on a text that begins with a blank, but then trims both ends: '
// Siti Nur ' loses its last blank, 'Siti ' keeps it. In the row with `required`, the cut to ''
// sets the value anew during the check, and the directive hands on the errors of that inner run,
// so the fault isn't lost.
it.each([
  ['appEmailValidator', 'siti@example.com', 'siti@example.com', []],
  ['appEmailValidator', '  siti@example.com ', 'siti@example.com', []],
  ['appEmailValidator', 'siti.nur@mail.example.my', 'siti.nur@mail.example.my', []],
  ['appEmailValidator', 'siti@[10.0.0.1]', 'siti@[10.0.0.1]', []],
  ['appEmailValidator', 'siti@example', 'siti@example', ['appEmailValidator']],
  ['appEmailValidator', 'siti..nur@example.com', 'siti..nur@example.com', ['appEmailValidator']],
  ['appEmailValidator', 'siti nur@example.com', 'siti nur@example.com', ['appEmailValidator']],
  ['[appEmailValidator]="false"', ' siti ', ' siti ', []],
  ['[appEmailValidator]="undefined"', 'siti', 'siti', []],
  ['appNameValidator', 'Siti Nur ', 'Siti Nur ', []],
  ['appNameValidator', '   ', '   ', ['appNameValidator']],
  ['appNoSpaceAtStart', '  Siti Nur ', 'Siti Nur', []],
  ['appNoSpaceAtStart', 'Siti ', 'Siti ', []],
  ['appNoSpaceAtStart', '   ', '', []],
  ['appNoSpaceAtStart required', '   ', '', ['required']],
])('%s takes "%s" as "%s" and finds %j', async (attribute, typed, sent, found) => {
  const { input, record, faults, redraw } = await show(attribute);
  typeInto(input, typed);
  await redraw();
  expect(input.value).toBe(sent);
  expect(record).toEqual({ value: sent });
  expect(faults()).toEqual(found);
});

it('checks an address as soon as its flag is set', async () => {
  const isChanged = signal(false);
  const { input, faults, redraw } = await showField(
    '<input name="value" [(ngModel)]="record.value" [appEmailValidator]="isChanged()" />',
    [EmailValidatorDirective],
    { isChanged },
  );
  typeInto(input, 'siti');
  // No key follows, so the fault can only come from the directive asking Angular to validate again
  // when its input changes.
  isChanged.set(true);
  await redraw();
  expect(faults()).toEqual(['appEmailValidator']);
});

it.each(['appEmailValidator', 'appNameValidator', 'appNoSpaceAtStart'])(
  '%s sends nothing for a field that nobody touched',
  async (attribute) => {
    // Cutting goes through `setValue`, which would write into the record. An untouched field must
    // not get so much as an empty string that way.
    const { record, faults } = await show(attribute);
    expect(record).toEqual({});
    expect(faults()).toEqual([]);
  },
);
