/*
 * Feeds errors straight into the handler and looks at its two results: the lines in the session's
 * log, and whether a popup is open afterwards. The first test fixes the clock and compares the
 * log. The second plays series of equal errors, with or without an open popup between them,
 * because that decides whether an error is told again.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalErrorHandler } from './global-error-handler';
import { CommonModalService } from './popups/common-modal.service';
import { SessionService } from './session/session.service';
import { RequestFailure } from './transport/request-failure';

it('Errors that nobody handled join the log, which is written out whole', () => {
  TestBed.configureTestingModule({ providers: [GlobalErrorHandler] });
  const handler = TestBed.inject(GlobalErrorHandler);
  const info = vi.spyOn(console, 'info').mockReturnValue();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  // Months count from 0, so this is 2 March; 13:05:09 is logged as 01:05:09.
  vi.useFakeTimers({ now: new Date(2024, 2, 2, 13, 5, 9) });
  const texts = () =>
    TestBed.inject(SessionService).logArr.map((line) => line.replace('\n2024-03-02 01:05:09-', ''));

  handler.handleError(new RequestFailure(500, { error: 'secret' }));
  const refused = ['[Server or Connection Error]', '[HTTP Error]', '[HTTP Status] 500'];
  expect(texts()).toEqual([...refused, '[HTTP Message] Request failed with status 500']);
  expect(info).toHaveBeenCalledTimes(4);

  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  handler.handleError(new RequestFailure(0));
  expect(texts().slice(4)).toEqual(['[Server or Connection Error]', '[HTTP offline]']);

  handler.handleError(Object.assign(new Error('broken'), { stack: 'here' }));
  handler.handleError('only a text');
  expect(texts().slice(6)).toEqual([
    '[Client Error]',
    '[Error Message] broken',
    '[Error Stack] here',
    '[Client Error]',
    '[Error Message] only a text',
    '[Error Stack] ',
  ]);
  // Each fault writes the whole log again: 4 + 2 + 3 lines make 9, and 3 more make 12.
  expect(error).toHaveBeenCalledTimes(9 + 12);
});

it('A broken action is told each time, a screen that breaks with every redraw only once', async () => {
  TestBed.configureTestingModule({ providers: [GlobalErrorHandler] });
  const modal = TestBed.inject(CommonModalService);
  vi.spyOn(console, 'error').mockReturnValue();
  /** Whether a popup has to be closed after these errors. */
  const isTold = async (...errors: Error[]) => {
    for (const error of errors) {
      TestBed.inject(GlobalErrorHandler).handleError(error);
      // The handler tells in a microtask queued before this one, so the popup is there when the
      // loop goes on.
      await Promise.resolve();
    }
    const shown = !!modal.popupIsShown();
    // Closes the popup, so the next call starts without one unless another was waiting.
    modal.answer('primary');
    return shown;
  };
  const [action, drawing] = [new TypeError('no result'), new TypeError('no list')];

  expect([await isTold(action), await isTold(action)]).toEqual([true, true]);
  // The second error meets the popup of the first and counts as standing from then on, so the
  // later one stays silent.
  expect([await isTold(drawing, drawing), await isTold(drawing)]).toEqual([true, false]);
  expect(await isTold(new RequestFailure(400))).toBe(false);

  // Under a question it waits. The answer is one redraw more, and so is its own end.
  modal.showConfirmPopup({ content: 'Leave?', callback: {} });
  const broken = new TypeError('no name');
  expect(await isTold(broken, broken, broken)).toBe(true);
  // The first true is the popup that waited under the question, not a new one.
  expect([await isTold(broken), await isTold(broken)]).toEqual([true, false]);
  expect(await isTold(new Error('layout', { cause: new ErrorEvent('error') }))).toBe(false);
});
