/*
 * Logs in with a null entry in the account list, then prints the distinct console messages and the
 * page's top elements.
 */
import { logIn, openInEnglish } from './support/steps.ts';
import { test } from './support/test.ts';
test('dbg', async ({ page, errors }) => {
  errors.allow(/./s);
  const seen = new Set<string>(); let n=0;
  // The counter takes in repeats, while the set lets each shortened text be printed once.
  page.on('console', (m) => { n++; const t=m.text().replace(/^\n[^-]*-..-.. ........-/,'').slice(0,700); if(!seen.has(t)){seen.add(t); console.log(t);} });
  await openInEnglish(page);
  await page.route('**/top-two-account/list', (r) => r.fulfill({ json: { topTwoAccountList: [null] } }));
  // One request is aborted, so the login after OK gets its answer.
  await page.route('**/secure-word', (r) => r.abort(), {times:1}); await page.getByLabel('Username').fill('aminah88'); await page.getByRole('button',{name:'Login',exact:true}).click(); await page.getByRole('button',{name:'OK'}).click(); await logIn(page);
  await page.waitForTimeout(5000);
  console.log(n, await page.evaluate(() => [...document.querySelector('kx-root')!.children].map(c=>c.tagName).join() + document.querySelector('kx-popup')?.outerHTML));
});
