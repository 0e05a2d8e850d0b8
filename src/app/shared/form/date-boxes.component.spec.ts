/*
 * Sets the date boxes in a real form with its foot buttons and works them by focus, keys and
 * leaving. What the record gets, what is said and whether one may go on are checked side by side,
 * because a date can be sent and still stop the form, or be complained of and let it pass. `show`
 * gives the helpers for this; those that redraw have to be awaited before anything is read.
 */
import { Component, signal } from '@angular/core';
import { WAYS, showForm, typeInto } from '@testing/field';
import { dateText } from './date-boxes.component';
import { FORM_KIT } from './form-kit';

@Component({
  selector: 'kx-page',
  imports: [FORM_KIT],
  template: `
    <form #form="ngForm">
      <kx-date-boxes
        label="Date"
        [record]="record()"
        member="date"
        invalid="NO.SUCH_DAY"
        [stops]="stops()"
        required
      />
      <kx-form-foot label="Next" quiet="Clear" (quietPressed)="form.resetForm()" />
    </form>
  `,
})
class PageComponent {
  /**
   * A signal, so that a test can put another record object in place of the first.
   */
  readonly record = signal<{ date?: string | null }>({});
  readonly stops = signal(false);
}

async function show() {
  const form = await showForm(PageComponent);
  const boxes = Array.from(form.page.querySelectorAll('input'));
  // Starts at the day and leaves the boxes beyond the last part as they are: `fill('3')` changes
  // the day alone.
  const fill = async (...parts: string[]) => {
    for (const [index, part] of parts.entries()) {
      boxes[index].focus();
      typeInto(boxes[index], part);
      await form.redraw();
    }
  };
  const leave = async () => {
    (document.activeElement as HTMLElement).blur();
    await form.redraw();
  };
  // A blur while the document lacks the focus doesn't end the typing, so coming back must not
  // select the digits. The mock has to be gone before later blurs, or those wouldn't count as
  // leaving either.
  const lookElsewhere = () => {
    const isInFront = vi.spyOn(document, 'hasFocus').mockReturnValue(false);
    const box = document.activeElement as HTMLElement;
    box.blur();
    isInFront.mockRestore();
    box.focus();
  };
  return {
    ...form,
    boxes,
    fill,
    leave,
    lookElsewhere,
    texts: () => boxes.map(({ value }) => value),
  };
}

describe('The date boxes', () => {
  // The year 202 is padded to 0202 and sent, but the form wants four digits and stays invalid.
  // With 29 February 2023 it depends on `stops`: the message comes either way, the hold only with
  // it.
  it.each([
    [['5', '3', '2019'], false, { date: '2019-03-05' }, [], true],
    [['29', '2', '2023'], false, {}, ['NO.SUCH_DAY'], true],
    [['29', '2', '2023'], true, {}, ['NO.SUCH_DAY'], false],
    [['1', '2', '202'], false, { date: '0202-02-01' }, ['NO.SUCH_DAY'], false],
    [['1x'], false, {}, ['NO.SUCH_DAY'], false],
    [['05032019', '3', '2019'], false, {}, ['NO.SUCH_DAY'], false],
  ])('take %j (stops: %s) as %j', async (parts, stops, sent, said, mayGoOn) => {
    const { screen, fill, leave, messages, canGoOn, boxes } = await show();
    screen.stops.set(stops);
    await fill(...parts);
    // Nothing is said before the boxes are left.
    expect(messages()).toEqual([]);
    await leave();
    expect([screen.record(), messages(), canGoOn()]).toEqual([sent, said, mayGoOn]);
    expect(boxes.map(({ ariaInvalid }) => ariaInvalid)).toEqual(Array(3).fill(`${!!said.length}`));
    // Whoever comes back to correct it is typing again.
    await fill('3');
    expect(messages()).toEqual([]);
  });

  it('show the date of a record that comes back, and nothing after Clear or for another record', async () => {
    const { screen, texts, redraw, tap, fill, messages, canGoOn } = await show();
    screen.record.set({ date: '2019-03-05' });
    await redraw();
    expect([texts(), canGoOn()]).toEqual([['5', '3', '2019'], true]);
    await fill('31', '4');
    await tap('Clear');
    expect([texts(), messages(), screen.record()]).toEqual([['', '', ''], [], { date: null }]);
    await tap('Next');
    expect(messages()).toEqual(['IS_REQUIRED']);
    // 31 alone makes no date, so the old and the new record are alike in having none. The boxes
    // empty only because the record object itself is compared.
    await fill('31');
    screen.record.set({});
    await redraw();
    expect(texts()).toEqual(['', '', '']);
  });

  // Typing 14051990 over 23/02/1983 fills the day with 14. The 0 has no room, moves the focus to
  // the month and is held back, as 02 stands there; the 5 then makes it 05, and 1 and 9 begin the
  // year in the same way. After 144 the held 4 has no follower, so the month stays 02.
  it.each([
    ['key by key', '', '23', '23//', 0],
    ['key by key', '', '23021983', '23/02/1983', 2],
    ['key by key', '', '5/3-1961/', '5/3/1961', 2],
    ['key by key', '', '//5//3', '5/3/', 1],
    ['key by key', '', '23…02', '23/02/', 1],
    ['key by key', '23/02/1983', '1/12/19610', '1/12/1961', 2],
    ['key by key', '2[]3/02/', '5/', '253/02/', 0],
    ['key by key', '2[]3//', '5', '253//', 0],
    ['key by key', '23[]/02/1983', '3', '23/02/1983', 0],
    ['key by key', '23/02/1983', '14051990', '14/05/1990', 2],
    ['key by key', '23/02/1983', '12022024', '12/02/2024', 2],
    ['key by key', '23/02/1983', '144', '14/02/1983', 1],
    ['in one piece', '', '5/3/1961', '531961//', 0],
    ['composed', '', '23021', '23021//', 0],
  ])('written %s over "%s", take %s as %s', async (way, before, typed, after, focus) => {
    const { boxes, fill, lookElsewhere, texts } = await show();
    await fill(...before.replace('[]', '').split('/'));
    boxes[0].focus();
    boxes[0].select();
    // `[]` marks the caret. Without it the whole day is selected and the first key replaces it.
    const caret = before.indexOf('[]');
    if (caret >= 0) boxes[0].setSelectionRange(caret, caret);
    const pieces = way === 'key by key' ? Array.from(typed) : [typed];
    // The active box is looked up for each piece, since the one before may have moved the focus.
    for (const piece of pieces)
      if (piece === '…') lookElsewhere();
      else WAYS[way](document.activeElement as HTMLInputElement, piece);
    expect([texts().join('/'), document.activeElement]).toEqual([after, boxes[focus]]);
  });

  // An empty day turns into the number 0, so it is refused just as a typed 0 is.
  it.each([
    ['5', '1', '2021', '05/01/2021'],
    ['29', '2', '2023', undefined],
    ['31', '04', '2021', undefined],
    ['0', '1', '2021', undefined],
    ['1', '13', '2021', undefined],
    ['1', '1', '0099', undefined],
    ['', '1', '2021', undefined],
  ])('read day %s, month %s and year %s as %s', (day, month, year, text) => {
    expect(dateText([day, month, year], 'dd/MM/yyyy')).toBe(text);
  });
});
