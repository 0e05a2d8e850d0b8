import { NominationClaimApplicationModel as Claim, Documents } from './claim.records';

/** The five places for documents: the name of each one's text, and the member that takes its file's name. */
export const SLOTS = [
  { label: 'MYKAD', member: 'fileName1', isRequired: true },
  { label: 'DEATH_CERT', member: 'fileName2', isRequired: true },
  { label: 'BIRTH_CERT', member: 'fileName3', isRequired: false },
  { label: 'MARRIAGE_CERT', member: 'fileName4', isRequired: false },
  { label: 'OTHER_DOC', member: 'fileName5', isRequired: false },
] as const;

export const NO_DOCUMENTS: Documents = SLOTS.map(() => null);

const FILE_TYPES = ['application/pdf', 'image/png', 'image/jpeg'];
const LARGEST_FILE = 15 * 1024 * 1024;

/** The names of the texts that say why a file is refused. */
export const fileFaults = ({ type, size }: Pick<File, 'type' | 'size'>): string[] => [
  ...(FILE_TYPES.includes(type) ? [] : ['INVALID_FILE_TYPE']),
  ...(size > LARGEST_FILE ? ['EXCEED_SIZE'] : []),
];

/** The first slot without which nothing can be sent; -1 when there is none. */
export const firstMissing = (documents: Documents): number =>
  SLOTS.findIndex(({ isRequired }, slot) => isRequired && !documents[slot]);

/** A copy of a claim with these documents and no others. Their contents, up to 100 MB, are shared and not copied. */
export function withDocuments(claim: Claim, documents: Documents): Claim {
  const names = SLOTS.map(({ member }, slot) => [member, documents[slot]?.fileName] as const);
  return { ...claim, ...Object.fromEntries(names), nominationFileModel: documents };
}

/** All that a claim says, with a mark for each file in the place of its contents. */
export const contentsOf = (claim: Claim): object => ({
  ...claim,
  nominationFileModel: claim.nominationFileModel?.map(
    (document) => document && [document.file.size, document.file.lastModified],
  ),
});

/** The names of a claim's files, slot by slot. */
export const fileNamesOf = (claim: Claim): (string | undefined)[] =>
  SLOTS.map(({ member }) => claim[member]);
