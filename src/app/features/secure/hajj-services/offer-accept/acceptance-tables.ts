/*
 * Turns the answer to an offer into rows for display. The tables are constants whose rows read
 * their values from an answer given later, so they hold no state and can be shared. `membersOf`
 * and `declarationsOf` work out what a plain row can't: a list of variable length, and a choice
 * that hangs on several members. Labels are text keys, not finished texts.
 */
import { showDateTime } from '@core/text/dates';
import { ApplicantTable } from '@shared/flow/applicants.component';
import { Row } from '@shared/flow/rows.component';
import { findOption } from '@shared/form/options';
import { amountText, emptyPlaceholder, mask } from '@shared/text/format';
import {
  HajjOfferAcceptDetailsModel as Answer,
  FamilyMemberModel,
  NextOfKinModel,
} from './offer-accept.records';

const key = (name: string): string => `SECURE.HAJJ_OFFER_ACCEPT.${name}`;

/**
 * The type parameter lets the same helper serve rows that read something other than the answer, as
 * in `MEMBERS`.
 */
const row = <R = Answer>(label: string, value: Row<R>['value']): Row<R> => ({
  label: key(label),
  value,
  dash: true,
});

/**
 * The union admits only members that hold amounts. 'MYR ' is put in front whether or not there is
 * an amount.
 */
const amountRow = (
  label: string,
  member: 'hajjCost' | 'subsAmt' | 'hajjFee' | 'currBal' | 'remnBal',
): Row<Answer> => row(label, (answer) => `MYR ${emptyPlaceholder(amountText(answer[member]))}`);

/**
 * The relation comes as a bare key, so its label is looked up in the answer's own list; an unknown
 * key gives undefined. Next of kin share the `relation` member and so use this too.
 */
const relationOf = ({ relation }: FamilyMemberModel, { relationList }: Answer) =>
  findOption(relation?.key, relationList)?.label;

export const isFullRecord = ({ status }: Answer): boolean => status === 'A' || status === 'T';

export const SUMMARY: readonly Row<Answer>[] = [
  row('TRANSACTION_DATE_TIME', ({ createdOn }) => showDateTime(createdOn)),
  row('OPTION', ({ statusDesc }) => statusDesc),
  {
    ...row('STATUS', (answer) => answer.hajjAcceptanceStsDesc),
    // Shown for an answer such as 'R', hidden for 'A' and 'T'.
    when: (answer) => !isFullRecord(answer),
  },
];

export const BALANCE: readonly Row<Answer>[] = [
  amountRow('HAJJ_COST', 'hajjCost'),
  amountRow('HAJJ_FINANCE_ASSIST', 'subsAmt'),
  amountRow('HAJJ_FEE', 'hajjFee'),
];

export const PAYMENT: readonly Row<Answer>[] = [
  {
    ...row('HAJJ_FINANCE_ASSIST', ({ acceptSubs }) => key(acceptSubs ? 'ACCEPT' : 'REJECT')),
    as: 'key',
    // The tag may be a number or a string, hence the conversion: 2 and '2' both hide the row,
    // while 1 or a missing tag shows it.
    when: ({ subsTag }) => String(subsTag) !== '2',
  },
  amountRow('HAJJ_FEE', 'hajjFee'),
  amountRow('CURRENT_BALANCE', 'currBal'),
  amountRow('REMAINING_BAL', 'remnBal'),
];

export const APPLICANT: ApplicantTable<Answer> = {
  headings: ['SECURE.HAJJ_SERVICES.APPLICANT_NAME', 'SECURE.HAJJ_SERVICES.APPLICANT_DETAILS'],
  name: ({ applicantName }) => applicantName,
  rows: [
    row('MYKAD_NO', ({ applicantIC }) => mask(applicantIC)),
    row('KX_ACCOUNT_NO', ({ applicantKxAcc }) => applicantKxAcc),
    row('RELATION_PILGRIM', () => '-'),
  ],
};

/** The members of all families, one after the other. */
export const membersOf = (answer: Answer): { name?: string; relation?: string }[] =>
  (answer.families ?? [])
    .flatMap(({ applicants }) => applicants ?? [])
    .map((member) => ({ name: member.name, relation: relationOf(member, answer) }));

