/*
 * Mounts the password pair in a host form and checks its messages, the Send button and the record
 * after each entry. `open` sets the length limits, creates the host and returns helpers that type
 * into the password inputs by position and read the page. The record is compared for faulty
 * entries too, because the fields write into it whether they are valid or not.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { InitService } from '@core/start/init.service';
import { PasswordPairComponent } from './password-pair.component';

@Component({
  selector: 'kx-host',
  imports: [FormsModule, PasswordPairComponent],
  template: `
    <form #form="ngForm">
      <kx-password-pair
        [password]="{ name: 'first', label: 'First' }"
        [confirmation]="{ name: 'second', label: 'Second' }"
        [record]="record"
        [username]="username()"
      />
      <button [disabled]="form.invalid">Send</button>
    </form>
  `,
})
class HostComponent {
  readonly record = { first: '', second: '' };
  readonly username = signal('Aminah88');
}

async function open() {
  // Set before the host exists, so that its first check has them: 6 to 9 characters, the minimum
  // given as text.
  TestBed.inject(InitService).initResModel.set({
    passwordLength: { minLength: '6', maxLength: 9 },
  });
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    host: fixture.componentInstance,
    async type(...texts: string[]) {
      const fields = page.querySelectorAll<HTMLInputElement>('[type=password]');
      // A shorter list leaves the later fields as they were; the last test uses this to change the
      // first entry alone.
      for (const [index, text] of texts.entries()) {
        fields[index].value = text;
        fields[index].dispatchEvent(new Event('input'));
      }
      await fixture.whenStable();
    },
    settled: () => fixture.whenStable(),
    /** Without a dictionary every text is its key. */
    lines: () =>
      Array.from(page.querySelectorAll('.messages p'), ({ textContent }) =>
        textContent.replace('COMMON.VALIDATION.', ''),
      ),
    canSubmit: () => !page.querySelector('button')?.disabled,
  };
}

describe('a new password', () => {
  it.each([
    ['Ab#456', 'Ab#456', []],
    ['aminah88A', 'aminah88A', []],
    ['aMINAH88', 'aMINAH88', []],
    ['Aminah88', 'Aminah88', ['PASSWORD_SAME_AS_USERNAME']],
    ['abcdef12', 'abcdef12', ['INVALID_PASSWORD_FORMAT']],
    ['Ab#45', 'Ab#45', ['AT_LEAST_CHARS_LENGTH']],
    ['Ab#4567890', 'Ab#4567890', ['MUST_NOT_BE_MORE_THAN_CHARS_LENGTH']],
    ['Ab#456', 'Ab#457', ['PASSWORD_NOT_MATCH']],
    ['Ab#456', '', ['IS_REQUIRED']],
  ])('%s, repeated as %s, has the faults %j', async (first, second, faults) => {
    const page = await open();
    await page.type(first, second);
    // `Ab#45` typed twice is too short in both fields, 5 characters against 6, yet one message is
    // expected: the repetition keeps silent about length.
    expect(page.lines()).toEqual(faults);
    expect(page.canSubmit()).toBe(!faults.length);
    expect(page.host.record).toEqual({ first, second });
  });

  it('is judged again when the user name or the first entry changes', async () => {
    const page = await open();
    await page.type('Rosnah70', 'Rosnah70');
    // Nothing is typed here: the changed input alone must run the checks again.
    page.host.username.set('Rosnah70');
    await page.settled();
    expect(page.lines()).toEqual(['PASSWORD_SAME_AS_USERNAME']);
    expect(page.canSubmit()).toBe(false);

    await page.type('Rosnah71');
    expect(page.lines()).toEqual(['PASSWORD_NOT_MATCH']);
  });
});
