import { Injectable, inject } from '@angular/core';
import { files } from './platform/later-abilities';
import { SessionService } from './session/session.service';
import { PageHold } from './taps/page-hold';

/** How the server sends a document. */
export interface PdfReply {
  base64PdfStr?: string | null;
}

/** Turns documents that the app received into files that the user can keep or send. */
@Injectable({ providedIn: 'root' })
export class FileService {
  private readonly page = inject(PageHold);

  constructor() {
    // Nothing of a depositor's stays on the phone after his login.
    inject(SessionService).loginEnded.subscribe(() => void files.clearCache());
  }

  /**
   * Offers a document in the phone's share sheet. The app that she chooses may read it late, and she may choose another:
   * it leaves the phone with the next document, the log-out or the next start. Reports nothing back: the user sees the
   * share sheet, or nothing.
   */
  async resolveLocalFileSystem(blob: Blob, fileName: string, showLoader = false): Promise<void> {
    try {
      await files.clearCache();
      const write = () => files.writeToCache(fileName, blob);
      const address = await this.page.during(write, showLoader);
      await files.share(address);
    } catch (error) {
      console.info(`${fileName} was not shared`, error);
    }
  }

  /** Shares a PDF, as it stands or as Base64 text. Anything else fails, and the user gets the general error. */
  async sharePdf(
    content: Blob | string | null | undefined,
    fileName: string,
    showLoader = false,
  ): Promise<void> {
    const bytes = content && typeof content === 'object' ? content : await decode(content ?? '');
    const start = await bytes.slice(0, 1024).text();
    if (!start.includes('%PDF')) throw new Error(`${fileName} is no PDF.`);
    const pdf = bytes.slice(0, bytes.size, 'application/pdf');
    await this.resolveLocalFileSystem(pdf, fileName, showLoader);
  }
}

const decode = (base64: string): Promise<Blob> =>
  fetch(`data:;base64,${base64.replace(/\s/g, '')}`).then((reply) => reply.blob());
