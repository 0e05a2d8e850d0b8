/*
 * Lays a view-finder and a close button over the screen while the scanner's camera is on.
 * `cameraOn()` drives both the template and the host's `on` class, and the button and Escape both
 * end in `deactivateQrScanner()`. Styles are unscoped because the rule that hides the later
 * siblings reaches outside this component. The Escape listener belongs to the button, so it exists
 * only while the button does.
 */
import { Component, ViewEncapsulation, inject } from '@angular/core';
import { QrScannerService } from '@core/qr-scanner.service';
import { TranslatePipe } from '@core/text/translate.service';
import { IconComponent } from '@shared/icon.component';

/** The view-finder of the QR scanner. While the camera is on, it hides what comes after it in the shell. */
@Component({
  selector: 'kx-cameraview',
  imports: [IconComponent, TranslatePipe],
  encapsulation: ViewEncapsulation.None,
  host: { '[class.on]': 'scanner.cameraOn()' },
  template: `
    @if (scanner.cameraOn()) {
      <div class="view-finder"></div>
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'COMMON.BUTTON.CLOSE' | translate"
        (click)="scanner.deactivateQrScanner()"
        (document:keydown.escape)="$event.preventDefault(); scanner.deactivateQrScanner()"
      >
        <kx-icon name="close" />
      </button>
    }
  `,
  styles: `
    kx-cameraview {
      &.on ~ * {
        display: none !important;
      }

      .view-finder {
        position: fixed;
        inset: 0;
        width: 200px;
        height: 200px;
        margin: auto;
        box-shadow: 0 0 0 100vmax rgb(0 0 0 / 50%);
      }

      .icon-button {
        position: fixed;
        inset: auto 0 50px;
        width: 50px;
        height: 50px;
        margin: auto;
        background: var(--surface);
      }
    }
  `,
})
export class CameraViewComponent {
  /**
   * Holds all the state there is; the host binding reads it as well as the template.
   */
  protected readonly scanner = inject(QrScannerService);
}
