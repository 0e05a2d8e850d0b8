/*
 * Tests when a password box selects its whole text, so that the next key replaces it. The page's
 * form sends the password, which the directive remembers; a later focus selects the text only if
 * it is still the one that was sent. A tap also selects a text that has reached the limit, and the
 * browser's own filling in selects it without either.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { showForm } from '@testing/field';
import { FormFootComponent } from './form-foot.component';
import { SecretDirective } from './secret.directive';

@Component({
  selector: 'kx-page',
  imports: [FormFootComponent, FormsModule, SecretDirective],
  template: `
    <form>
      <div class="field">
        Password <input type="password" name="password" [(ngModel)]="password" [limit]="8" />
      </div>
      <kx-form-foot label="Send" />
    </form>
  `,
})
class PageComponent {
  password = '';
}

it('A password is selected when it was sent or filled in, and a full one by a tap', async () => {
  const { box, tap, type } = await showForm(PageComponent);
  const password = box('Password');
  const enter = async (tap = false) => {
    password.blur();
    password.focus();
    if (tap) password.click();
    // Stands for the caret that the user places. If it is still there after the timer, nothing was
    // selected.
    password.setSelectionRange(2, 2);
    await new Promise((resolve) => setTimeout(resolve));
    return [password.selectionStart, password.selectionEnd];
  };
  await type('Password', 'Harapan');
  expect(await enter()).toEqual([2, 2]);
  await tap('Send');
  expect(await enter()).toEqual([0, 7]);
  // One text at the limit of 8 and one beyond it. Neither is the "Harapan" that was sent, so focus
  // alone leaves the caret at 2.
  for (const full of ['Harapan#', 'Harapan#88']) {
    await type('Password', full);
    expect(await enter()).toEqual([2, 2]);
    expect(await enter(true)).toEqual([0, full.length]);
  }
  // As `:autofill` does once the browser has filled it in. Firefox is late with it, also when it takes it back.
  for (const [inputType, during, after, start] of [
    [undefined, true, true, 0],
    ['insertReplacementText', false, true, 0],
    ['insertText', true, false, 7],
  ] as const) {
    await type('Password', 'Harapan');
    // Answers for `:autofill` first at the time of the input event, then at the time of the later
    // check. The third case is marked only at first, so its caret stays at 7.
    const isMarked = vi.spyOn(password, 'matches').mockReturnValue(during);
    password.dispatchEvent(new InputEvent('input', { inputType }));
    isMarked.mockReturnValue(after);
    await new Promise((resolve) => setTimeout(resolve));
    expect([password.selectionStart, password.selectionEnd]).toEqual([start, 7]);
    isMarked.mockReturnValue(false);
  }
});
