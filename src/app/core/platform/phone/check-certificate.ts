import { CapacitorHttp } from '@capacitor/core';
import { CertificateCheck } from '../types';

/**
 * The accepted certificates are part of the phone project's own settings (Android's network security
 * configuration, iOS's pinned domains): the system itself refuses a connection to any other.
 */
export const checkCertificate: CertificateCheck = async (server) => {
  const wait = { connectTimeout: 30_000, readTimeout: 30_000 };
  await CapacitorHttp.get({ url: server, disableRedirects: true, ...wait });
};
