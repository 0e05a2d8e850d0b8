/*
 * Turns row names into the labels and values that a claim's screens show. A table holds, for each
 * name, a label key and a function that reads the value, passing identity numbers and the e-mail
 * address through a mask. `rowsOf` picks from that table, while the particulars say which names
 * stand under which heading. Each later set of particulars spreads the one before it and replaces
 * a single heading, so a change to an earlier set reaches the later ones.
 */
import { showDate } from '@core/text/dates';
import { Row } from '@shared/flow/rows.component';
import { mask, maskEmail } from '@shared/text/format';
import { ClaimKind } from './claim-kinds';
import { NominationClaimApplicationModel as Claim } from './claim.records';

/** Every row that a screen may show: the name of its label, and its value. */
const ROWS = {
  depositorIc: ['DECEASED_MYKAD_NO', (claim) => mask(claim.depositorIc)],
  depositorName: ['NAME', (claim) => claim.depositorName],
  depositorAccount: ['KX_ACCOUNT_NUMBER_BOLD', (claim) => claim.depositorAccNo],
  dateOfDeath: ['DATE_OF_DEATH', (claim) => showDate(claim.depositorDateOfDeath)],
  deathCert: ['DEATH_CERT_NO', (claim) => claim.depositorDeathCertNo],
  name: ['NAME', (claim) => claim.nomineeName],
  ic: ['MYKAD_NO', (claim) => mask(claim.nomineeIc)],
  account: ['KX_ACCOUNT_NUMBER_BOLD', (claim) => claim.nomineeAccNo],
  relationship: ['RELATIONSHIP', (claim) => claim.relationshipDesc],
  email: ['EMAIL', (claim) => maskEmail(claim.nomineeEmail)],
  percentage: ['PERCENTAGE_ALLO', (claim) => claim.percentageAllocate],
  credited: ['CREDITED_ACCOUNT_NO', (claim) => claim.creditedAccNo],
} satisfies Record<string, [string, Row<Claim>['value']]>;

/**
 * `satisfies` keeps the table's own keys, so a misspelt row name does not compile.
 */
type RowName = keyof typeof ROWS;

/**
 * Rows keep the order of the names; the percentage is left out for a kind that has none.
 */
export const rowsOf = (kind: ClaimKind, ...names: readonly RowName[]): Row<Claim>[] =>
  names
    .filter((name) => name !== 'percentage' || kind.hasPercentage)
    .map((name) => ({ label: kind.key(ROWS[name][0]), value: ROWS[name][1], dash: true }));

/** The rows of a screen's particulars, under the names of their headings. */
export type Particulars = Readonly<Record<string, readonly RowName[]>>;

export const TO_CONFIRM: Particulars = {
  TITLE_DEPOSITOR_INFO: ['depositorIc', 'depositorName', 'dateOfDeath', 'deathCert'],
  TITLE_NOMINEE_INFO: ['name', 'ic', 'account', 'relationship', 'email', 'percentage'],
  TITLE_PAYMENT_METHOD: ['credited'],
};

/**
 * A replaced heading keeps its place, so the nominee still comes second; only the e-mail moves
 * before the relationship.
 */
export const AS_FILED: Particulars = {
  ...TO_CONFIRM,
  TITLE_NOMINEE_INFO: ['name', 'ic', 'account', 'email', 'relationship', 'percentage'],
};

export const WITH_STATUS: Particulars = {
  ...AS_FILED,
  TITLE_DEPOSITOR_INFO: [
    'depositorIc',
    'depositorName',
    'depositorAccount',
    'dateOfDeath',
    'deathCert',
  ],
};

export const BRANCH_ROWS: readonly Row<Claim>[] = [
  {
    label: 'SECURE.NOMINATION.PREFERRED_BRANCH_BOLD',
    // A missing half becomes empty text, so a claim without a branch gives " - " and not
    // "undefined - undefined".
    value: (claim) =>
      `${claim.preferredBranchStateDesc ?? ''} - ${claim.preferredBranchDesc ?? ''}`,
  },
];
