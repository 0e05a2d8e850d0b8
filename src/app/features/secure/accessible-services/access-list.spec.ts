/*
 * Checks the two rules of the access list: what is sent after services are switched off, and which
 * rows the screen shows in which order. Short texts stand for whole records, so that the given and
 * the expected lists can be read side by side.
 */
import { ServiceCode } from '@core/tables/codes';
import { AccessRecord, accessRows, readAccessList, withoutServices } from './access-list';

/**
 * The ids differ from the service codes, so code that confuses accessFunctionId with serviceId
 * fails these tests.
 */
const IDS: Record<string, string> = {
  's-dam': 'dam.payment',
  's-hajj': 'hajj.services',
  's-sendMoney': 'transfer',
  's-sendMoney-own-acc': 'transfer.own',
  's-sendMoney-third-party-acc': 'transfer.third',
  's-new': 'new.service',
};

/** Open services by their code, restricted ones with "-" before it. */
const list = (...services: string[]): AccessRecord[] =>
  services.map((text) => {
    // "-s-new" becomes the service "s-new", which no longer equals its text, so enableFlag is
    // false; plain "s-new" equals its text and gives true. The member order is not part of
    // AccessRecord: it checks that unknown members come back unchanged.
    const serviceId = text.replace(/^-/, '') as ServiceCode;
    return {
      accessFunctionId: IDS[serviceId],
      serviceId,
      enableFlag: text === serviceId,
      order: 7,
    };
  });

const own = 's-sendMoney-own-acc';
const third = 's-sendMoney-third-party-acc';

// The switched-off entries are ids, not codes. The general transfer is shut only when both kinds
// are in the list and shut; a kind that is missing does not count as shut. The last row shows that
// open kinds do not open it again.
it.each([
  // the user's list, what he switches off, the list that is sent
  ['nothing', list('s-dam', 's-hajj', '-s-new'), [], list('s-hajj', '-s-new')],
  ['one service', list('s-hajj', own), ['hajj.services'], list('-s-hajj', own)],
  [
    'one kind of transfer',
    list('s-sendMoney', own, third),
    ['transfer.own'],
    list('s-sendMoney', `-${own}`, third),
  ],
  [
    'both kinds',
    list(third, 's-sendMoney', own),
    ['transfer.own', 'transfer.third'],
    list(`-${third}`, '-s-sendMoney', `-${own}`),
  ],
  [
    'the kind that was left',
    list('s-sendMoney', `-${own}`, third),
    ['transfer.third'],
    list('-s-sendMoney', `-${own}`, `-${third}`),
  ],
  [
    'the only kind in the list',
    list('s-sendMoney', own),
    ['transfer.own'],
    list('s-sendMoney', `-${own}`),
  ],
  ['another service', list('-s-sendMoney', own, third), [], list('-s-sendMoney', own, third)],
])('switching off %s', (_, opened, switchedOff, sent) => {
  // A deep copy, so that a change inside one of the given records would be noticed too, not only a
  // change of the array.
  const before = structuredClone(opened);
  expect(withoutServices(opened, new Set(switchedOff))).toEqual(sent);
  expect(opened).toEqual(before);
});

it('shows the services in one order, whatever the order of the list, and only those that it has', () => {
  // Five services go in and three rows come out: "s-new" and "s-sendMoney" have no place on the
  // screen. The shut one still gets its row.
  const shown = accessRows(list('s-hajj', 's-new', `-${third}`, 's-sendMoney', own));
  expect(shown.map(({ serviceId, enableFlag }) => [serviceId, enableFlag])).toEqual([
    [own, true],
    [third, false],
    ['s-hajj', true],
  ]);
  // A user without an access list has an empty one, and so no rows.
  expect(accessRows(readAccessList(undefined))).toEqual([]);
});
