/*
 * Shows a depositor his alert settings and changes them in two steps. The POST checks the new
 * settings and passes them to `validated`; the PUT stores what `confirmed` gives back.
 */
import { type FirstData, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';
import { type Submit, confirmed, validated } from '../tac.ts';

interface AlertRow {
  serviceId: string;
  label: string;
  isTransaction: boolean;
  isEnabled: boolean;
  minLimit?: string;
  minLimitList?: string[];
}

interface Alerts {
  isEmailChecked: boolean;
  isSuccessChecked: boolean;
  isFailChecked: boolean;
  userAlertDetailBO: AlertRow[];
}

declare module '../world.ts' {
  interface Depositor {
    alerts: Alerts;
  }
}

/**
 * Limits are texts, and a row's `minLimit` has to equal one of them exactly.
 */
const minLimitList = ['0', '100', '500', '1000', '5000'];

/**
 * Makes a row that is no transaction; `firstData` overrides that for "FT" and adds the list of
 * limits.
 */
const row = (serviceId: string, isEnabled = false): AlertRow => ({
  serviceId,
  label: `SECURE.MY_PROFILE.ALERTS.${serviceId}`,
  isTransaction: false,
  isEnabled,
});

export const firstData: FirstData = (_, everybody) => {
  for (const depositor of everybody)
    depositor.alerts = {
      isEmailChecked: true,
      isSuccessChecked: false,
      isFailChecked: false,
      userAlertDetailBO: [
        { ...row('FT'), isTransaction: true, minLimitList },
        row('CHG_PWD', true),
        row('LOGIN'),
        row('FPX'),
        row('EMANDATE'),
      ],
    };
};

/**
 * A transaction row that is on needs a listed limit: "100" passes, "250" doesn't. Any other row,
 * also a transaction row that is off, must carry no limit.
 */
const hasItsAmount = ({ isTransaction, isEnabled, minLimit }: AlertRow): boolean =>
  isTransaction && isEnabled ? minLimitList.includes(minLimit ?? '') : minLimit === undefined;

export default {
  'GET /v1/transaction/useralert': loggedIn(({ depositor }) => ({
    ...depositor.alerts,
    email: depositor.email,
  })),

  'POST /v1/transaction/useralert': fullyLoggedIn<Alerts>((call) => {
    const alerts = call.requestBody;
    if (!alerts.isEmailChecked || !alerts.userAlertDetailBO.every(hasItsAmount))
      throw call.refusal(400, 'ALERTS', 'These alerts are not valid.', 'Makluman ini tidak sah.');
    return validated(call, 'USER_ALERT', alerts);
  }),

  'PUT /v1/transaction/useralert': fullyLoggedIn<Submit<Alerts>>((call) => {
    // Replaces the settings as a whole. If `confirmed` throws, the old ones stay.
    call.depositor.alerts = confirmed(call);
  }),
} satisfies Operations;
