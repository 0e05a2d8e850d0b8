import { FpxArAdRequest } from '../fpx/fpx.records';

/** The fields of the network's form, in the order in which it wants them. */
const FIELDS = [
  'fpx_msgType',
  'fpx_msgToken',
  'fpx_sellerExId',
  'fpx_sellerExOrderNo',
  'fpx_sellerTxnTime',
  'fpx_sellerOrderNo',
  'fpx_sellerId',
  'fpx_sellerBankCode',
  'fpx_txnCurrency',
  'fpx_txnAmount',
  'fpx_buyerEmail',
  'fpx_buyerName',
  'fpx_buyerBankId',
  'fpx_buyerBankBranch',
  'fpx_buyerAccNo',
  'fpx_buyerId',
  'fpx_makerName',
  'fpx_buyerIban',
  'fpx_productDesc',
  'fpx_version',
  'fpx_eaccountNum',
  'fpx_ebuyerID',
  'fpx_checkSum',
] as const;

type FieldName = (typeof FIELDS)[number];
export type FormField = readonly [name: FieldName, value: string];

/** How the form of one kind of message differs from the server's record. */
export interface Layout {
  empty: readonly FieldName[];
  leftOut: readonly FieldName[];
}

const NEVER_FILLED = ['fpx_buyerBankBranch', 'fpx_buyerAccNo', 'fpx_makerName'] as const;
const OF_PAYMENTS_ONLY = ['fpx_eaccountNum', 'fpx_ebuyerID'] as const;

export const PAYMENT: Layout = {
  empty: [...NEVER_FILLED, ...OF_PAYMENTS_ONLY, 'fpx_buyerId', 'fpx_buyerIban'],
  leftOut: [],
};
export const MANDATE: Layout = {
  empty: [...NEVER_FILLED, 'fpx_buyerName'],
  leftOut: OF_PAYMENTS_ONLY,
};

/** What is posted. The server has signed these values, so none is changed. */
export const formFields = ({ empty, leftOut }: Layout, message: FpxArAdRequest): FormField[] =>
  FIELDS.filter((name) => !leftOut.includes(name)).map((name) => [
    name,
    empty.includes(name) ? '' : String(message[name] ?? ''),
  ]);

/** Plain ASCII that can't end an attribute, whichever encoding the browser takes the page to have. */
const escaped = (text: string): string =>
  text.replace(/["&'<>]|[^ -~]/gu, (character) => `&#${character.codePointAt(0)};`);

/** An address that holds a whole page, which posts the form as soon as it is loaded. */
export function postingPage(
  formId: string,
  receiver: string,
  fields: readonly FormField[],
): string {
  const inputs = fields.map(
    ([name, value]) => `<input type="hidden" name="${name}" value="${escaped(value)}">`,
  );
  const form = `<form id="${formId}" method="post" action="${escaped(receiver)}">${inputs.join('')}</form>`;
  const script = `<script>document.getElementById("${formId}").submit();</script>`;
  return `data:text/html;base64,${btoa(`<html><body><html>${form}${script}</html></body></html>`)}`;
}
