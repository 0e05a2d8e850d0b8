import { HajjApplicantModel } from '../registration/registration.records';
import { TrusteeListInitModel, WardModel } from './trustee-registration.records';

/** The wards of a fresh list who were ticked before, in the order of their ticking. */
export const tickedAgain = (
  before: TrusteeListInitModel | undefined,
  list: TrusteeListInitModel,
): WardModel[] =>
  (before?.trusteeAccountList ?? []).flatMap(
    ({ accountNo }) => list.trusteeAccountList?.find((ward) => ward.accountNo === accountNo) ?? [],
  );

/** For the screens that both kinds of registration share. */
export const wardsAsApplicants = (registration?: TrusteeListInitModel): HajjApplicantModel[] =>
  (registration?.trusteeAccountList ?? []).map((ward) => ({
    name: ward.accountName,
    idNo: ward.icNo,
    accNo: ward.accountNo,
    kxRegNo: ward.regNo,
    kxOffice: ward.kxOffice,
    reasonFailed: ward.transactionStatus?.errorMsg,
  }));
