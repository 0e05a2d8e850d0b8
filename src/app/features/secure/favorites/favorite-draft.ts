import { TacDetails } from '@shared/flow/otp.service';
import { AddFavoriteModel, AddFavoriteReply } from './favorites.records';

/** A new favourite, from its first entry to its confirmation. */
export class FavoriteDraft {
  readonly entries: AddFavoriteModel = {};
  addFavoriteModel?: AddFavoriteReply;
  otpInfo: TacDetails = {};
}
