import { FieldMessages } from '@shared/form/fault-texts';
import { KEEP } from '@shared/form/patterns';
import { TextKind } from '@shared/form/text-field.component';

/** What a form sends. Every control writes into the member of its name. */
export type FormRecord = Record<string, unknown>;

/** One line of text; the text field explains the rules. */
export interface TextField {
  /** The record's member. */
  name: string;
  label: string;
  called?: string;
  asksFor?: string;
  quiet?: boolean;
  required?: boolean;
  min?: number;
  max?: number;
  exactly?: number;
  keep?: keyof typeof KEEP;
  capitals?: boolean;
  straightQuotes?: boolean;
  identity?: boolean;
  pattern?: string;
  kind?: TextKind;
  messages?: FieldMessages;
}

/** Lines of text that are one row once they are filled in. */
export interface AddressLines {
  kind: 'address';
  lines: readonly TextField[];
}

/** Boxes for day, month and year. */
export interface DateBoxes {
  kind: 'date';
  /** Takes the date as "DD/MM/YYYY", and nothing while the boxes hold none. */
  name: string;
  label: string;
  boxes: readonly [day: string, month: string, year: string];
  /** What is said when there is no such day. */
  invalid: string;
}

export interface AmountField {
  kind: 'amount';
  name: string;
  label: string;
  /** What stands beside the field says its name already: the label is only spoken. */
  quiet?: boolean;
  required?: boolean;
  /** A word about an amount that is too low; it may be sent all the same. */
  warning?: { below: number; text: string };
}

/** One entry of a list that the server sent as a member of the record. */
export interface SelectField {
  kind: 'select';
  name: string;
  label: string;
  list: string;
  required?: boolean;
}

export interface ChoiceOption {
  code: string;
  text: string;
  /** Fields that belong to this option: they are open only while it is chosen. */
  boxes?: readonly (TextField | AmountField)[];
}

/** One of a few options. Each has boxes of its own. */
export interface Choice {
  kind: 'choice';
  name: string;
  label: string;
  required?: boolean;
  options: readonly ChoiceOption[];
  /** Once it is made, the chosen option alone is shown. */
  shownAlone?: boolean;
}

/** A tick without which the form can't be sent. */
export interface Declaration {
  kind: 'declaration';
  name: string;
  text: string;
}

/** Items that the user adds with a tick. Without it they have no values; the filled form shows them always. */
export interface OptionalBlock {
  kind: 'optional';
  /** The tick's own member. */
  name: string;
  text: string;
  items: readonly FormItem[];
  /** The tick of another block about the same person, which closes with this one. */
  closes?: string;
}

export interface Heading {
  kind: 'heading';
  text: string;
}

export interface Paragraph {
  kind: 'paragraph';
  text: string;
  /** Tells how to fill in the form; the filled form goes without it. */
  instruction?: boolean;
}

/** What stands in a form, from top to bottom. Texts are dictionary keys and may hold markup. */
export type FormItem =
  | TextField
  | AddressLines
  | DateBoxes
  | AmountField
  | SelectField
  | Choice
  | Declaration
  | OptionalBlock
  | Heading
  | Paragraph;

export interface FormSection {
  title?: string;
  items: readonly FormItem[];
}

/** The items and everything inside them. */
const allItems = (items: readonly FormItem[]): FormItem[] =>
  items.flatMap((item): readonly FormItem[] => {
    switch (item.kind) {
      case 'address':
        return item.lines;
      case 'optional':
        return [item, ...allItems(item.items)];
      case 'choice':
        return [item, ...item.options.flatMap(({ boxes = [] }) => boxes)];
      default:
        return [item];
    }
  });

const allIn = (sections: readonly FormSection[]): FormItem[] =>
  allItems(sections.flatMap(({ items }) => items));

/** The members of the ticks that speak of the whole form. */
export const declarationsIn = (sections: readonly FormSection[]): string[] =>
  allIn(sections).flatMap((item) => (item.kind === 'declaration' ? item.name : []));

/** All members that the form's controls write into. */
export const membersIn = (sections: readonly FormSection[]): string[] =>
  allIn(sections).flatMap((item) => {
    if (item.kind === 'date') return [item.name, ...item.boxes];
    return 'name' in item ? item.name : [];
  });
