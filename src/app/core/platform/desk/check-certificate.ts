import { CertificateCheck } from '../types';

/**
 * A page can't see certificates: here the browser's own judgement counts, which doesn't say why it refuses. "kx.certificate"
 * in local storage: "refused" plays a server that the app doesn't trust.
 */
export const checkCertificate: CertificateCheck = async (server) => {
  await fetch(server, { cache: 'no-store', mode: 'no-cors', signal: AbortSignal.timeout(60_000) });
  return localStorage.getItem('kx.certificate') !== 'refused';
};
