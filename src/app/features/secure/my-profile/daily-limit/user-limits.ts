import { AuthContextModel } from '@core/tables/models';
import { amountOf } from '@shared/text/money';
import {
  TransactionLimitFormModel,
  TransactionLimitModel,
  TransactionLimitUpdateRequest,
  TransactionLimits,
  UserLimitModel,
} from '../my-profile.records';

/** The new limits after a choice for one type: in the order of their first picks, without one that was cleared. */
export function withChoice(
  userLimitList: readonly UserLimitModel[],
  { key: serviceType, debitingType, chosenOption }: TransactionLimitModel,
): UserLimitModel[] {
  const at = userLimitList.findIndex((limit) => limit.serviceType === serviceType);
  const chosen = chosenOption
    ? [{ serviceType, debitingType, maxLimit: Number(chosenOption.key) }]
    : [];
  if (at < 0) return [...userLimitList, ...chosen];
  return [...userLimitList.slice(0, at), ...chosen, ...userLimitList.slice(at + 1)];
}

/** The limits on offer without the one that holds: chosen, it would spend the day's only change on nothing. */
export const newLimits = ({ trxLimitSubOptions, selectedValue }: TransactionLimitModel) =>
  trxLimitSubOptions?.filter(({ key }) => Number(key) !== amountOf(selectedValue));

/** The new limits of before a step-up login, chosen in a fresh list of types as far as it still offers them. */
export function pickedAgain(
  userLimitList: readonly UserLimitModel[],
  types: readonly TransactionLimitModel[],
): UserLimitModel[] {
  return userLimitList.filter(({ serviceType, maxLimit }) => {
    const type = types.find(({ key }) => key === serviceType);
    const option = type?.trxLimitSubOptions?.find(({ key }) => Number(key) === maxLimit);
    if (type && option) type.chosenOption = option;
    return !!option;
  });
}

/** The form's record goes back with the new limits and without its list of types. */
export const updateRequest = (
  { trxTimestamp, result }: TransactionLimitFormModel,
  userLimitList: UserLimitModel[],
  authContext: AuthContextModel,
): TransactionLimitUpdateRequest => ({
  authContext,
  trxTimestamp,
  result: { ...result, userLimitList, transactionLimitList: [] },
});

export interface NamedLimit {
  label: string;
  maxLimit: number;
}

export const namedLimits = ({
  userLimitList = [],
  transactionLimitList,
}: TransactionLimits): NamedLimit[] =>
  userLimitList.flatMap(({ serviceType, maxLimit }) =>
    transactionLimitList
      .filter(({ key }) => key === serviceType)
      .map(({ label }) => ({ label, maxLimit })),
  );
