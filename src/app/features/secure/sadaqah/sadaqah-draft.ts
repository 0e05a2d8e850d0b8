import { ValidationTokens } from '@core/tables/models';
import { SadaqahModel } from './sadaqah.records';

/** A donation, from its first entry to its confirmation. */
export class SadaqahDraft {
  readonly entries: Partial<SadaqahModel> = {};
  /** The donation as it was validated, and what the server has given along for its submit. */
  sadaqahModel?: SadaqahModel;
  sadaqahInputRes?: ValidationTokens;
}
