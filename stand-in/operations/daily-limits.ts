/*
 * Shows and changes the daily transaction limits of a depositor. The form and the update both take
 * their choices from `limitsOnOffer`, so a limit that the form lists is also one that the update
 * accepts. An update goes through the checks on its content, on the day and on the TAC before the
 * first limit is written, so a refusal leaves the old limits whole.
 */
import { isToday, limitedTypes } from '../daily-limits.ts';
import { type FirstData, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';
import { type AuthContext, activeTokens, checkTac } from '../tac.ts';

declare module '../world.ts' {
  interface Depositor {
    /** Ringgit, by service code. */
    dailyLimits: Record<string, number>;
    /**
     * ISO time of the last accepted update, or null before the first one.
     */
    limitsChangedAt: string | null;
  }
}

export const firstData: FirstData = (_, everybody) => {
  for (const depositor of everybody) {
    depositor.dailyLimits = { 's-sm-o-fn': 100_000, 's-sm-t-fn': 5000 };
    depositor.limitsChangedAt = null;
  }
};

/**
 * The steps up to the highest limit of the service: a highest of 5000 offers 0, 300, 1000 and
 * 5000. For an unknown service the comparison is with undefined, which is false for each step, so
 * nothing is on offer.
 */
const limitsOnOffer = (type: string): number[] =>
  [0, 300, 1000, 5000, 10_000, 20_000, 50_000, 100_000].filter(
    (limit) => limit <= limitedTypes[type]?.[0],
  );

interface Update {
  authContext: AuthContext;
  trxTimestamp?: string;
  result: { userLimitList: { serviceType: string; maxLimit: number }[] };
}

export default {
  'GET /v1/transaction/user-trx-limit/form': loggedIn(({ depositor, text }) => ({
    result: {
      transactionLimitList: Object.entries(limitedTypes).map(([key, [highest, ...names]]) => ({
        key,
        label: text(...names),
        debitingType: 'KX',
        dailyMaxLimit: highest,
        selectedValue: depositor.dailyLimits[key],
        trxLimitSubOptions: limitsOnOffer(key).map((limit) => ({
          key: String(limit),
          label: limit.toLocaleString('en'),
        })),
      })),
    },
    trxTimestamp: new Date().toISOString(),
    activeTokenList: activeTokens('TRX_LIMIT'),
  })),

  'PUT /v1/transaction/user-trx-limit/update': fullyLoggedIn<Update>((call) => {
    const { depositor, refusal } = call;
    const { authContext, trxTimestamp, result } = call.requestBody;
    const limits = result.userLimitList;
    const areOnOffer = limits.every((one) => limitsOnOffer(one.serviceType).includes(one.maxLimit));
    // `every` is true for an empty list, so the length needs its own test.
    if (!trxTimestamp || !limits.length || !areOnOffer)
      throw refusal(400, 'LIMITS', 'These limits are not valid.', 'Had ini tidak sah.');
    if (isToday(depositor.limitsChangedAt))
      throw refusal(
        400,
        'ONCE_A_DAY',
        'You can only update the daily limits once per day.',
        'Had harian hanya boleh dikemas kini sekali sehari.',
      );
    checkTac(call, authContext);
    // If a service is listed twice, the later entry wins.
    for (const { serviceType, maxLimit } of limits) depositor.dailyLimits[serviceType] = maxLimit;
    depositor.limitsChangedAt = new Date().toISOString();
  }),
} satisfies Operations;
