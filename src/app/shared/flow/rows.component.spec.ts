/*
 * Renders `RowsComponent` twice: alone, with its inputs set by the test, and inside a small form
 * that shares its record with an input. The first test reads the finished DOM back as lists of
 * texts, one per row; the second types into the form and expects the row to follow.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { TranslateService } from '@core/text/translate.service';
import { typeInto } from '@testing/field';
import { amountText } from '../text/format';
import { Row, RowsComponent } from './rows.component';

interface Receipt {
  name?: string;
  amount: number;
  status: string;
  lines: string[];
}

it('The rows of a record read as their table says', async () => {
  // NAME, STATUS and LINES have no entry here, and the expected rows show such keys as they are.
  TestBed.inject(TranslateService).data.set({ AMOUNT: '<b>Amount</b>', DONE: 'Done <i>now</i>' });
  const rows: Row<Receipt>[] = [
    { label: 'NAME', value: ({ name }) => name, dash: true },
    { label: 'AMOUNT', value: ({ amount }) => amountText(amount) },
    { label: 'STATUS', value: ({ status }) => status, as: 'key' },
    { label: 'LINES', value: ({ lines }) => lines },
    { label: 'HIDDEN', value: () => 'x', when: ({ amount }) => amount > 2000 },
  ];
  const fixture = TestBed.createComponent(RowsComponent<Receipt>);
  const record: Receipt = { amount: 1234.5, status: 'DONE', lines: ['a', '<b>b</b>'] };
  fixture.componentRef.setInput('rows', rows);
  fixture.componentRef.setInput('record', record);
  await fixture.whenStable();
  // `textContent` drops tags that were parsed, so "Amount" and "Done now" prove markup, while
  // "<b>b</b>" proves that a plain value stays text.
  const read = () =>
    Array.from((fixture.nativeElement as HTMLElement).querySelectorAll('dl > div'), (row) =>
      Array.from(row.querySelectorAll('dt, dd span'), (text) => text.textContent),
    );
  expect(read()).toEqual([
    ['NAME', '-'],
    ['Amount', '1,234.50'],
    ['STATUS', 'Done now'],
    ['LINES', 'a', '<b>b</b>'],
  ]);
  // 2001 is above the 2000 of HIDDEN's `when`, so the four rows become five.
  fixture.componentRef.setInput('record', { ...record, amount: 2001 });
  await fixture.whenStable();
  expect(read()).toHaveLength(5);
});

@Component({
  selector: 'kx-form',
  imports: [FormsModule, RowsComponent],
  template: '<kx-rows [rows]="rows" [record]="record" /><input [(ngModel)]="record.name" />',
})
class FormComponent {
  /**
   * `ngModel` writes into this very object. The `record` input never gets a new reference, so the
   * rows follow only because they're read again at each change detection.
   */
  readonly record = { name: 'Ali' };
  readonly rows: Row<{ name: string }>[] = [{ label: 'NAME', value: ({ name }) => name }];
}

it('Rows follow a record that a form changes in place', async () => {
  const fixture = TestBed.createComponent(FormComponent);
  await fixture.whenStable();
  typeInto(fixture.nativeElement.querySelector('input'), 'Siti');
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelector('dd').textContent).toBe('Siti');
});
