import { inject } from '@angular/core';
import { FileService, PdfReply } from '@core/file.service';
import { SubmitOnce, submitOnce } from '../submit-once';

/**
 * What a "Download" button does, once however often it is pressed: fetches a PDF and offers it in the share sheet.
 * Call it where the component is constructed.
 */
export function pdfDownload<A extends unknown[]>(
  fileName: string,
  download: (...args: A) => Promise<PdfReply>,
): SubmitOnce<A> {
  const file = inject(FileService);
  return submitOnce(async (...args: A) =>
    file.sharePdf((await download(...args)).base64PdfStr, fileName),
  );
}
