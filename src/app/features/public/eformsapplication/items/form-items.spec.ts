import { Component, provideCheckNoChangesConfig, signal, viewChild } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NgForm } from '@angular/forms';
import { FORM_KIT } from '@shared/form/form-kit';
import { jp011 } from '../forms/jp011';
import { accountNumber, emailAddress, freeText, fullName, required } from './fields';
import { FormItem, FormRecord } from './form-items';
import { FormItemsComponent } from './form-items.component';

@Component({
  selector: 'kx-test-form',
  imports: [FORM_KIT, FormItemsComponent],
  template: `
    <form>
      <kx-form-items [items]="items()" [record]="record()" />
      <kx-form-foot />
    </form>
  `,
})
class TestFormComponent {
  readonly items = signal<readonly FormItem[]>([]);
  readonly record = signal<FormRecord>({});
  readonly form = viewChild.required(NgForm);
}

describe('A form written as data', () => {
  let fixture: ComponentFixture<TestFormComponent>;
  const record = (): FormRecord => fixture.componentInstance.record();
  const find = <T extends HTMLElement>(selector: string): T[] =>
    Array.from((fixture.nativeElement as HTMLElement).querySelectorAll<T>(selector));
  const inputs = (): HTMLInputElement[] => find('input');
  const messages = (): string[] => find('.messages p').map((line) => line.textContent);
  const canGoOn = (): boolean => !find('[aria-disabled]').length;

  const show = async (...items: FormItem[]): Promise<void> => {
    fixture.componentInstance.items.set(items);
    await fixture.whenStable();
  };
  /** Types at the caret, character by character, as a keyboard does. */
  const type = async (field: HTMLInputElement, text: string): Promise<void> => {
    for (const character of text) {
      field.setRangeText(character, field.selectionStart!, field.selectionEnd!, 'end');
      field.dispatchEvent(new Event('input', { bubbles: true }));
      await fixture.whenStable();
    }
  };
  const leave = async (field: HTMLInputElement): Promise<void> => {
    field.dispatchEvent(new Event('blur'));
    field.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
    await fixture.whenStable();
  };
  const click = async (field: HTMLElement): Promise<void> => {
    field.click();
    await fixture.whenStable();
  };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideCheckNoChangesConfig({ exhaustive: true })],
    });
    fixture = TestBed.createComponent(TestFormComponent);
  });

  it('writes names in capitals and leaves the caret where the user types', async () => {
    await show(fullName('name', 'NAME'));
    const [name] = inputs();
    await type(name, 'a2d');
    name.setSelectionRange(1, 1);
    await type(name, 'b7c');
    expect([name.value, name.selectionStart]).toEqual(['ABCD', 3]);
    expect(record()).toEqual({ name: 'ABCD' });
  });

  it('sends what was never typed as absent, what was cleared as null, what was emptied as ""', async () => {
    await show(fullName('name', 'NAME'), emailAddress('email', 'EMAIL'));
    expect(record()).toEqual({});
    const [name] = inputs();
    await type(name, 'a');
    name.value = '';
    name.dispatchEvent(new Event('input'));
    expect(record()).toEqual({ name: '' });
    fixture.componentInstance.form().resetForm();
    expect(record()).toEqual({ name: null, email: null });
  });

  it('turns quotes into apostrophes: in an e-mail and in a name, not in free text', async () => {
    const items = [
      fullName('name', 'NAME'),
      emailAddress('email', 'EMAIL'),
      freeText('job', 'JOB'),
    ];
    await show(...items);
    const [name, email, job] = inputs();
    await type(name, 'o’neil');
    await type(job, '‘a’');
    email.value = 'o’neil@kx.my';
    email.dispatchEvent(new Event('input'));
    expect(record()).toEqual({ name: "O'NEIL", email: "o'neil@kx.my", job: '‘a’' });
  });

  it('says how long an account number is, and of one at any bank how long it may be', async () => {
    await show(accountNumber('own', 'OWN'), jp011.sections[2].items.at(-1)!);
    const [own, other] = inputs();
    for (const [field, digits] of [
      [own, 14],
      [other, 1],
      [other, 20],
    ] as const) {
      field.value = '1'.repeat(digits);
      field.dispatchEvent(new Event('input'));
      await leave(field);
    }
    expect(messages()).toEqual(['COMMON.VALIDATION.MUST_BE_CHARS_LENGTH']);
    other.value = '1'.repeat(21);
    other.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    expect(messages()[1]).toBe('COMMON.VALIDATION.MUST_NOT_BE_MORE_THAN_CHARS_LENGTH');
  });

  it('takes an amount as it is typed', async () => {
    await show({
      kind: 'amount',
      name: 'amount',
      label: 'AMOUNT',
      required: true,
      warning: { below: 10, text: 'TOO_LOW' },
    });
    const [amount] = inputs();
    for (const [typed, shown, value] of [
      ['12.5', '12.5', 12.5],
      ['-1e5 0', '150', 150],
      ['12,345', '12,345', 12345],
    ] as const) {
      amount.value = '';
      await type(amount, typed);
      expect([amount.value, record().amount]).toEqual([shown, value]);
    }
  });

  it('warns of a low amount without stopping anybody', async () => {
    const warning = { below: 10, text: 'TOO_LOW' };
    await show({ kind: 'amount', name: 'amount', label: 'AMOUNT', required: true, warning });
    const [amount] = inputs();
    expect([messages(), canGoOn()]).toEqual([[], false]);
    await type(amount, '9');
    expect([messages(), canGoOn()]).toEqual([['TOO_LOW'], true]);
    amount.value = '';
    amount.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    expect([messages(), canGoOn(), record()]).toEqual([['TOO_LOW'], false, { amount: null }]);
  });

  it('sends a date as a whole and in its parts', async () => {
    await show({
      kind: 'date',
      name: 'date',
      label: 'DATE',
      boxes: ['day', 'month', 'year'],
      invalid: 'NO_SUCH_DAY',
    });
    const [day, month, year] = inputs();
    await type(day, '31');
    await type(month, '3');
    await type(year, '2024');
    expect([record().date, messages()]).toEqual(['31/03/2024', []]);

    await leave(year);
    day.value = '';
    await type(day, '29');
    expect(record()).toEqual({ day: '29', month: '3', year: '2024', date: '29/03/2024' });

    month.value = '';
    await type(month, '2');
    expect([record().date, messages(), canGoOn()]).toEqual(['29/02/2024', [], true]);
    year.value = '2023';
    year.dispatchEvent(new Event('input'));
    await leave(year);
    expect([record().date, messages(), canGoOn()]).toEqual([undefined, ['NO_SUCH_DAY'], true]);
    fixture.componentInstance.form().resetForm();
    await fixture.whenStable();
    expect([year.value, messages()]).toEqual(['', []]);
  });

  it('opens the boxes of the chosen option alone, each with its own entries', async () => {
    const box = (name: string) => [fullName(name, name, required)];
    await show({
      kind: 'choice',
      name: 'choice',
      label: 'CHOICE',
      options: [
        { code: '01', text: 'ONE', boxes: box('one') },
        { code: '02', text: 'TWO', boxes: box('two') },
      ],
    });
    const [first, one, second, two] = inputs();
    expect([one.disabled, two.disabled, canGoOn()]).toEqual([true, true, true]);

    await click(first);
    expect([one.disabled, two.disabled, canGoOn()]).toEqual([false, true, false]);
    await type(one, 'ali');
    await click(first);
    expect([one.value, canGoOn()]).toEqual(['ALI', true]);
    await click(second);
    expect([one.value, one.disabled, canGoOn()]).toEqual(['', true, false]);
    expect(JSON.stringify(record())).toBe('{"choice":"02"}');
    await click(first);
    expect([one.value, JSON.stringify(record())]).toEqual(['ALI', '{"choice":"01","one":"ALI"}']);
  });

  it('goes on saying that there is no such day when a block opens or closes', async () => {
    await show(
      { kind: 'date', name: 'date', label: 'D', boxes: ['d', 'm', 'y'], invalid: 'NO_SUCH_DAY' },
      { kind: 'optional', name: 'more', text: 'MORE', items: [fullName('kin', 'KIN')] },
    );
    const [day, month, year, more] = inputs();
    await type(day, '31');
    await type(month, '02');
    await type(year, '2024');
    await leave(year);
    for (const isOpen of [true, false]) {
      await click(more);
      expect([record().more, messages()]).toEqual([isOpen, ['NO_SUCH_DAY']]);
    }
  });

  it('leaves out what stands in a block while its tick is off', async () => {
    await show({
      kind: 'optional',
      name: 'more',
      text: 'MORE',
      items: [fullName('kin', 'KIN', required)],
    });
    expect(canGoOn()).toBe(true);
    await click(inputs()[0]);
    expect(canGoOn()).toBe(false);
    await type(inputs()[1], 'ali');
    expect(record()).toEqual({ more: true, kin: 'ALI' });

    await click(inputs()[0]);
    expect(JSON.stringify(record())).toBe('{"more":false}');
    await click(inputs()[0]);
    expect(record()).toEqual({ more: true, kin: 'ALI' });
  });

  it('closes a second block about somebody only when he is taken away, and brings it back with him', async () => {
    const block = (name: string, item: string, closes?: string): FormItem => ({
      kind: 'optional',
      name,
      text: name,
      items: [fullName(item, item)],
      closes,
    });
    await show(block('heir', 'name', 'relation'), block('relation', 'kin'));
    const tap = (nth: number) => click(find('[type=checkbox]')[nth]);
    await tap(1);
    await type(inputs()[2], 'son');
    const related = { relation: true, kin: 'SON' };
    await tap(0);
    expect(record()).toEqual({ heir: true, ...related });
    await tap(0);
    expect(JSON.stringify(record())).toBe('{"heir":false}');
    await tap(0);
    expect(record()).toEqual({ heir: true, ...related });
    // Without him he may still be related.
    for (const nth of [1, 0, 1, 0]) await tap(nth);
    expect(record()).toEqual({ heir: true, ...related });
    // What he has closed himself stays closed, whoever comes and goes.
    for (const taps of [
      [1, 0, 0],
      [1, 0, 1, 1, 0],
    ]) {
      for (const nth of taps) await tap(nth);
      expect(record()).toEqual({ heir: true, relation: false });
    }
  });
});
