/** Plain words for a place that takes markup, such as a field's label. */
export const asMarkup = (text: string | null | undefined): string =>
  (text ?? '').replaceAll('&', '&amp;').replaceAll('<', '&lt;');
