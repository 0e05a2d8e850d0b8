import { AuthContextModel, ValidationTokens } from '@core/tables/models';

export interface AddFavoriteModel {
  holderAccNo?: string | null;
  accNickName?: string | null;
  /** Key of the transaction type. */
  favType?: string;
}

/** A favourite as the server has validated it. */
export interface ValidatedFavorite extends AddFavoriteModel {
  favTypeDesc?: string;
  holderName?: string;
}

/** The validation's reply. It is sent back whole, with the TAC. */
export interface AddFavoriteReply extends ValidationTokens {
  result: ValidatedFavorite;
  authContext?: AuthContextModel;
}
