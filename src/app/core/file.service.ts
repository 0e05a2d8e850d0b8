import { Injectable, inject } from '@angular/core';
import { files } from './platform/later-abilities';
import { CommonModalService } from './popups/common-modal.service';

/** Turns documents that the app received into files that the user can keep or send. */
@Injectable({ providedIn: 'root' })
export class FileService {
  private readonly modal = inject(CommonModalService);

  /**
   * Offers a document in the phone's share sheet and removes it from the phone afterwards. Reports nothing back:
   * the user sees the share sheet, or nothing.
   */
  async resolveLocalFileSystem(blob: Blob, fileName: string, showLoader = false): Promise<void> {
    if (showLoader) this.modal.showLoader(true);
    try {
      const address = await files
        .writeToCache(fileName, blob)
        .finally(() => showLoader && this.modal.showLoader(false));
      await files.share(address);
      await files.removeFromCache(fileName);
    } catch (error) {
      console.info(`${fileName} was not shared`, error);
    }
  }

  /** Shares a PDF that a reply carries as Base64 text. No text, or a broken one: no file. */
  async sharePdf(base64: string | null | undefined, fileName: string): Promise<void> {
    const pdf = base64 && (await readPdf(base64));
    if (pdf) await this.resolveLocalFileSystem(pdf, fileName);
  }
}

const readPdf = (base64: string): Promise<Blob | null> =>
  fetch(`data:application/pdf;base64,${base64.replace(/\s/g, '')}`)
    .then((reply) => reply.blob())
    .catch(() => null);
