/*
 * Describes the table of an account's plans as data. Each entry of COLUMNS pairs the keys of a
 * heading with a function that reads the cell from a plan; the screen runs titleOf over the same
 * array for the headings, so heading and cell match by position alone. The translation comes in as
 * an argument, which leaves these functions without state. statusInfoOf goes the other way, from a
 * row to the request for its receipt.
 */
import { TakafulStatusCode } from '@core/tables/codes';
import { showDate } from '@core/text/dates';
import { Outcome } from '@shared/flow/outcome';
import { Translate } from '@shared/flow/rows.component';
import { TakafulAccount, TakafulRecordItemModel, TakafulStatusInfoModel } from '../takaful.records';

interface Column {
  /** Keys in SECURE.TAKAFUL. */
  titles: readonly string[];
  value: (plan: TakafulRecordItemModel, text: Translate) => string | undefined;
  /**
   * The screen makes a button of such a cell only if its value isn't empty, so a plan without
   * either number offers no receipt.
   */
  opensReceipt?: boolean;
  /** What the user came for: it stands out in this colour. */
  tone?: (plan: TakafulRecordItemModel) => Outcome | undefined;
}

/**
 * A code without an entry gives undefined, which is why both readers use ?. for the text and the
 * tone.
 */
const STATUSES: Readonly<Record<string, { text: string; tone: Outcome } | undefined>> = {
  [TakafulStatusCode.SUBMITTED]: { text: 'SECURE.TAKAFUL.STATUS_1', tone: 'processing' },
  [TakafulStatusCode.REGISTERED]: { text: 'SECURE.TAKAFUL.STATUS_2', tone: 'success' },
  [TakafulStatusCode.RENEWED]: { text: 'SECURE.TAKAFUL.STATUS_3', tone: 'success' },
  [TakafulStatusCode.TERMINATED]: { text: 'SECURE.TAKAFUL.STATUS_4', tone: 'unknown' },
  [TakafulStatusCode.UNSUCCESSFUL_REGISTRATION]: {
    text: 'SECURE.TAKAFUL.STATUS_5',
    tone: 'failed',
  },
  [TakafulStatusCode.UNSUCCESSFUL_RENEWAL]: { text: 'SECURE.TAKAFUL.STATUS_6', tone: 'failed' },
};

/**
 * Missing parts take their joint with them: ['A', undefined] gives 'A', not 'A / ', and two
 * missing parts give ''.
 */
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
    // A branch that contains KX_STATE_OFFICE is replaced by the state and the translated words,
    // joined by ' - '; any other is shown as it came.
    value: ({ branch, state }, text) =>
      branch?.includes('KX_STATE_OFFICE')
        ? joined([state, text('SECURE.TAKAFUL.KX_STATE_OFFICE')], ' - ')
        : branch,
  },
  { titles: ['INTRODUCER_NUMBER_KT'], value: ({ refCode }) => refCode },
  {
    titles: ['STATUS'],
    value: ({ status = '' }, text) => text(STATUSES[status]?.text),
    tone: ({ status = '' }) => STATUSES[status]?.tone,
  },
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