/**
 * These rows get one member and not the whole answer, so `membersOf` must have resolved the
 * relation to its label beforehand.
 */
export const MEMBERS: ApplicantTable<ReturnType<typeof membersOf>[number]> = {
  headings: ['SECURE.HAJJ_SERVICES.MEMBERS_NAME', 'SECURE.HAJJ_SERVICES.MEMBERS_DETAILS'],
  name: ({ name }) => name,
  rows: [row('RELATION_PILGRIM', ({ relation }) => relation)],
};

export const FLIGHT: readonly Row<Answer>[] = [
  row('FLIGHT_FROM', (answer) => findOption(answer.flightFrom?.key, answer.flightFromList)?.label),
  row('DESTINATION_TO', ({ destination }) => destination?.label),
];

function kinRows(member: 'kin1' | 'kin2'): Row<Answer>[] {
  // Adapts a function of one next of kin to a row of the answer. The empty object stands in for a
  // missing person, so the rows remain and their values are undefined. The answer goes along for
  // `relationOf`, which needs the relation list.
  const kinRow = (
    label: string,
    value: (kin: NextOfKinModel, answer: Answer) => ReturnType<Row<Answer>['value']>,
  ) => row(label, (answer) => value(answer[member] ?? {}, answer));
  // The first address line keeps its place even when empty; the others drop out when blank: 'A',
  // '', 'C' gives ['A', 'C'].
  return [
    kinRow('NAME', ({ name }) => name),
    kinRow('ADDRESS', ({ addr1, addr2, addr3 }) => [addr1, ...[addr2, addr3].filter(Boolean)]),
    kinRow('POSTCODE', ({ postcode }) => postcode),
    kinRow('STATE', ({ state }) => state?.label),
    kinRow('HANDPHONE_NO', ({ mobilePhoneNo }) => mask(mobilePhoneNo, 4)),
    kinRow('HOUSE_PHONE', ({ housePhoneNo }) => housePhoneNo),
    kinRow('OFFICE_PHONE', ({ officePhoneNo }) => officePhoneNo),
    kinRow('RELATIONSHIP_WITH_PILGRIM', relationOf),
  ];
}

export const NEXT_OF_KIN = [
  { heading: key('KIN1'), rows: kinRows('kin1') },
  { heading: key('KIN2'), rows: kinRows('kin2') },
];

const PERSON: readonly Row<Answer>[] = [
  row('NAME', ({ auxiliary }) => auxiliary?.name),
  row('GENDER', ({ auxiliary }) => auxiliary?.gender?.label),
  row('AGE', ({ auxiliary }) => auxiliary?.age),
];

/**
 * Object keys keep the order in which they are written, so the order of the conditions is the
 * order on the screen.
 */
const keysWhere = (conditions: Record<string, unknown>): string[] =>
  Object.keys(conditions)
    .filter((name) => conditions[name])
    .map(key);

/** With whom the pilgrim goes, and what he ticked about it. Nothing where he was not asked. */
export function declarationsOf({ auxiliaryCode, noAux, mahramChk, auxiliary }: Answer) {
  // A missing code and an empty one both mean not asked. 'N' does not: the result is then an
  // object with no headings.
  if (!auxiliaryCode && !mahramChk) return undefined;
  const needsMahram = mahramChk === 'Y';
  // Needs an `auxiliary` object with neither account number nor name: {} counts as empty, a
  // missing object does not.
  const isMahramEmpty = needsMahram && !!auxiliary && !auxiliary.accNo && !auxiliary.name;
  // The person shows if either question calls for it. With `auxiliaryCode` 'Y', `mahramChk` 'Y'
  // and an empty `auxiliary`, the first half still gives `PERSON`, next to the tick
  // MAHRAM_DISCLAIMER_B.
  return {
    headings: keysWhere({ AUXILIARY_PILGRIM: auxiliaryCode === 'Y', MAHRAM: needsMahram }),
    rows: (auxiliaryCode && !noAux) || (mahramChk && !isMahramEmpty) ? PERSON : [],
    ticks: keysWhere({
      NO_AUXILIARY: auxiliaryCode && noAux,
      MAHRAM_DISCLAIMER_A: needsMahram && !isMahramEmpty,
      MAHRAM_DISCLAIMER_B: isMahramEmpty,
    }),
  };
}
