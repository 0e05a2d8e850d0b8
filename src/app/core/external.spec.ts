/*
 * Taps a real anchor that has the link listener attached, and checks which address and target
 * reach the browser ability.
 */
import { openTappedLink } from './external';
import { browser } from './platform/abilities';

it.each([
  ['inside the app', '', '_blank'],
  ["in the phone's own browser, where its target says so", '_system', '_system'],
])('a link in a text opens %s', (_, target, opened) => {
  // With the stub no tab opens during the test.
  const open = vi.spyOn(browser, 'open').mockImplementation(() => undefined as never);
  const link = Object.assign(document.createElement('a'), {
    href: 'https://fund.example/',
    target,
  });
  link.addEventListener('click', openTappedLink);
  link.click();
  expect(open).toHaveBeenCalledExactlyOnceWith('https://fund.example/', opened);
});
