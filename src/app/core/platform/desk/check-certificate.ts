import { CertificateCheck } from '../types';

/** A page can't see certificates: here the browser's own judgement counts. */
export const checkCertificate: CertificateCheck = async (server) => {
  await fetch(server, { cache: 'no-store', mode: 'no-cors', signal: AbortSignal.timeout(60_000) });
};
