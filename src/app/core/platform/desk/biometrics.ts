import { Biometrics } from '../types';

/** "kx.biometrics" in local storage: "face", "fingerprint", "not ready" or "none". */
export const biometrics: Biometrics = {
  async check() {
    const kind = localStorage.getItem('kx.biometrics') ?? 'none';
    if (kind === 'face' || kind === 'fingerprint') return kind;
    throw new Error(`Biometrics: ${kind}`);
  },

  async confirm() {
    await this.check();
    if (!window.confirm('Is it you?')) throw new Error('Biometrics: cancelled');
  },
};
