import { Translate } from '@shared/flow/rows.component';
import { TakafulHostIndicator } from '../takaful.records';

/** A piece of a sentence; with an address it is a link. */
export interface Words {
  text: string;
  address?: string;
}

const FACTS = ['URL', 'PROVIDER', 'PHONE', 'CUSTOMER_SERVICE', 'WEBSITE_URL', 'NOTICE'] as const;

/** An operator's name and addresses. An unknown operator has none. */
export type ProviderInfo = Partial<Record<(typeof FACTS)[number], string>>;

const isKnown = (code: string | undefined): boolean =>
  Object.values<string | undefined>(TakafulHostIndicator).includes(code);

export const providerInfoOf = (code: string | undefined, text: Translate): ProviderInfo =>
  isKnown(code)
    ? Object.fromEntries(FACTS.map((fact) => [fact, text(`SECURE.TAKAFUL.${code}.${fact}`)]))
    : {};

/** Puts the operator's facts in the place of "{{PROVIDER}}" and its like, literally. */
export const getFormattedDisclaimer = (template: string, provider: ProviderInfo): string =>
  template.replace(/\{\{(\w+)\}\}/g, (_, fact: keyof ProviderInfo) => provider[fact] ?? '');

/** The texts of a consent in their order; a link names the fact that is its address. */
type Sentence = readonly (readonly [part: string, address?: keyof ProviderInfo])[];

const CONSENT: Sentence = [
  ['PART1'],
  ['NOTICE_TEXT', 'NOTICE'],
  ['PART2'],
  ['LINK_TEXT', 'WEBSITE_URL'],
  ['PART3'],
  ['NOTICE_TEXT2', 'NOTICE'],
  ['PART4'],
];

const DOCUMENTS = [
  ['DISCLAIMER_A', 'DISCLAIMER_HYPER_LINK_1', 'LINK_1'],
  ['DISCLAIMER_B', 'DISCLAIMER_HYPER_LINK_2', 'LINK_2'],
  ['DISCLAIMER_C', 'DISCLAIMER_HYPER_LINK_4', 'LINK_3'],
] as const;

/** All that an applicant is told and asked on behalf of an operator. */
export function disclosureOf(code: string | undefined, provider: ProviderInfo, text: Translate) {
  const own = (key: string) => text(`SECURE.TAKAFUL.${key}`);
  const plain = (key: string): Words => ({ text: own(key) });
  const link = (key: string, to: string): Words => ({ ...plain(key), address: own(`LINKS.${to}`) });
  const consent = (group: string, sentence: Sentence) => {
    const formatted = (part: string) => getFormattedDisclaimer(own(`${group}.${part}`), provider);
    return {
      title: formatted('TITLE'),
      words: sentence.flatMap(([part, fact]): Words[] => [
        { text: formatted(part), address: fact && provider[fact] },
        { text: ' ' },
      ]),
    };
  };

  return {
    documents: (isKnown(code) ? DOCUMENTS : []).map(([letter, name, to]) => [
      plain(letter),
      link(name, `${code}_${to}`),
    ]),
    privacyNotice: [link('DISCLAIMER_HYPER_LINK_3', 'AKTA_LINK')],
    depositInsurance: [
      plain('DISCLAIMER_5_START'),
      link('DISCLAIMER_5_HYPERLINK_1', 'TIPS_LINK'),
      plain('DISCLAIMER_5_MIDDLE'),
      { text: ' ' },
      link('DISCLAIMER_5_HYPERLINK_2', 'PIDM_LINK'),
      plain('DISCLAIMER_5_END'),
    ],
    dataProtection: consent('DISCLAIMER_REGISTRATION2', CONSENT),
    marketing: consent('DISCLAIMER_REGISTRATION3', [...CONSENT, ['LINK2_TEXT', 'WEBSITE_URL']]),
  };
}
