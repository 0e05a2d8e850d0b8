/*
 * Puts most abilities behind dynamic imports, so that their modules load apart from this one.
 * `browser` is exported directly: its `follow` returns a page at once, which an import would
 * delay.
 */
import { CertificateCheck } from '../types';
import { onDemand } from './on-demand';

export { browser } from './browser';

export const biometrics = onDemand(async () => (await import('./biometrics')).biometrics);
export const device = onDemand(async () => (await import('./device')).device);
export const http = onDemand(async () => (await import('./http')).http);
export const keyStore = onDemand(async () => (await import('./key-store')).keyStore);
export const push = onDemand(async () => (await import('./push')).push);
export const shell = onDemand(async () => (await import('./shell')).shell);

/**
 * This ability is a plain function, not an object with methods, so it does its own import.
 */
export const checkCertificate: CertificateCheck = async (...what) =>
  (await import('./check-certificate')).checkCertificate(...what);
