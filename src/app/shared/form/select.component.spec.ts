/*
 * Tests the choice list through the select field around it, so that what lands in the record is
 * covered too. `show` draws the field with three banks and returns helpers that open the list and
 * choose from it; a choice goes from the clicked option through the field to the record and to
 * `chosen`. The last group replaces the browser's animation frames with a queue, because a long
 * list draws a part at once and the rest frame by frame.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@core/text/translate.service';
import { showField } from '@testing/field';
import { SelectFieldComponent } from './select-field.component';

interface Bank {
  key: string | number;
  label: string;
  code?: string;
  disabled?: boolean;
}
const PERAK: Bank = { key: '1', label: 'Perak', code: 'A08' };
const JOHOR: Bank = { key: '2', label: 'Johor' };
const KEDAH: Bank = { key: '3', label: 'Kedah', disabled: true };

async function show(attributes = '') {
  const items = signal<Bank[]>([PERAK, JOHOR, KEDAH]);
  // Collects what the field reports as changed, so a choice that changes nothing must leave no
  // trace here.
  const chosen: (Bank | null)[] = [];
  TestBed.inject(TranslateService).data.set({
    STATE: 'Negeri',
    COMMON: {
      PLACEHOLDER: { PLEASE_SELECT: 'Sila pilih {0}' },
      LABEL: { NO_RECORDS_FOUND: 'Tiada' },
    },
  });
  const shown = await showField(
    `<kx-select-field label="STATE" [record]="record" member="value" [items]="items()" ${attributes}
       (changed)="chosen.push($event)" />`,
    [SelectFieldComponent],
    {
      items,
      chosen,
      // Takes effect only in a test whose attributes bind `[lines]`. The code as a second line
      // lets a search find it.
      lines: ({ label, code }: Bank) => [label, code],
    },
  );
  const { page, redraw } = shown;
  const box = page.querySelector('button') as HTMLButtonElement;
  // Looks the options up anew at each call, since the list is drawn again when it opens, is
  // searched or grows.
  const options = () => Array.from(page.querySelectorAll<HTMLButtonElement>('[role=option]'));
  const openList = async () => {
    box.click();
    await redraw();
    return options().map((option) => option.textContent?.trim());
  };
  const choose = async (label: string) => {
    await openList();
    options()
      .find((option) => option.textContent?.includes(label))
      ?.click();
    await redraw();
  };
  return { ...shown, box, items, chosen, options, openList, choose };
}

describe('The choice list', () => {
  it('sends the whole entry and changes nothing when the same one is chosen again', async () => {
    const { choose, record, chosen, box, page, redraw } = await show('clearable');
    // The label, then the placeholder, in which "{0}" has become the label as well.
    expect(box.ariaLabel).toBe('Negeri Sila pilih Negeri');
    await choose('Perak');
    expect(record.value).toBe(PERAK);
    expect(box.ariaLabel).toBe('Negeri Perak');
    await choose('Perak');
    // Neither click counts: Perak is chosen already and Kedah is disabled. So `chosen` holds just
    // the first choice and the null of the cross.
    await choose('Kedah');
    page.querySelector<HTMLButtonElement>('.icon-button')?.click();
    await redraw();
    expect(record.value).toBeNull();
    expect(chosen).toEqual([PERAK, null]);
  });

  it('keeps a value that its list no longer holds', async () => {
    const { choose, record, items, redraw, box, openList, options } = await show();
    await choose('Perak');
    items.set([JOHOR]);
    await redraw();
    expect(record.value).toBe(PERAK);
    expect(box.textContent).toContain('Perak');
    // The server may send a code as a number.
    items.set([JOHOR, { ...PERAK, key: 1 }]);
    // The copy is another object and its key is the number 1 instead of "1", yet it must be marked
    // as the chosen entry.
    await openList();
    expect(options().map(({ ariaSelected }) => ariaSelected)).toEqual(['false', 'true']);
  });

  it('finds entries by any of their lines', async () => {
    const { page, redraw, items, openList, options } = await show(
      'searchable [lines]="lines" nothing="Daftar <b>dahulu</b>"',
    );
    expect(await openList()).toHaveLength(3);
    const search = page.querySelector<HTMLInputElement>('[type=search]') as HTMLInputElement;
    const found = async (text: string) => {
      search.value = text;
      search.dispatchEvent(new Event('input'));
      await redraw();
      return options().length;
    };
    // Case and outer blanks don't matter: " JO" finds Johor, and "a08" finds Perak by its second
    // line.
    expect([await found(' JO'), await found('a08'), await found('x')]).toEqual([1, 1, 0]);
    expect(page.textContent).toContain('Tiada');
    // It has to be cancelable: `dispatchEvent` returns false only when a listener has prevented
    // the default of such an event.
    const enter = new KeyboardEvent('keydown', { key: 'Enter', cancelable: true, bubbles: true });
    // Or it would send the form.
    expect(search.dispatchEvent(enter)).toBe(false);

    items.set([]);
    await redraw();
    // The text without its tags shows that `nothing` was drawn as markup.
    expect(page.textContent).toContain('Daftar dahulu');
  });

  it('does not take a tap on its own window for one on the label around it', async () => {
    const { openList, page, box } = await show();
    await openList();
    const opened = vi.fn();
    // Added after the list was opened, so that click isn't counted. A click on a label is passed
    // on to its control, which is how a tap inside the window could reach the box.
    box.addEventListener('click', opened);
    page.querySelector<HTMLElement>('dialog h2')?.click();
    page.querySelector<HTMLElement>('dialog')?.click();
    expect(opened).not.toHaveBeenCalled();
    page.querySelector<HTMLElement>('label')?.click();
    expect(opened).toHaveBeenCalledTimes(1);
  });

  it('lets the arrow keys move through the entries that can be chosen', async () => {
    const { openList, options } = await show('searchable');
    await openList();
    const press = (key: string) => {
      document.activeElement?.dispatchEvent(
        new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }),
      );
      return document.activeElement?.textContent?.trim();
    };
    options()[0].focus();
    // Kedah is disabled and gets skipped: the second step down wraps from Johor to Perak, and the
    // step up wraps back to Johor.
    expect(['ArrowDown', 'ArrowDown', 'ArrowUp'].map(press)).toEqual(['Johor', 'Perak', 'Johor']);
  });

  describe('with hundreds of entries', () => {
    const frames: FrameRequestCallback[] = [];
    // `splice` empties the queue before the callbacks run, so a frame that they ask for waits for
    // the next call.
    const nextFrame = () => frames.splice(0).forEach((draw) => draw(0));
    const MANY = Array.from({ length: 300 }, (_, key): Bank => ({ key, label: `Sekolah ${key}` }));

    async function openMany(chosen?: Bank) {
      // The tests of this group share the queue, and one may end with a frame still waiting.
      frames.length = 0;
      vi.spyOn(window, 'requestAnimationFrame').mockImplementation((draw) => frames.push(draw));
      // `push` returned the new length as the id, so the callback is at id - 1. `delete` leaves a
      // hole, which `forEach` skips.
      vi.spyOn(window, 'cancelAnimationFrame').mockImplementation((id) => delete frames[id - 1]);
      const shown = await show('searchable');
      shown.record.value = chosen;
      shown.items.set(MANY);
      await shown.redraw();
      await shown.openList();
      return shown;
    }

    it('opens with those that the window shows, and draws the others while it is open', async () => {
      const { options, redraw, page } = await openMany();
      // Nothing is chosen, so the index is -1 and 29 entries are drawn. `aria-setsize` still tells
      // the full number.
      expect(options().length).toBeLessThan(50);
      expect(options()[0].getAttribute('aria-setsize')).toBe('300');
      // Each frame adds 30, so ten of them lead from 29 past 300. The others must find the queue
      // empty, as no frame is asked for once the list is whole.
      for (let frame = 0; frame < 15; frame++) {
        nextFrame();
        await redraw();
      }
      expect([options().length, frames.length]).toEqual([300, 0]);
      options()[2].click();
      await redraw();
      expect(page.querySelector('[role=option]')).toBeNull();
    });

    it('shows the chosen one at once, and finds one that is not drawn yet', async () => {
      const { options, redraw, page } = await openMany(MANY[200]);
      // The chosen entry is at index 200, so 230 are drawn at once. Number 299 isn't among them,
      // but the search goes through all entries before the list is cut.
      expect(page.querySelector('[autofocus]')?.textContent).toContain('Sekolah 200');
      const search = page.querySelector<HTMLInputElement>('[type=search]') as HTMLInputElement;
      search.value = '299';
      search.dispatchEvent(new Event('input'));
      await redraw();
      expect(options().map(({ textContent }) => textContent.trim())).toEqual(['Sekolah 299']);
    });

    it('keeps its place when its entries are loaded anew', async () => {
      const { options, redraw, items } = await openMany();
      nextFrame();
      await redraw();
      const drawn = options().length;
      // New objects with the same keys. The list must stay at the 59 entries that one frame has
      // led to, not fall back to 29.
      items.set(MANY.map((item) => ({ ...item })));
      await redraw();
      expect(options()).toHaveLength(drawn);
    });

    it('leads the arrow keys to the last one, and draws nothing more once it is closed', async () => {
      const { options, redraw, page, openList } = await openMany();
      const press = (key: string) =>
        document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      page.querySelector<HTMLElement>('dialog .icon-button')?.click();
      await redraw();
      // Closing has cancelled the waiting frame. If it still ran, it would set a count and draw
      // entries in a closed list.
      nextFrame();
      await redraw();
      expect(options()).toEqual([]);
      await openList();
      expect(options().length).toBeLessThan(50);
      options()[0].focus();
      // There is nothing above the first option and the list isn't whole, so all entries are drawn
      // first and the step is repeated after that. This is why the focus reaches the last one only
      // after the redraw.
      press('ArrowUp');
      await redraw();
      expect(document.activeElement?.textContent).toContain('Sekolah 299');
    });
  });
});
