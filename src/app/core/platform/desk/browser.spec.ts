/*
 * Plays a tab by hand, without a real window, to follow its blur and focus handlers.
 */
import { browser } from './browser';

it('closes the tab that a mail leaves empty once the user is back, but not between two questions', () => {
  vi.useFakeTimers();
  const hasFocus = vi.fn(() => false);
  const tab = { document: { hasFocus }, close: vi.fn(), setTimeout } as unknown as Window;
  const open = vi.spyOn(window, 'open').mockReturnValue(tab);
  const comeBack = () => {
    tab.onfocus?.(new FocusEvent('focus'));
    vi.runAllTimers();
  };

  browser.open('mailto:help@fund.example', '_blank');
  // No blur came before, so no focus handler is set yet.
  comeBack();
  tab.onblur?.(new FocusEvent('blur'));
  comeBack();
  expect(tab.close).not.toHaveBeenCalled();
  // Only now does the tab still have the focus when the half second is over.
  hasFocus.mockReturnValue(true);
  comeBack();
  expect(tab.close).toHaveBeenCalledOnce();

  browser.open('https://fund.example', '_blank');
  expect(open).toHaveBeenLastCalledWith('https://fund.example', '_blank', 'noopener');
  vi.useRealTimers();
});
