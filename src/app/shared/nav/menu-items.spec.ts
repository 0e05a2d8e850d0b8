/*
 * Checks which entries the side menu offers for an address, a login state and a hajj status. Only
 * names and their order are compared; icons and targets are not.
 */
import { menuItems } from './menu-items';

/**
 * Shortens the entries for the table: the common prefix goes and the suffix is joined on, so
 * QURBAN with '1446H' reads 'QURBAN1446H'. 'NAV.LOG_OUT' lacks the prefix and stays whole.
 */
const names = (...args: Parameters<typeof menuItems>) =>
  menuItems(...args).map(
    ({ name, suffix = '' }) => name.replace('NAV.SIDEBAR_ITEMS.', '') + suffix,
  );

/**
 * The full menu comes from the tested function itself. Rows that expect it prove that the same
 * menu appears, not what it contains.
 */
const SECURE = names('/secure/dashboard', true, {});
const MUST_UPDATE = { forceUpdateProfile: true };

it.each([
  ['/public/registration/registration2', false, {}, ['BACK_TO_LOGIN', 'REGISTRATION']],
  [
    '/public/account-opening/account-opening-input2',
    false,
    {},
    ['BACK_TO_LOGIN_2', 'ACCOUNT_OPENING'],
  ],
  ['/public/forgotidpwrd', false, {}, ['BACK_TO_LOGIN_2', 'FORGOT_LOGIN_DETAILS']],
  ['/public/zeq/check-in', false, {}, ['BACK_TO_LOGIN', 'ZEQ']],
  ['/public/eformsapplication/jp005', false, {}, ['BACK_TO_LOGIN_2', 'EFORMS_APPLICATION']],
  ['/public/takafulsavingplanclaims', false, {}, ['BACK_TO_LOGIN_2', 'TAKAFUL_SAVING_PLAN']],
  ['/public/locate-us', false, {}, ['BACK_TO_LOGIN', 'LOCATE_US']],
  // A flag of an earlier login stays, and must not lock a visitor in.
  ['/public/prayer-time', false, MUST_UPDATE, ['BACK_TO_LOGIN', 'PRAYER_TIME']],
  ['/public/acknowledgement', false, {}, ['BACK_TO_LOGIN']],
  ['/public/acknowledgement', true, MUST_UPDATE, SECURE],
  ['/secure/my-accounts', true, {}, SECURE],
  [
    '/secure/my-accounts',
    true,
    { currHijriYear: '1446' },
    SECURE.map((name) => (name === 'QURBAN' ? 'QURBAN1446H' : name)),
  ],
  ['/secure/my-accounts', true, MUST_UPDATE, ['NAV.LOG_OUT']],
])('At %s (logged in: %s, %j) the menu offers %j', (address, isLogin, hajjStatus, expected) => {
  expect(names(address, isLogin, hajjStatus)).toEqual(expected);
});
