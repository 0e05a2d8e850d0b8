/*
 * Tests the main button at the foot of a form: when it is grey, where a tap on it leads, what gets
 * sent, and how it waits for loading. The tests of grey states share a small form built by
 * `showForm`; the one about hidden fields uses a full screen component, imported helper `show`
 * included, and the last needs no fields at all.
 */
import { Component, signal } from '@angular/core';
import { showForm as show, showField, typeInto } from '@testing/field';
import { Opening } from '../opening';
import { FieldComponent } from './field.component';
import { FormFootComponent } from './form-foot.component';
import { FORM_KIT } from './form-kit';

/**
 * Serves both State and Race. With `holds="key"` a choice stores 'S' alone; with "keyAndDesc" it
 * also stores 'Single' under `raceDesc`.
 */
const STATES = [
  { key: 'M', label: 'Married' },
  { key: 'S', label: 'Single' },
];

@Component({
  selector: 'kx-particulars',
  imports: [FORM_KIT],
  template: `
    <form>
      <kx-select-field
        label="State"
        [record]="person"
        member="state"
        [items]="states"
        holds="key"
      />
      @if (person.state === 'M') {
        <kx-text-field label="Spouse" [record]="person" member="spouse" />
        <kx-select-field
          label="Race"
          [record]="person"
          member="race"
          [items]="states"
          holds="keyAndDesc"
        />
        <kx-tick-field label="Letters" [record]="person" member="letters" />
        <kx-tick-field label="Calls" [record]="person" member="calls" />
      }
      @if (person.state === 'M') {
        <kx-text-field label="Telephone" [record]="person" member="telephone" />
      } @else {
        <kx-text-field label="Telephone" [record]="person" member="telephone" />
      }
      <kx-form-foot (pressed)="sent.push(toJson(person))" />
    </form>
  `,
})
class ParticularsComponent {
  readonly states = STATES;
  /**
   * No field shows `income`, yet it must be sent. `letters` and `calls` start with different
   * values because hiding their boxes has to drop a true but leaves a false.
   */
  readonly person: Record<string, string | boolean> = {
    state: 'M',
    income: '1',
    letters: false,
    calls: true,
  };
  readonly sent: string[] = [];
  /**
   * A template can't reach the global JSON. The text also fixes what was sent at that moment,
   * whatever happens to `person` later.
   */
  readonly toJson = JSON.stringify;
}

/**
 * `options` goes into the tag of the Name input as further attributes.
 */
async function showForm(options = '') {
  const [pressed, blocked] = [vi.fn(), signal(false)];
  const shown = await showField(
    `<kx-field label="Remark"><input name="remark" [(ngModel)]="record.remark" /></kx-field>
     <kx-field label="Name"><input name="value" [(ngModel)]="record.value" required ${options} /></kx-field>
     <kx-form-foot [blocked]="blocked()" (pressed)="pressed()" />`,
    [FieldComponent, FormFootComponent],
    { pressed, blocked },
  );
  const button = shown.page.querySelector('button') as HTMLButtonElement;
  // Name is the second input. Remark before it is not required, so getting to Name shows that
  // valid fields are passed over.
  return { ...shown, pressed, blocked, button, name: shown.page.querySelectorAll('input')[1] };
}

describe('the foot of a form', () => {
  it('sends nothing while it is grey, but says what is missing and goes there', async () => {
    const { page, button, name, pressed, redraw } = await showForm();
    // The button is grey only by `aria-disabled`; a real `disabled` would swallow the click that
    // has to show what is missing.
    expect(button.getAttribute('aria-disabled')).toBe('true');
    button.click();
    await redraw();
    expect(pressed).not.toHaveBeenCalled();
    expect(document.activeElement).toBe(name);
    expect(page.querySelectorAll('.messages p')).toHaveLength(1);

    typeInto(name, 'Aminah');
    await redraw();
    expect(button.hasAttribute('aria-disabled')).toBe(false);
    button.click();
    expect(pressed).toHaveBeenCalledOnce();
  });

  it('does the same for a field outside the form, when the screen blocks it', async () => {
    const { page, button, name, pressed, blocked, redraw } = await showForm(
      '[ngModelOptions]="{ standalone: true }"',
    );
    // A standalone control is not registered with the form, so the form stays valid and `blocked`
    // must grey the button. Marking the form as touched doesn't reach the control either; its
    // message comes from the blur that the foot dispatches.
    blocked.set(true);
    await redraw();
    button.click();
    await redraw();
    expect(pressed).not.toHaveBeenCalled();
    expect(document.activeElement).toBe(name);
    expect(page.querySelectorAll('.messages p')).toHaveLength(1);
  });

  it('sends nothing that was typed or chosen and is no longer in sight', async () => {
    const { screen, type, choose, tap } = await show(ParticularsComponent);
    await type('Spouse', 'Osman');
    await choose('Race', 'Single');
    await type('Telephone', '012');
    // Removes the fields for Married and swaps one Telephone field for another on the same member,
    // whose value has to survive.
    await choose('State', 'Single');
    // A mistap takes nothing away.
    await choose('State', 'Married');
    await tap('COMMON.BUTTON.NEXT');
    await choose('State', 'Single');
    await tap('COMMON.BUTTON.NEXT');
    // In the second record `state: 'S'` stands after the spread and so replaces the 'M'.
    const always = { state: 'M', income: '1', letters: false };
    expect(screen.sent.map((text) => JSON.parse(text) as unknown)).toEqual([
      {
        ...always,
        calls: true,
        spouse: 'Osman',
        race: 'S',
        raceDesc: 'Single',
        telephone: '012',
      },
      { ...always, state: 'S', telephone: '012' },
    ]);
  });

  it('says that it waits for what the screen loads, and asks again for what did not come', async () => {
    // The executor of a promise runs at once, so `lose` is set before its first use.
    let lose!: (reason: Error) => void;
    const late = new Promise<void>((_, reject) => (lose = reject));
    // The first load hangs on `late`; later ones succeed straight away.
    const load = vi.fn(() => Promise.resolve()).mockReturnValueOnce(late);
    const [opening, pressed] = [new Opening(load), vi.fn()];
    const { page, redraw } = await showField(
      '<kx-form-foot [waitsFor]="opening" (pressed)="pressed()" />',
      [FormFootComponent],
      { opening, pressed },
    );
    const button = page.querySelector('button') as HTMLButtonElement;
    const tap = async () => {
      await redraw();
      // Read before the click: each result tells the state that the steps before it left, while
      // the click already starts the next.
      const words = button.textContent.trim();
      button.click();
      return `${button.ariaDisabled ? 'grey' : 'open'} ${words.replace(/.*\./, '')}`;
    };
    const run = opening.run();
    expect(await tap()).toBe('grey PLEASE_WAIT');
    lose(new Error('lost'));
    // Waits until the run has failed, so that the next tap meets that state.
    await expect(run).rejects.toThrow('lost');
    expect(await tap()).toBe('open TRY_AGAIN');
    // Two loads are the first run and the retry: the tap on the grey button asked for nothing, and
    // the retry did not count as a press.
    expect([load.mock.calls.length, pressed.mock.calls.length]).toEqual([2, 0]);
    expect(await tap()).toBe('open NEXT');
    expect(pressed).toHaveBeenCalledOnce();
  });
});
