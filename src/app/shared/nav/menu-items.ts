/*
 * Works out the entries of the side menu from the address, the login state and the hajj status.
 * The cases are tried in a fixed order and the first that fits decides, so moving one changes the
 * menu. It keeps no state and builds a new list with each call.
 */
import { HajjStatusModel } from '@core/tables/models';
import { RouteConstant as Route } from '@core/tables/route.constant';
import { IconName } from '../icons';

export interface MenuItem {
  /** Dictionary key of the name. */
  name: string;
  /** What follows the name. */
  suffix?: string;
  href: string;
  icon: IconName;
}

const item = (name: string, href: string, icon: IconName, suffix?: string): MenuItem => ({
  name: `NAV.SIDEBAR_ITEMS.${name}`,
  href,
  icon,
  suffix,
});

/**
 * Searched from the top by `includes`, so if one address were part of another, the longer would
 * have to stand first. `back` is the key for the way back to the login, given only where it
 * differs from the usual one.
 */
const PUBLIC_PAGES: readonly (readonly [
  href: string,
  name: string,
  icon: IconName,
  back?: string,
])[] = [
  [Route.PUBLIC_REGISTRATION1, 'REGISTRATION', 'user'],
  [Route.PUBLIC_ACCOUNT_OPENING_INPUT, 'ACCOUNT_OPENING', 'accounts', 'BACK_TO_LOGIN_2'],
  [Route.PUBLIC_FORGOTIDPWRD_INPUT, 'FORGOT_LOGIN_DETAILS', 'info', 'BACK_TO_LOGIN_2'],
  [Route.PUBLIC_ZEQ, 'ZEQ', 'clock'],
  [Route.PUBLIC_EFORMS_APPLICATION, 'EFORMS_APPLICATION', 'form', 'BACK_TO_LOGIN_2'],
  [Route.PUBLIC_TAKAFUL_SAVING_PLAN_CLAIM, 'TAKAFUL_SAVING_PLAN', 'shield', 'BACK_TO_LOGIN_2'],
  [Route.PUBLIC_LOCATE_US, 'LOCATE_US', 'pin'],
  [Route.PUBLIC_PRAYER_TIME, 'PRAYER_TIME', 'clock'],
];

/**
 * Only the QURBAN entry depends on the status: a year '1446' gives the suffix '1446H', and without
 * a year it is empty.
 */
const secureItems = ({ currHijriYear }: HajjStatusModel): MenuItem[] => [
  item('DASHBOARD', Route.SECURE_DASHBOARD, 'home'),
  item('MY_ACCOUNTS', Route.SECURE_ACCOUNTS, 'accounts'),
  item('TRANSFER', Route.SECURE_KXTRANSFER, 'transfer'),
  item('HAJJ_SERVICES', Route.SECURE_HAJJ_SERVICES, 'hajj'),
  item('TAKAFUL', Route.SECURE_TAKAFUL, 'shield'),
  item('NOMINATION_HIBAH_SERVICES', Route.SECURE_NOMINATION_HIBAH_SERVICE, 'heart'),
  item('TRUSTEE_ACCOUNT', Route.SECURE_TRUSTEE_ACCOUNT, 'child'),
  item('QURBAN', Route.SECURE_QURBAN, 'gift', currHijriYear ? `${currHijriYear}H` : ''),
  item('SADAQAH', Route.SECURE_SADAQAH, 'hands'),
  item('DISTRIBUTION', Route.SECURE_DISTRIBUTION, 'split'),
  item('KELAB_NOBI', Route.SECURE_KELAB_NOBI, 'club'),
];

/** The entries of the side menu at an address. */
export function menuItems(
  address: string,
  isLogin: boolean,
  hajjStatus: HajjStatusModel,
): MenuItem[] {
  // A part of the address is enough, so later steps of a flow keep its menu:
  // '/public/registration/registration2' still gives REGISTRATION. This comes before the update
  // flag, which therefore has no effect on these pages.
  const page = PUBLIC_PAGES.find(([href]) => address.includes(href));
  if (page) {
    const [href, name, icon, back = 'BACK_TO_LOGIN'] = page;
    return [item(back, Route.PUBLIC_LOGIN, 'back'), item(name, href, icon)];
  }
  // Visitors and logged-in users share this address, so the login state decides. Standing before
  // the update flag, it gives a logged-in user the full menu even when that flag is set.
  if (address.includes(Route.PUBLIC_TRANSFER_ACK))
    return isLogin ? secureItems(hajjStatus) : [item('BACK_TO_LOGIN', Route.PUBLIC_LOGIN, 'back')];
  // Leaves the log-out as the one entry. It is written out because `item` would put its key under
  // NAV.SIDEBAR_ITEMS.
  if (hajjStatus.forceUpdateProfile)
    return [{ name: 'NAV.LOG_OUT', href: Route.PUBLIC_LOGOUT, icon: 'logout' }];
  return address.includes(Route.SECURE) ? secureItems(hajjStatus) : [];
}
