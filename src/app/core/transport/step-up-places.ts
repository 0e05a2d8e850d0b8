import { RouteConstant as Route } from '../tables/route.constant';

/** Where "back" leads from the login that a limited session is asked for: [landing page, parts of the refused address]. */
const PLACES: readonly (readonly [string, ...string[]])[] = [
  [
    Route.SECURE,
    Route.SECURE_MAILBOX,
    Route.SECURE_ACCESSIBLE_SERVICES,
    Route.SECURE_QURBAN,
    Route.SECURE_DISTRIBUTION,
    Route.SECURE_SADAQAH,
    Route.SECURE_TRANSACTION_DASHBOARD,
  ],
  [
    Route.SECURE_KELAB_NOBI,
    Route.SECURE_KELAB_NOBI_REGISTRATION + Route.INPUT,
    Route.SECURE_KELAB_NOBI_MAINTENANCE,
    Route.SECURE_KELAB_NOBI_ACTIVITY,
  ],
  [Route.SECURE_HAJJ_SERVICES, Route.SECURE_HAJJ_SERVICES],
  [
    Route.SECURE_KXTRANSFER,
    Route.SECURE_TRANSFER,
    Route.SECURE_KXTRANSFER,
    Route.SECURE_TRANSFER_EMANDATE_REG,
    Route.SECURE_TRANSFER_EMANDATE_MAINTENANCE,
    Route.SECURE_TTEAPP,
  ],
  [Route.SECURE_TAKAFUL, Route.SECURE_TAKAFUL],
  [
    Route.SECURE_NOMINATION_HIBAH_SERVICE,
    Route.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_CLAIM_APPLICATION_INPUT1,
    Route.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_STATUS_CHECKING,
    Route.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_CLAIM_APPLICATION_INPUT1,
    Route.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_STATUS_CHECKING,
  ],
  [
    Route.SECURE_TRUSTEE_ACCOUNT,
    Route.SECURE_ACC_OPEN_TRUSTEE,
    Route.SECURE_TRUSTEE_ADULT_CONVERSION_INPUT1,
  ],
];

/**
 * The landing page of the area that an address lies in. Where none is named, what a tap was refused leads back to its
 * page and the entries there. A page that was refused what it asks for as it opens would only ask again, so nobody is
 * led back to it.
 */
export function backLocationOf(refused: string, isTapped: boolean): string {
  const [landing] =
    PLACES.find(([, ...parts]) => parts.some((part) => refused.includes(part))) ?? [];
  if (isTapped) return landing ?? refused;
  if (refused === `${Route.SECURE_DASHBOARD}`) return Route.PUBLIC_LOGOUT;
  return landing && landing !== refused ? landing : Route.SECURE;
}
