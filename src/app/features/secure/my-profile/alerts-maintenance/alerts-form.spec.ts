/*
 * Runs the alerts form through the user's own steps and compares the whole model and the pair's
 * visibility with what is expected. A short string of words stands for a state: `alerts` turns it
 * into a model, `TAPS` replays the choices named in the second column, and the same helper builds
 * the expected model. The first table covers taps on alerts and on "Failed", the second covers
 * Clear.
 */
import { AlertRow, UserAlertModel } from '../my-profile.records';
import { AlertsForm } from './alerts-form';

/** Two alerts about transactions and one about the login. `on` names those that are on, and the ticked outcomes. */
function alerts(on: string): UserAlertModel {
  // `on.includes` looks for a substring, so no id or outcome name may be part of another one.
  const row = (serviceId: string, isTransaction: boolean): AlertRow => ({
    serviceId,
    label: serviceId,
    isTransaction,
    isEnabled: on.includes(serviceId),
  });
  // The login stands between the two transactions, so position alone can't sort the rows into
  // their groups.
  return {
    isSuccessChecked: on.includes('successful'),
    isFailChecked: on.includes('failed'),
    userAlertDetailBO: [row('transfer', true), row('login', false), row('payment', true)],
  };
}

/** As the fields do: they write the choice, then tell the form. */
const TAPS: Record<string, (form: AlertsForm) => void> = {
  transfer: (form) => {
    const [row] = form.transactions;
    // The flag is flipped first because `setAlertMe` reads the new state of the row.
    row.isEnabled = !row.isEnabled;
    form.setAlertMe(row);
  },
  login: (form) => {
    const [row] = form.others;
    row.isEnabled = !row.isEnabled;
    form.toggleAlertMe(row);
  },
  failed: (form) => {
    form.userAlertModel.isFailChecked = !form.userAlertModel.isFailChecked;
    form.toggleTransactionAlert();
  },
};

describe('The alerts form', () => {
  it.each([
    // before, taps, after, the pair shows
    ['', 'transfer', 'transfer successful failed', true],
    ['payment failed', 'transfer', 'transfer payment failed', true],
    ['transfer successful', 'transfer', '', false],
    ['transfer successful', 'transfer transfer', 'transfer successful', true],
    ['login', 'transfer transfer', 'login', true],
    ['transfer login successful', 'transfer', 'login successful', true],
    ['transfer successful failed', 'failed', 'transfer successful', true],
    ['transfer payment login failed', 'failed', '', false],
    ['', 'login', 'login', false],
    ['login', 'failed failed', 'login', false],
  ])('with "%s", taps on %s leave "%s"', (before, taps, after, showsPair) => {
    const form = new AlertsForm(alerts(before));
    for (const tap of taps.split(' ')) TAPS[tap](form);
    // For "login" with two taps on transfer, the first tap remembers the unticked pair and ticks
    // both; the second brings the unticked pair back, while the login keeps the pair showing.
    expect(form.userAlertModel).toStrictEqual(alerts(after));
    expect(form.showAlertCheckboxes).toBe(showsPair);
  });

  it.each([
    // edited, loaded, the pair shows
    ['transfer failed', '', true],
    ['', 'login', true],
    ['login', '', false],
  ])('with "%s", Clear restores "%s"', (edited, loaded, showsPair) => {
    // The pair's visibility outlives Clear: it shows if it showed before or if any loaded alert is
    // on, even the login alone.
    const form = new AlertsForm(alerts(edited)).restored(alerts(loaded));
    expect(form.userAlertModel).toEqual(alerts(loaded));
    expect(form.showAlertCheckboxes).toBe(showsPair);
  });
});
