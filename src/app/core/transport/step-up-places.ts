import { RouteConstant as Route } from '../tables/route.constant';

/** Where "back" leads from the login that a limited session is asked for: [part of the refused address, landing page]. */
const PLACES: readonly (readonly [string, string])[] = [
  [Route.SECURE_MAILBOX, Route.SECURE],
  [Route.SECURE_ACCESSIBLE_SERVICES, Route.SECURE],
  [Route.SECURE_QURBAN, Route.SECURE],
  [Route.SECURE_DISTRIBUTION, Route.SECURE],
  [Route.SECURE_SADAQAH, Route.SECURE],
  [Route.SECURE_TRANSACTION_DASHBOARD, Route.SECURE],
  [Route.SECURE_KELAB_NOBI_REGISTRATION + Route.INPUT, Route.SECURE_KELAB_NOBI],
  [Route.SECURE_KELAB_NOBI_MAINTENANCE, Route.SECURE_KELAB_NOBI],
  [Route.SECURE_KELAB_NOBI_ACTIVITY, Route.SECURE_KELAB_NOBI],
  [Route.SECURE_HAJJ_SERVICES, Route.SECURE_HAJJ_SERVICES],
  [Route.SECURE_TRANSFER, Route.SECURE_KXTRANSFER],
  [Route.SECURE_KXTRANSFER, Route.SECURE_KXTRANSFER],
  [Route.SECURE_TRANSFER_EMANDATE_REG, Route.SECURE_KXTRANSFER],
  [Route.SECURE_TRANSFER_EMANDATE_MAINTENANCE, Route.SECURE_KXTRANSFER],
  [Route.SECURE_TTEAPP, Route.SECURE_KXTRANSFER],
  [Route.SECURE_TAKAFUL, Route.SECURE_TAKAFUL],
  [
    Route.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_CLAIM_APPLICATION_INPUT1,
    Route.SECURE_NOMINATION_HIBAH_SERVICE,
  ],
  [
    Route.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_STATUS_CHECKING,
    Route.SECURE_NOMINATION_HIBAH_SERVICE,
  ],
  [
    Route.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_CLAIM_APPLICATION_INPUT1,
    Route.SECURE_NOMINATION_HIBAH_SERVICE,
  ],
  [
    Route.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_STATUS_CHECKING,
    Route.SECURE_NOMINATION_HIBAH_SERVICE,
  ],
  [Route.SECURE_ACC_OPEN_TRUSTEE, Route.SECURE_TRUSTEE_ACCOUNT],
  [Route.SECURE_TRUSTEE_ADULT_CONVERSION_INPUT1, Route.SECURE_TRUSTEE_ACCOUNT],
];

/** Their pages keep the user's entries and are returned to, unless the page would only ask and be refused again. */
const MENUS = [
  Route.SECURE_MY_PROFILE,
  Route.SECURE_SETTINGS,
  Route.SECURE_KELAB_NOBI,
  Route.SECURE_NOMINATION_HIBAH_SERVICE,
];

/** The landing page of the area that an address lies in; the address itself where no area is known. */
export const backLocationOf = (address: string, wasLoading = false): string =>
  PLACES.find(([part]) => address.includes(part))?.[1] ??
  MENUS.find((menu) => wasLoading && address.includes(menu)) ??
  address;
