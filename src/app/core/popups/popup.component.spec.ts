/*
 * Runs the popup window together with CommonModalService and reads back what a user would meet:
 * the text, the buttons, the focus and which handlers ran. Popups are asked for on the service,
 * and the dialog follows only after a wait, since the component opens and closes it in a microtask
 * queued by its effect. Key and Back events carry times of their own, so no test has to sit
 * through the second that the component allows for reading.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { SessionService } from '../session/session.service';
import { TranslateService } from '../text/translate.service';
import { DroppedCall } from '../transport/request-failure';
import { CommonModalService } from './common-modal.service';
import { PopupComponent } from './popup.component';

/** The event, so many ms from now. */
const at = <E extends Event>(later: number, event: E): E =>
  Object.defineProperty(event, 'timeStamp', { value: performance.now() + later });

describe('The popup', () => {
  function setUp() {
    TestBed.inject(TranslateService).data.set({ COMMON: { BUTTON: { YES: 'Ya', NO: 'Tidak' } } });
    const fixture = TestBed.createComponent(PopupComponent);
    const dialog = (fixture.nativeElement as HTMLElement).querySelector(
      'dialog',
    ) as HTMLDialogElement;
    // Looked up anew on each use, since the buttons are drawn only while there is a popup and
    // change with it.
    const buttons = () => Array.from(dialog.querySelectorAll('button'));
    return {
      modal: TestBed.inject(CommonModalService),
      dialog,
      /** Text and buttons of the open window; nothing when it is closed. */
      shown: async () => {
        // Lets the effect redraw the window and its microtask open or close the dialog; read
        // sooner, the old state would still be there.
        await fixture.whenStable();
        const texts = [dialog.querySelector('.text'), ...buttons()].map((part) =>
          part?.textContent?.trim(),
        );
        return dialog.open ? texts : [];
      },
      press: (label: string) =>
        buttons()
          .find(({ textContent }) => textContent?.trim() === label)
          ?.click(),
      /** The phone's Back key, so many ms from now. */
      goBack: (later = 1000) =>
        dialog.dispatchEvent(at(later, new Event('cancel', { cancelable: true }))),
    };
  }

  // A plain string is drawn as HTML, so its tags vanish from the text, while the title and
  // description of an error object show theirs literally. In the last case the heading and the
  // body are read as one text, hence no space before "Later".
  it.each([
    ['Our <b>text</b>', 'Our text'],
    [{ error: 'E1', error_description: 'Not <b>now</b>' }, '[E1] Not <b>now</b>'],
    [{ error: 'E1' }, expect.stringMatching(/^\[E1\] .+\. .+\.$/)],
    [{ title: 'S<b>orry</b>', error_description: 'Later' }, 'S<b>orry</b>Later'],
  ])('tells %j as "%s"', async (content, text) => {
    const { modal, shown, press } = setUp();
    modal.showErrorPopup(content);
    expect(await shown()).toEqual([text, 'OK']);
    press('OK');
    expect(await shown()).toEqual([]);
  });

  it('runs the handler of the pressed button, once its window has closed', async () => {
    const { modal, shown, press, dialog } = setUp();
    const log: string[] = [];
    // Looks at the dialog while the handler runs: answer closes it before it tells the service, so
    // a handler can use the page at once.
    const note = (name: string) => () => log.push(`${name}, ${dialog.open ? 'open' : 'closed'}`);
    for (const label of ['Ya', 'Tidak']) {
      modal.showConfirmPopup({
        content: 'Sure?',
        callback: { primary: note('yes'), secondary: note('no') },
      });
      expect(await shown()).toEqual(['Sure?', 'Tidak', 'Ya']);
      press(label);
    }
    expect(log).toEqual(['yes, closed', 'no, closed']);
  });

  it('stays with a question until it is answered, and lets the Back key close a notice', async () => {
    const { modal, shown, goBack } = setUp();
    modal.showConfirmPopup({ content: 'Sure?', callback: {} });
    await shown();
    goBack();
    // The text and two buttons are still there: dismiss cancels the event and goes on to answer
    // only when the popup is an error.
    expect(await shown()).toHaveLength(3);
    modal.answer('primary');
    modal.showErrorPopup('Too late');
    modal.showErrorPopup('You may have paid');
    await shown();
    goBack();
    // A second press that comes at once was meant for the first.
    await shown();
    // The second error has just opened, which set typedAt anew. 300 ms is short of the 1000 that
    // dismiss asks for, so the window stays; the default of 1000 in the next call is just enough.
    goBack(300);
    expect(await shown()).toEqual(['You may have paid', 'OK']);
    goBack();
    expect(await shown()).toEqual([]);
    modal.showErrorPopup('');
    expect(await shown()).toEqual([]);
  });

  it('lets the next popup come when one was answered, and reads the same words once', async () => {
    const { modal, shown, press } = setUp();
    const [first, second, removed] = [vi.fn(), vi.fn(), vi.fn()];
    const notice = { content: 'No number', buttons: { primary: 'OK' } };
    modal.showErrorPopup('Closed');
    modal.showConfirmPopup({ ...notice, callback: { primary: first } });
    modal.showConfirmPopup({ content: 'Delete?', callback: { primary: removed } });
    modal.showErrorPopup('Closed');
    // Same words as the notice that waits, but another handler. The two are shown as one, and a
    // single press has to run both handlers, or whoever asked second would never hear of it.
    modal.showConfirmPopup({ ...notice, callback: { primary: second } });

    expect(await shown()).toEqual(['Closed', 'OK']);
    press('OK');
    // A second tap on the window that fades out.
    press('OK');
    // The second press found the dialog closed and was ignored. Otherwise it would have answered
    // this notice before anyone saw it.
    expect(await shown()).toEqual(['No number', 'OK']);
    press('OK');
    expect([first, second, removed].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
    expect(await shown()).toEqual(['Delete?', 'Tidak', 'Ya']);
    press('Tidak');
    expect(await shown()).toEqual([]);
    expect(removed).not.toHaveBeenCalled();
  });

  it('shows what counts down first, and gives back what that has covered', async () => {
    const { modal, shown } = setUp();
    // Shared by both calls on purpose: the component watches the callback object, not the text, so
    // a new countdown with the same callback does not close and reopen the window.
    const answers = { primary: vi.fn() };
    const count = (countdown: string) =>
      modal.showConfirmPopup({ content: 'Stay?', countdown, callback: answers });
    modal.showErrorPopup('Upload failed');
    count('2 seconds');
    count('1 second');
    expect(modal.popup()?.countdown).toBe('1 second');
    modal.answer('primary');
    expect(answers.primary).toHaveBeenCalledTimes(1);
    expect(await shown()).toEqual(['Upload failed', 'OK']);
  });

  it('ends what a screen asks or tells with it, and leaves an error to be read on the next', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
    const { modal, shown } = setUp();
    const notice = { content: 'No number', buttons: { primary: 'OK' } };
    // Both promises fail during the move below. Gathering them here handles the failures as they
    // come, so that they can be looked at afterwards.
    const waiting = Promise.allSettled([modal.ask({ content: 'Agree?' }), modal.ask(notice)]);
    modal.showConfirmPopup({ content: 'Delete?', callback: {} });
    modal.showErrorPopup('Closed');
    expect(await shown()).toEqual(['Agree?', 'Tidak', 'Ya']);
    await TestBed.inject(Router).navigateByUrl('/next');
    expect(await shown()).toEqual(['Closed', 'OK']);
    modal.answer('primary');
    expect(await shown()).toEqual([]);
    // Nothing goes on that belongs to the screen before.
    for (const answer of await waiting)
      expect(answer).toMatchObject({ reason: expect.any(DroppedCall) });
  });

  it('ends with the login, but for what she must read all the same', async () => {
    const { modal, shown } = setUp();
    modal.showErrorPopup('Your balance is low');
    modal.showConfirmPopup({ content: 'Delete?', callback: {} });
    modal.showErrorPopup('You may have paid', true);
    modal.showErrorPopup('Time is up', true);
    TestBed.inject(SessionService).endLogin();
    // The low balance was open and the question was waiting, yet both are gone; the two errors
    // marked with true are left, in the order they came.
    expect(await shown()).toEqual(['You may have paid', 'OK']);
    modal.answer('primary');
    expect(await shown()).toEqual(['Time is up', 'OK']);
  });

  it('takes no key that was meant for the page', async () => {
    const { modal, shown, dialog } = setUp();
    const focused = () => document.activeElement?.textContent?.trim();
    /** Whether the key does something, so many ms from now. */
    const type = (key: string, later = 0) => {
      const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
      // Gives false when guard has cancelled the key. The event must bubble, as guard listens on
      // the host element around the dialog.
      return document.activeElement?.dispatchEvent(at(later, event));
    };
    // The primary handler matters for the focus: only with one does the secondary button get
    // autofocus.
    const ask = () => modal.showConfirmPopup({ content: 'Agree?', callback: { primary: vi.fn() } });
    ask();
    await shown();
    expect(focused()).toBe('Agree?');
    // She types on, and goes to the next box.
    expect([type(' '), type('Tab'), type('Tab', 1100)]).toEqual([false, false, true]);
    dialog.querySelector('button')?.focus();
    // A letter moves the focus from the button back to the text and starts the wait again at 1500.
    // The blank at 2000 comes about 500 ms later and is cancelled; Tab at 2600 is about 1100 ms
    // later and passes.
    type('J', 1500);
    expect([focused(), type(' ', 2000), type('Tab', 2600)]).toEqual(['Agree?', false, true]);
    modal.answer('secondary');
    await shown();

    const button = document.body.appendChild(document.createElement('button'));
    button.addEventListener('click', ask);
    button.click();
    await shown();
    // Asked for by a click, the popup is not unexpected: the focus goes to the button that changes
    // nothing, and Enter passes without any wait.
    expect([focused(), type('Enter')]).toEqual(['Tidak', true]);
  });
});
