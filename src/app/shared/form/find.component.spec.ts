/*
 * Checks that an answer counts only for the box value it was looked up with. The first test goes
 * through a whole form, where `kx-find` turns the foot's main button into "Find" until there is a
 * record; the second drives Found by itself. Both move the box back and forth, since an earlier
 * answer has to return with its value.
 */
import { Component, signal } from '@angular/core';
import { showForm } from '@testing/field';
import { FORM_KIT } from './form-kit';
import { Found } from './found';

@Component({
  selector: 'kx-screen',
  imports: [FORM_KIT],
  template: `
    <form>
      <kx-text-field #nric label="MyKad" [record]="boxes" member="nric" kind="number" required />
      <kx-find [found]="found" [box]="nric" (asked)="find()" />
      @if (found.record(); as person) {
        <p class="found">{{ person.name }}</p>
        <kx-text-field label="Remark" [record]="person" member="remark" required />
      }
      <kx-form-foot label="Next" (pressed)="sent.push(found.record()?.name)" />
    </form>
  `,
})
class ScreenComponent {
  /**
   * The field writes the same signal that Found watches, so typing alone is enough to put an
   * answer aside.
   */
  readonly boxes = { nric: signal<string | undefined>(undefined) };
  readonly found = new Found<{ name: string; remark?: string }>(this.boxes.nric);
  readonly sent: unknown[] = [];

  async find(): Promise<void> {
    // Names the box value, so that `sent` shows whose record was up at each press.
    const name = `The holder of ${this.boxes.nric()}`;
    await this.found.find(() => Promise.resolve({ name }));
  }
}

describe('what was found', () => {
  it('goes on only while the boxes hold what it was found for', async () => {
    const { screen, page, box, tap, type, canGoOn } = await showForm(ScreenComponent);
    const main = () => page.querySelector('.primary')?.textContent.trim();
    // The button already says "Find" but is grey, as the required box is empty.
    expect([main(), canGoOn()]).toEqual(['COMMON.BUTTON.FIND', false]);

    await type('MyKad', '1');
    expect([main(), canGoOn()]).toEqual(['COMMON.BUTTON.FIND', true]);
    await tap('COMMON.BUTTON.FIND');
    // The person found brings a required Remark, which is still empty.
    expect([main(), canGoOn()]).toEqual(['Next', false]);
    await type('Remark', 'x');
    await tap('Next');

    // Somebody else stands in the box: the first person is gone, and nothing is sent for her.
    await type('MyKad', '2');
    expect([main(), page.querySelector('.found')]).toEqual(['COMMON.BUTTON.FIND', null]);
    await tap('COMMON.BUTTON.FIND');
    await type('Remark', 'y');
    await tap('Next');
    expect(screen.sent).toEqual(['The holder of 1', 'The holder of 2']);

    await type('MyKad', '1');
    // No new look-up was made: the first person came back, along with the remark typed for him.
    expect(box('Remark').value).toBe('x');
  });

  it('is no answer to a later look-up that fails, and comes back with its boxes', async () => {
    const box = signal('1');
    const found = new Found<string>(box);
    await found.find(() => Promise.resolve('in process'));
    box.set('2');
    await found.find(() => Promise.resolve('rejected'));
    box.set('1');
    expect(found.record()).toBe('in process');
    await expect(found.find(() => Promise.reject(new Error('lost')))).rejects.toThrow();
    // The failed look-up also removed the answer that was kept for '1'.
    expect(found.record()).toBeUndefined();
  });
});
