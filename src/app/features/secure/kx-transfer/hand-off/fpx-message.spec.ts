/*
 * Checks the two steps from the server's record to the posted form: the choice, order and emptying
 * of the fields, then the page that carries them. The page is decoded and parsed again, so what
 * counts is what a browser would read, not how the text is escaped.
 */
import { MANDATE, PAYMENT, formFields, postingPage } from './fpx-message';

const names = (list: string) => list.split(/\s+/).map((name) => `fpx_${name}`);
const SELLER = `msgType msgToken sellerExId sellerExOrderNo sellerTxnTime sellerOrderNo sellerId
  sellerBankCode txnCurrency txnAmount buyerEmail`;
const BUYER = 'buyerName buyerBankId buyerBankBranch buyerAccNo buyerId makerName buyerIban';

describe('the form for the FPX network', () => {
  it.each([
    {
      layout: PAYMENT,
      order: `${SELLER} ${BUYER} productDesc version eaccountNum ebuyerID checkSum`,
      empty: 'buyerBankBranch buyerAccNo buyerId makerName buyerIban eaccountNum ebuyerID',
    },
    {
      layout: MANDATE,
      order: `${SELLER} ${BUYER} productDesc version checkSum`,
      empty: 'buyerName buyerBankBranch buyerAccNo makerName',
    },
  ])('has its fields in their order, and these empty: $empty', ({ layout, order, empty }) => {
    // Each value is its field's own name with a mark, as in "fpx_version!", so a swapped field
    // shows. The unknown one must drop out.
    const message = Object.fromEntries(names(order).map((name) => [name, `${name}!`]));
    expect(formFields(layout, { fpx_unknown: 'x', ...message })).toEqual(
      names(order).map((name) => [name, names(empty).includes(name) ? '' : `${name}!`]),
    );
    // Null and absent values alike become empty text, not the words "null" or "undefined".
    expect(formFields(layout, { fpx_msgType: null }).every(([, value]) => value === '')).toBe(true);
  });

  // In turn: text that would end the attribute, an entity that must not be decoded twice, and
  // characters that btoa would throw on if they were unescaped.
  it.each(['"><script>alert(1)</script>', "Nur'ain &amp; <Anak>", 'Zoë عائشة 😀'])(
    'carries the name %s into the page as it is',
    (name) => {
      const receiver = 'https://fpx.example/in?a=1&copy=2';
      const address = postingPage('fpxForm', receiver, [['fpx_buyerName', name]]);
      const markup = atob(address.replace('data:text/html;base64,', ''));
      const page = new DOMParser().parseFromString(markup, 'text/html');
      const form = page.getElementById('fpxForm') as HTMLFormElement;
      // The one script is the page's own; a name that broke out of its attribute would add a
      // second. DOMParser runs neither.
      expect([form.method, form.action, page.scripts.length]).toEqual(['post', receiver, 1]);
      expect(page.querySelector('input')?.value).toBe(name);
    },
  );
});
