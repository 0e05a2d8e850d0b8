import { KelabNobiActivityModel } from '../kelab-nobi.records';

const SECTIONS = [
  { category: 'KN', heading: 'SECURE.KELAB_NOBI.NOBI_ACTIVITY_CATEGORY_1' },
  { category: 'NU', heading: 'SECURE.KELAB_NOBI.NOBI_ACTIVITY_CATEGORY_2' },
];

/** The children's activities and the students', each in the server's order. Others are not shown. */
export function sectionsOf(reply: readonly KelabNobiActivityModel[]) {
  const all: typeof reply = Array.isArray(reply) ? reply : [];
  return SECTIONS.map(({ category, heading }) => ({
    heading,
    activities: all.filter((activity) => activity.category === category),
  }));
}

export const isImage = (fileName: string): boolean => /\.(jpe?g|png)$/i.test(fileName);
export const isPdf = (fileName: string): boolean => /\.pdf$/i.test(fileName);
