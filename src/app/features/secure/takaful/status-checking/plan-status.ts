import { TakafulStatusCode } from '@core/tables/codes';
import { showDate } from '@core/text/dates';
import { Translate } from '@shared/flow/rows.component';
import { TakafulAccount, TakafulRecordItemModel, TakafulStatusInfoModel } from '../takaful.records';

interface Column {
  /** Keys in SECURE.TAKAFUL. */
  titles: readonly string[];
  value: (plan: TakafulRecordItemModel, text: Translate) => string | undefined;
  opensReceipt?: boolean;
}

const STATUSES: Readonly<Record<string, string | undefined>> = {
  [TakafulStatusCode.SUBMITTED]: 'SECURE.TAKAFUL.STATUS_1',
  [TakafulStatusCode.REGISTERED]: 'SECURE.TAKAFUL.STATUS_2',
  [TakafulStatusCode.RENEWED]: 'SECURE.TAKAFUL.STATUS_3',
  [TakafulStatusCode.TERMINATED]: 'SECURE.TAKAFUL.STATUS_4',
  [TakafulStatusCode.UNSUCCESSFUL_REGISTRATION]: 'SECURE.TAKAFUL.STATUS_5',
  [TakafulStatusCode.UNSUCCESSFUL_RENEWAL]: 'SECURE.TAKAFUL.STATUS_6',
};

const joined = (texts: readonly (string | undefined)[], joint = ' / '): string =>
  texts.filter((text) => !!text).join(joint);

export const COLUMNS: readonly Column[] = [
  {
    titles: ['TAKAFUL_TYPE', 'TAKAFUL_PROVIDER'],
    value: ({ takafulType, takafulProvider }) => joined([takafulType, takafulProvider]),
  },
  {
    titles: ['KX_REFERENCE_NUMBER', 'CERTIFICATE_NUMBER'],
    value: ({ refNo, policyNo }) => joined([refNo, policyNo]),
    opensReceipt: true,
  },
  {
    titles: ['KX_OFFICE'],
    value: ({ branch, state }, text) =>
      branch?.includes('KX_STATE_OFFICE')
        ? joined([state, text('SECURE.TAKAFUL.KX_STATE_OFFICE')], ' - ')
        : branch,
  },
  { titles: ['INTRODUCER_NUMBER_KT'], value: ({ refCode }) => refCode },
  { titles: ['STATUS'], value: ({ status }, text) => status && text(STATUSES[status]) },
  { titles: ['EFFECTIVE_DATE'], value: ({ effDate }) => showDate(effDate) },
];

export const titleOf = ({ titles }: Column, text: Translate): string =>
  joined(titles.map((title) => text(`SECURE.TAKAFUL.${title}`)));

/** Asks for a plan's receipt. */
export const statusInfoOf = (
  { accNo, refNo, takafulProvider, takafulType }: TakafulRecordItemModel,
  account: TakafulAccount | undefined,
): TakafulStatusInfoModel => ({
  accNo,
  refNo,
  takafulProviderModel: { takafulProvider },
  takafulTypeModel: { takafulType },
  account,
});
