import { Row } from '@shared/flow/rows.component';
import { ValidatedFavorite } from './favorites.records';

export const FAVORITE_ROWS: readonly Row<ValidatedFavorite>[] = [
  { label: 'SECURE.FAVORITES.TRANSACTION_TYPE', value: ({ favTypeDesc }) => favTypeDesc },
  { label: 'SECURE.FAVORITES.BENE_ACCOUNT_NUMBER', value: ({ holderAccNo }) => holderAccNo },
  { label: 'SECURE.FAVORITES.BENE_NAME', value: ({ holderName }) => holderName },
  { label: 'SECURE.FAVORITES.NICKNAME', value: ({ accNickName }) => accNickName },
];
