/*
 * Holds the records of the nominee calls and the rule that splits a reply into nominees with their
 * own share and those who have one together.
 */
import { TransactionStatusModel } from '@core/tables/models';

export interface NomineeAccount {
  accRelId: string;
  accTypeDesc?: string;
  accHolderName?: string;
  accNumber?: string;
}

export interface NomineeFormModel {
  accounts: NomineeAccount[];
}

export interface Nominee {
  name?: string;
  idNo?: string;
  relationShip?: string;
  percentage?: string | number | null;
  category?: string;
  categoryDesc?: string;
}

export interface NomineeListModel {
  status?: TransactionStatusModel;
  nomineeType?: string;
  nomineeTypeDesc?: string;
  nomineeList?: Nominee[] | null;
}

export interface NomineeGroups {
  /** Those with a share of their own. */
  group1: readonly Nominee[];
  /** Those who are shown together, with one share. */
  group2: readonly Nominee[];
  /** That share, with two decimals. */
  group2Total: string;
}

const GROUPED_TYPE = '2';
const FIRST_CATEGORY = '01';

export function groupNominees({ nomineeType, nomineeList }: NomineeListModel): NomineeGroups {
  const all = nomineeList ?? [];
  // The category counts only within the grouped type: there '01' stands alone, and another
  // category or none goes to the second group.
  const standsAlone = ({ category }: Nominee) =>
    nomineeType !== GROUPED_TYPE || category === FIRST_CATEGORY;
  const group2 = all.filter((nominee) => !standsAlone(nominee));
  // parseFloat gives NaN for the texts '', 'null' and 'undefined', and the fallback counts them as
  // 0. Shares of '12.5' and null thus give '12.50'; rounding happens once, on the sum.
  const total = group2.reduce((sum, { percentage }) => sum + (parseFloat(`${percentage}`) || 0), 0);
  return { group1: all.filter(standsAlone), group2, group2Total: total.toFixed(2) };
}
