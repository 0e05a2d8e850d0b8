import { inject } from '@angular/core';
import { FileService, PdfReply } from '@core/file.service';
import { Tap, onTap } from '../on-tap';

/**
 * What a "Download" button does, once however often it is pressed: fetches a PDF and offers it in the share sheet.
 * Call it where the component is constructed.
 */
export function pdfDownload<A extends unknown[]>(
  fileName: string,
  download: (...args: A) => Promise<PdfReply>,
): Tap<A> {
  const file = inject(FileService);
  return onTap(async (...args: A) => {
    const { base64PdfStr } = await download(...args);
    await file.sharePdf(base64PdfStr, fileName);
  });
}
