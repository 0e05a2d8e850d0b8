/*
 * Works the date box through its native input and checks the text laid under it, the record and
 * the faults. `show` takes `min` and `max` as members for the template; a test that gives none
 * gets the default range. The calendar itself is never operated: `pick` imitates its outcome, and
 * the last test only counts how often it is asked to open.
 */
import { dayOf, yearOf } from '@core/text/dates';
import { showField } from '@testing/field';
import { DatepickerComponent } from './datepicker.component';

const show = async (members: Record<string, unknown> = {}) => {
  const shown = await showField(
    '<kx-datepicker name="value" [(ngModel)]="record.value" [minDate]="min" [maxDate]="max" placeholder="Pick" required />',
    [DatepickerComponent],
    members,
  );
  // Sets the input as a calendar would, then returns the text a person sees, because the input
  // itself is transparent.
  const pick = async (day: string): Promise<string | undefined> => {
    shown.input.value = day;
    shown.input.dispatchEvent(new Event('change'));
    await shown.redraw();
    return shown.page.querySelector('span')?.textContent?.trim();
  };
  return { ...shown, pick };
};

describe('The date box', () => {
  it('counts as visited when its calendar closes without a pick', async () => {
    const { input, form } = await show();
    // A click with no change after it is all the box learns of a calendar closed without a pick.
    input.click();
    expect(form.controls['value'].touched).toBe(true);
  });

  it('sends the start of the picked day and shows it with the English month', async () => {
    // Without limits only nine years either way are accepted, so a fixed year would one day be
    // refused.
    const year = yearOf(new Date());
    const { pick, record, faults } = await show();
    expect(faults()).toEqual(['required']);
    expect(await pick(`${year}-05-09`)).toBe(`09 May ${year}`);
    expect(record.value).toEqual(dayOf(year, 5, 9));
    expect(faults()).toEqual([]);
    expect(await pick('')).toBe('Pick');
    expect(record.value).toBeNull();
  });

  it('offers nine years on either side, or the days between its limits', async () => {
    const year = yearOf(new Date());
    const free = await show();
    expect([free.input.min, free.input.max]).toEqual([`${year - 9}-01-01`, `${year + 9}-12-31`]);
    // The lower limit has a time of day, of which the box must use only the day.
    const bound = await show({
      min: new Date('2024-06-15T15:30+08:00'),
      max: dayOf(2024, 6, 20),
    });
    expect([bound.input.min, bound.input.max]).toEqual(['2024-06-15', '2024-06-20']);
  });

  it('keeps its date when a calendar gives one outside the limits', async () => {
    const { pick, record, input } = await show({
      min: dayOf(2024, 6, 15),
      max: dayOf(2024, 6, 20),
    });
    await pick('2024-06-15');
    // Each refused day must also leave the input, or it would differ from the text and the record.
    for (const day of ['2024-06-14', '2024-06-21']) expect(await pick(day)).toBe('15 Jun 2024');
    expect(input.value).toBe('2024-06-15');
    expect(record.value).toEqual(dayOf(2024, 6, 15));
  });

  it('is picked, not typed', async () => {
    const { input } = await show();
    const picker = vi.spyOn(input, 'showPicker');
    const press = (key: string) =>
      input.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true }));
    // `dispatchEvent` returns false once a key's default is prevented; only Tab passes, to move
    // the focus on.
    expect(['5', 'ArrowUp', 'Backspace', 'Tab'].map(press)).toEqual([false, false, false, true]);
    press('Enter');
    expect(picker).not.toHaveBeenCalled();
    // The first keyup opens the calendar and uses up the listener, the second does nothing, and
    // the click makes two.
    input.dispatchEvent(new Event('keyup'));
    input.dispatchEvent(new Event('keyup'));
    input.click();
    expect(picker).toHaveBeenCalledTimes(2);
  });
});
