export { biometrics } from './biometrics';
export { browser } from './browser';
export { checkCertificate } from './check-certificate';
export { device } from './device';
export { http } from './http';
export { keyStore } from './key-store';
export { push } from './push';
export { shell } from './shell';
