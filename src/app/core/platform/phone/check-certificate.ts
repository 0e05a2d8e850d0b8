import { CertificateCheck } from '../types';
import { request } from './http';

/**
 * How the systems say that they refuse a certificate: Android after the name of its exception, iOS in a sentence, which is
 * English because the project's language is. A server that can't be reached has other words.
 */
const REFUSED = /certificat|pin verification|SSL error/i;

/**
 * The accepted certificates are part of the phone project's own settings (Android's network security
 * configuration, iOS's pinned domains): the system itself refuses a connection to any other.
 */
export const checkCertificate: CertificateCheck = async (url) => {
  try {
    await request({ method: 'GET', url, disableRedirects: true }, 30_000);
    return true;
  } catch (error) {
    if (REFUSED.test(String(error))) return false;
    throw error;
  }
};
