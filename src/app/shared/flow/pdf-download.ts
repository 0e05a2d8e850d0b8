import { inject } from '@angular/core';
import { FileService, PdfReply } from '@core/file.service';
import { Tap, onTap } from '../on-tap';

/** The document of a reply. Without one there is nothing to share, and the user gets the general error. */
export function pdfIn({ base64PdfStr }: PdfReply): string {
  if (!base64PdfStr) throw new Error('The reply has no document.');
  return base64PdfStr;
}

/**
 * What a "Download" button does, once however often it is pressed: fetches a PDF and offers it in the share sheet.
 * Call it where the component is constructed.
 */
export function pdfDownload<A extends unknown[]>(
  fileName: string,
  download: (...args: A) => Promise<PdfReply>,
): Tap<A> {
  const file = inject(FileService);
  return onTap(async (...args: A) => file.sharePdf(pdfIn(await download(...args)), fileName));
}
