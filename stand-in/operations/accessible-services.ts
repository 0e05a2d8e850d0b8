/*
 * Keeps an open or closed flag per service for each depositor, and answers from it whether a
 * service may be entered and which ones are open. A depositor can close services here but not open
 * them again. The handlers read `access` and `accessChangedOn` with no fallback, so `firstData`
 * has to run before them. A closing checks the day, writes the flags and then stores the day,
 * which blocks another closing until `dayOf` gives a different one.
 */
import { accessList, readAccessList, services } from '../access.ts';
import { dayOf } from '../ledger.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';

declare module '../world.ts' {
  interface Depositor {
    /** Which services the depositor has left open, by service code. */
    access: Record<string, boolean>;
    /** The day ("2026-05-31") on which he last closed some; he may do so once a day. */
    accessChangedOn: string | null;
  }
}

export const firstData: FirstData = (_, everybody) => {
  for (const depositor of everybody) {
    // The keys come from `services`, so `bulletList` can look up a name for each of them.
    depositor.access = Object.fromEntries(Object.keys(services).map((service) => [service, true]));
    depositor.accessChangedOn = null;
  }
};

const today = (): string => dayOf(Date.now());

/**
 * Entry 1 of a service is its English name and entry 2 its Malay one. With no match the list is an
 * empty `ul`.
 */
const bulletList = ({ depositor, language }: DepositorCall, isOpen: boolean): string => {
  const names = Object.entries(depositor.access)
    .filter(([, open]) => open === isOpen)
    .map(([service]) => services[service][language === 'en' ? 1 : 2]);
  return `<ul>${names.map((name) => `<li>${name}</li>`).join('')}</ul>`;
};

/**
 * Returns nothing when the change is allowed, so it serves both as a whole handler and as the
 * guard of a closing.
 */
function checkDailyLimit({ depositor, refusal }: Pick<DepositorCall, 'depositor' | 'refusal'>) {
  if (depositor.accessChangedOn === today())
    throw refusal(
      400,
      'DAILY_LIMIT',
      'You have changed your access today. Please try again tomorrow.',
      'Anda telah mengemas kini akses hari ini. Sila cuba lagi esok.',
    );
}

export default {
  /** Asked before a service is entered: success means that the depositor has left it open. */
  'POST /v1/enquiry/accessibleFunctions/validate': loggedIn<{ serviceId: string }>(
    ({ requestBody, depositor, refusal }) => {
      // A missing entry is undefined and so counts as closed.
      if (!depositor.access[requestBody.serviceId])
        throw refusal(
          400,
          'ACCESS',
          'Your access to this service is restricted.',
          'Akses anda kepada perkhidmatan ini disekat.',
        );
    },
  ),

  'POST /v1/enquiry/accessibleFunctions/accessible-services-list': fullyLoggedIn((call) => ({
    accessibleFunctions: accessList(call.depositor),
    accessibleServiceList: bulletList(call, true),
    notAccessibleServiceList: bulletList(call, false),
    isUpdateAvailable: call.depositor.accessChangedOn !== today(),
  })),

  'POST /v1/enquiry/accessibleFunctions/check-daily-update-limit': fullyLoggedIn(checkDailyLimit),

  /** Closes services. Only the contact centre opens one again. */
  'POST /v1/enquiry/accessibleFunctions/accessible-services-disable': fullyLoggedIn<{
    accessibleFunctions: string;
  }>((call) => {
    checkDailyLimit(call);
    const { depositor, requestBody, refusal } = call;
    for (const { serviceId, enableFlag } of readAccessList(requestBody.accessibleFunctions)) {
      // The list may repeat services that stay open: true for an open one changes nothing, true
      // for a closed one is refused.
      if (enableFlag && !depositor.access[serviceId])
        throw refusal(400, 'ACCESS', 'A service can not be opened here.');
      depositor.access[serviceId] = enableFlag;
    }
    // Set after the loop, so a refused list doesn't use up the day's change.
    depositor.accessChangedOn = today();
    return { accessibleFunctions: accessList(depositor) };
  }),
} satisfies Operations;
