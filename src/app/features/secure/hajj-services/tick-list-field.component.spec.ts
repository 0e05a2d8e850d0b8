/*
 * Drives the tick list inside a small form, as a page would use it, and compares two views of the
 * same state: the record, which keeps the order of ticking, and the checked boxes, which follow
 * the order of the list. The page's record and items are signals, so a test can swap them while
 * the form is on screen.
 */
import { Component, signal } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { FORM_KIT } from '@shared/form/form-kit';
import { showForm } from '@testing/field';
import { TickListFieldComponent } from './tick-list-field.component';

const REASONS = ['Age', 'Health', 'Mahram'].map((label) => ({ key: label[0], label }));
/**
 * These are the very objects of the list, not copies. The field finds ticks by identity, so a
 * record made of equal copies would show no box as ticked.
 */
const [AGE, HEALTH, MAHRAM] = REASONS;

@Component({
  selector: 'kx-page',
  imports: [FORM_KIT, TickListFieldComponent],
  template: `
    <form #form="ngForm">
      <kx-tick-list-field
        label="Reasons"
        [record]="record()"
        member="reasons"
        [items]="items()"
        required
      />
      <kx-form-foot quiet="Clear" (quietPressed)="form.resetForm()" />
    </form>
  `,
})
class PageComponent {
  readonly record = signal<{ reasons?: OptionModel[] | null }>({});
  readonly items = signal<OptionModel[] | undefined>(REASONS);
}

/**
 * Reads the boxes from the page, so the result is in list order whatever the order of ticking.
 */
const ticked = (page: HTMLElement) =>
  Array.from(page.querySelectorAll('input'))
    .filter(({ checked }) => checked)
    .map((box) => box.closest('label')?.textContent.trim());

describe('The tick list', () => {
  it('holds what is ticked, in the order of ticking', async () => {
    const { screen, page, tap } = await showForm(PageComponent);
    for (const reason of ['Mahram', 'Age', 'Health']) await tap(reason);
    expect(screen.record().reasons).toEqual([MAHRAM, AGE, HEALTH]);
    // From Mahram, Age, Health: the first two taps untick and leave Health, and the third puts
    // Mahram back at the end, not in its old place.
    for (const reason of ['Mahram', 'Age', 'Mahram']) await tap(reason);
    expect(screen.record().reasons).toEqual([HEALTH, MAHRAM]);
    expect(ticked(page)).toEqual(['Health', 'Mahram']);
  });

  it('asks for one when the last tick goes, but not after Clear', async () => {
    const { screen, page, tap, messages, canGoOn } = await showForm(PageComponent);
    // An untouched field already stops the form, but shows no message yet.
    expect([canGoOn(), messages()]).toEqual([false, []]);
    await tap('Age');
    expect(canGoOn()).toBe(true);
    await tap('Age');
    expect([canGoOn(), messages()]).toEqual([false, ['AT_LEAST_ONE_CHECKBOX']]);
    await tap('Health');
    await tap('Clear');
    // Clear leaves null in the record, not an empty list, so the field has to read null as no
    // ticks.
    expect([screen.record().reasons, ticked(page)]).toEqual([null, []]);
    expect([canGoOn(), messages()]).toEqual([false, []]);
  });

  it("shows the record's ticks when the list comes late, and goes on from them", async () => {
    const { screen, page, tap, redraw } = await showForm(PageComponent);
    screen.items.set(undefined);
    // The record is filled while there are no items, and must keep its ticks although no box can
    // show them. Once the list is there, Health is added behind Mahram and Age.
    screen.record.set({ reasons: [MAHRAM, AGE] });
    await redraw();
    expect(page.querySelector('input')).toBeNull();
    screen.items.set(REASONS);
    await redraw();
    expect(ticked(page)).toEqual(['Age', 'Mahram']);
    await tap('Health');
    expect(screen.record().reasons).toEqual([MAHRAM, AGE, HEALTH]);
  });
});
