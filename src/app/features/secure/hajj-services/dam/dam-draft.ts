import { Answers } from '@shared/flow/answers';
import { DamEntries } from './dam-form';
import { DamModel } from './dam.records';

/** A payment of dam, from its first entry to its confirmation. */
export class DamDraft {
  readonly entries: DamEntries = {};
  /** Each payment, with its price, has an akad of its own. */
  readonly consents = new Answers(() => ({ checkAkad: false }), this.entries);
  /** The payment as the server has priced it. */
  damModel?: DamModel;
}
