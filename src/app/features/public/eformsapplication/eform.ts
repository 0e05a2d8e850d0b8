import { FormRecord, FormSection } from './items/form-items';

/** One of the fund's paper forms, as data. Its texts are a group under PUBLIC, named like the form. */
export interface EForm {
  id: string;
  /** Addresses of its screens. */
  input: string;
  confirmation: string;
  acknowledge: string;
  /** Operations, and the names of the files that the user receives. */
  /** Gives the lists that the form offers. */
  init?: string;
  step1: string;
  download: string;
  filledFile: string;
  sample: string;
  sampleFile: string;
  sections: readonly FormSection[];
  /** What else happens to the record when the form opens. */
  opened?: (record: FormRecord) => void;
  /** What else happens to the record after Clear. */
  cleared?: (record: FormRecord) => void;
}

/** Full keys of a form's own texts. */
export const textsOf =
  (id: string) =>
  (key: string): string =>
    `PUBLIC.${id}.${key}`;
