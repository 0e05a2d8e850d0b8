/*
 * Answers the launch call: it checks and stores the phone's hash key, then reports whether the
 * phone's secret and binding are known for some depositor, together with the session and password
 * limits.
 */
import { type Operations, anyone } from '../operation.ts';

interface Init {
  hashKey: string;
  pushNotificationToken?: string;
  deviceBinded: boolean;
  deviceKey: string;
  deviceSecret?: string;
}

export default {
  /** The first call of every launch: hands over the key that signs all later ones. */
  'POST /v1/public/init': anyone<Init>(
    ({ requestHeader, requestBody, device, world, decrypt, refusal }) => {
      const { deviceKey, deviceSecret } = requestBody;
      const hashKey = decrypt(requestBody.hashKey);
      // Both tests come before the device is written to, so a refused call leaves its id and hash
      // key as they were.
      if (!/^[\da-f-]{36}$/.test(hashKey) || deviceKey !== device.key)
        throw refusal(400, 'INIT', 'The hash key or the phone is not the right one.');
      Object.assign(device, { id: requestHeader.deviceId, hashKey });

      const depositors = Object.values(world.depositors);
      // A phone that sends no secret counts as valid; one that sends a secret must match it under
      // its own key.
      const secret = deviceSecret && decrypt(deviceSecret);
      return {
        isValidDevice:
          !secret || depositors.some(({ deviceSecrets }) => deviceSecrets[deviceKey] === secret),
        isDeviceBinded: depositors.some(({ boundDevices }) =>
          boundDevices.some(({ deviceUuid }) => deviceUuid === deviceKey),
        ),
        sessionTimeout: { postlogin: 300 },
        passwordLength: { minLength: 8, maxLength: 12 },
      };
    },
  ),
} satisfies Operations;
