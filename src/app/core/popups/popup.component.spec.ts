import { TestBed } from '@angular/core/testing';
import { TranslateService } from '../text/translate.service';
import { CommonModalService } from './common-modal.service';
import { PopupComponent } from './popup.component';
import { WaitingPopups } from './waiting-popups';

describe('The popup', () => {
  function setUp() {
    TestBed.inject(TranslateService).data.set({ COMMON: { BUTTON: { YES: 'Ya', NO: 'Tidak' } } });
    const fixture = TestBed.createComponent(PopupComponent);
    const dialog = (fixture.nativeElement as HTMLElement).querySelector(
      'dialog',
    ) as HTMLDialogElement;
    const buttons = () => Array.from(dialog.querySelectorAll('button'));
    return {
      modal: TestBed.inject(CommonModalService),
      dialog,
      /** Text and buttons of the open window; nothing when it is closed. */
      shown: async () => {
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
      /** The phone's Back key. */
      goBack: () => dialog.dispatchEvent(new Event('cancel', { cancelable: true })),
    };
  }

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

  it("never runs another question's handler", async () => {
    const { modal, shown, press } = setUp();
    const remove = vi.fn();
    modal.showConfirmPopup({ content: 'Delete?', callback: { primary: remove } });
    modal.showErrorPopup('Time is up');
    modal.showConfirmPopup({ content: 'Stay?', buttons: { primary: 'STAY' }, callback: {} });
    expect(await shown()).toEqual(['Stay?', 'STAY']);
    press('STAY');
    expect(remove).not.toHaveBeenCalled();
  });

  it('stays with a question until it is answered, and lets the Back key close a notice', async () => {
    const { modal, shown, goBack } = setUp();
    modal.showConfirmPopup({ content: 'Sure?', callback: {} });
    await shown();
    goBack();
    expect(await shown()).toHaveLength(3);
    modal.showErrorPopup('Too late');
    await shown();
    goBack();
    expect(await shown()).toEqual([]);
    modal.showErrorPopup('');
    expect(await shown()).toEqual([]);
  });

  it('puts no general error over anything: a notice stands for it, a question is answered first', async () => {
    const { modal, shown } = setUp();
    const popups = TestBed.inject(WaitingPopups);
    modal.showErrorPopup('Open again at six');
    popups.showGeneralError('Sorry');
    expect(await shown()).toEqual(['Open again at six', 'OK']);
    modal.answer('primary');
    expect(await shown()).toEqual([]);

    modal.showConfirmPopup({ content: 'Leave?', callback: {} });
    popups.showGeneralError('Sorry');
    expect(await shown()).toEqual(['Leave?', 'Tidak', 'Ya']);
    modal.answer('secondary');
    expect(await shown()).toEqual(['Sorry', 'OK']);
  });

  it('gives back what was not answered yet, once what has covered it is closed', async () => {
    const { modal, shown } = setUp();
    const read = vi.fn();
    const popups = TestBed.inject(WaitingPopups);
    void popups.ask({ content: 'No number', buttons: { primary: 'OK' } }).then(read);
    expect(await shown()).toEqual(['No number', 'OK']);
    const stay = { content: '29 seconds', buttons: { primary: 'STAY' }, callback: {} };
    modal.showErrorPopup('Upload failed');
    popups.interrupt(stay);
    popups.interrupt({ ...stay, content: '28 seconds' });
    expect(await shown()).toEqual(['28 seconds', 'STAY']);
    modal.answer('primary');
    expect(await shown()).toEqual(['No number', 'OK']);
    expect(read).not.toHaveBeenCalled();
    modal.answer('primary');
    expect(await shown()).toEqual(['Upload failed', 'OK']);
    expect(read).toHaveBeenCalledWith(true);
    modal.answer('primary');
    expect(await shown()).toEqual([]);
  });
});
