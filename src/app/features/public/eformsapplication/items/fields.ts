import { AddressLines, TextField } from './form-items';

type Differences = Partial<Omit<TextField, 'name' | 'label'>>;

/**
 * A line that the fund's forms ask for again and again, with its rules. A form names the record's member and the
 * label, and says what differs: `fullName('kin1Name', label, { max: 40 })`.
 */
const line =
  (rules: Differences) =>
  (name: string, label: string, differences?: Differences): TextField => ({
    name,
    label,
    ...rules,
    ...differences,
  });

export const required: Differences = { required: true };

export const freeText = line({});

export const fullName = line({ max: 80, keep: 'name', capitals: true, straightQuotes: true });

export const relationship = line({
  max: 30,
  keep: 'nameAndDigits',
  capitals: true,
  straightQuotes: true,
});

/** Number of any identity document. */
export const identityNumber = line({ max: 15, straightQuotes: true, identity: true });

export const myKadNumber = line({ kind: 'number', exactly: 12 });

/** Its label sets the fund's name in bold, and a twin of the key has it plain; one without markup has no twin. */
export const accountNumber = (name: string, label: string, differences?: Differences): TextField =>
  line({ kind: 'number', exactly: 15 })(name, label, {
    messages: { minlength: 'MUST_BE_CHARS_LENGTH', maxlength: 'MUST_BE_CHARS_LENGTH' },
    called: `${label}_PLACEHOLDER`,
    ...differences,
  });

export const phoneNumber = line({
  min: 10,
  max: 15,
  pattern: '[0-9]*',
  kind: 'tel',
});

export const emailAddress = line({ max: 40, kind: 'email' });

export const postcode = line({ kind: 'number', exactly: 5 });

/** The lines of an address; the empty ones ask for "Address line 1" and so on. */
export const addressLines = (
  names: readonly string[],
  label: string,
  differences?: Differences,
): AddressLines => ({
  kind: 'address',
  lines: names.map((name, index) => {
    const rules = { max: 30, capitals: true, straightQuotes: true };
    const own = `${label}_LINE${index + 1}`;
    return index
      ? { name, label: own, quiet: true, ...rules }
      : { name, label, asksFor: own, ...rules, ...differences };
  }),
});
