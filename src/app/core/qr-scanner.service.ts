import { Injectable, inject, signal } from '@angular/core';
import { scanner } from './platform/later-abilities';
import { CommonModalService } from './popups/common-modal.service';
import { TranslateService } from './text/translate.service';

/** Reads QR codes. The shell of the public pages makes room for the camera's picture and has the button to close it. */
@Injectable({ providedIn: 'root' })
export class QrScannerService {
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);
  private readonly on = signal(false);
  /** The camera's picture shows behind the page. */
  readonly cameraOn = this.on.asReadonly();

  /** Gives the text of one code; nothing when the camera was closed or can't be used. */
  async activateQrScanner(): Promise<string | undefined> {
    if (!(await this.mayUseCamera())) return undefined;
    try {
      const shown = scanner.show().then(() => this.on.set(true));
      const [text] = await Promise.all([scanner.scan(), shown]);
      return text;
    } catch {
      return undefined;
    } finally {
      await this.deactivateQrScanner();
    }
  }

  async deactivateQrScanner(): Promise<void> {
    try {
      await scanner.release();
    } finally {
      this.on.set(false);
    }
  }

  private async mayUseCamera(): Promise<boolean> {
    try {
      const answer = await scanner.prepare();
      if (answer === 'denied') this.tell('CAMERA_DENIED');
      return answer === 'authorized';
    } catch (error) {
      const denied = (error as { code?: unknown } | null)?.code === 1;
      this.tell(denied ? 'CAMERA_DENIED' : 'NO_CAMERA');
      return false;
    }
  }

  private tell(key: 'CAMERA_DENIED' | 'NO_CAMERA'): void {
    this.modal.showErrorPopup(this.translate.text(`COMMON.ERROR.${key}`));
  }
}
