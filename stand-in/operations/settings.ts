/*
 * Keeps a depositor's phones in two separate places: deviceSecrets, which holds a secret per
 * device key, and boundDevices, the list that can be retrieved, counted and pruned. Activating and
 * deactivating touch the secrets, unbinding touches the list, and neither side updates the other
 * here. The first data fills the list of one depositor.
 */
import { type FirstData, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';
import { type World, daysAgo } from '../world.ts';

/** So many phones may get one depositor's messages. */
const mostDevices = 5;

export const firstData: FirstData = ({ depositors: { rosnah } }) => {
  rosnah.boundDevices = [
    {
      deviceUuid: 'rosnah-old-phone',
      name: 'Kenari',
      model: 'K3 Lite',
      createdOn: daysAgo(700),
      modifiedOn: daysAgo(210),
    },
    {
      deviceUuid: 'rosnah-tablet',
      name: 'Merbah',
      model: 'Tab 10 Plus (Second Generation)',
      createdOn: daysAgo(45),
      modifiedOn: '',
    },
  ];
};

interface DeviceKey {
  deviceKey: string;
  deviceSecret: string;
}

const secretsOfEverybody = ({ depositors }: World): Record<string, string>[] =>
  Object.values(depositors).map(({ deviceSecrets }) => deviceSecrets);

export default {
  /** A phone logs in one depositor only. */
  'POST /v1/transaction/device/activate': fullyLoggedIn<DeviceKey>((call) => {
    const { deviceKey, deviceSecret } = call.requestBody;
    const secret = call.decrypt(deviceSecret);
    if (deviceKey !== call.device.key)
      throw call.refusal(400, 'PHONE', 'This is another phone.', 'Ini adalah telefon lain.');
    // The key is removed from all depositors, the caller included, before it is set for the caller
    // alone. The other way round would delete the secret just stored.
    for (const secrets of secretsOfEverybody(call.world)) delete secrets[deviceKey];
    call.depositor.deviceSecrets[deviceKey] = secret;
  }),

  'POST /v1/transaction/device/deactivate': loggedIn<DeviceKey>((call) => {
    const { deviceKey, deviceSecret } = call.requestBody;
    const secret = call.decrypt(deviceSecret);
    // Key and secret must both match for an entry to go. A wrong secret deletes nothing and raises
    // no refusal.
    for (const secrets of secretsOfEverybody(call.world))
      if (secrets[deviceKey] === secret) delete secrets[deviceKey];
  }),

  'GET /v1/enquiry/device-binding/retrieve': loggedIn(({ depositor }) => depositor.boundDevices),

  'GET /v1/enquiry/device-binding/validate-max': loggedIn(({ depositor, refusal }) => {
    // Four bound devices pass with an empty reply, five are refused.
    if (depositor.boundDevices.length >= mostDevices)
      throw refusal(
        400,
        'DEVICES',
        'You have bound as many devices as you may. Unbind one to add another.',
        'Bilangan peranti anda telah mencapai had. Keluarkan satu untuk menambah peranti lain.',
      );
  }),

  'POST /v1/enquiry/device-binding/unbind': loggedIn<{ deviceUuid: string }>(
    ({ depositor, requestBody }) => {
      // An unknown deviceUuid leaves the list with the same entries.
      depositor.boundDevices = depositor.boundDevices.filter(
        ({ deviceUuid }) => deviceUuid !== requestBody.deviceUuid,
      );
    },
  ),
} satisfies Operations;
