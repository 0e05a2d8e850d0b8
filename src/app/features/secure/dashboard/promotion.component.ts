/*
 * Shows a picture in a modal dialog above the page. The image sits in the dialog while that is
 * still closed, and its load event calls open, so a picture that fails to load brings up no empty
 * frame.
 */
import { Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { TranslatePipe } from '@core/text/translate.service';
import { ClosesBesideDirective } from '@shared/closes-beside.directive';
import { IconComponent } from '@shared/icon.component';

/** A picture over the page, with a cross at its corner. It comes once the picture is there, and never over a popup. */
@Component({
  selector: 'kx-promotion',
  imports: [ClosesBesideDirective, IconComponent, TranslatePipe],
  template: `
    <dialog #dialog kxClosesBeside [attr.aria-label]="'SECURE.DASHBOARD.PROMOTION' | translate">
      <img [src]="picture()" alt="" (load)="open()" />
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'COMMON.BUTTON.CLOSE' | translate"
        (click)="dialog.close()"
      >
        <kx-icon name="close" />
      </button>
    </dialog>
  `,
  styles: `
    dialog {
      max-width: calc(100vw - 2 * var(--space-5));
      padding: 0;
      background: none;
      overflow: visible;
    }

    img {
      max-height: calc(100dvh - 2 * var(--space-7));
      border-radius: var(--radius-large);
    }

    button {
      position: absolute;
      inset: calc(var(--touch) / -3) calc(var(--touch) / -3) auto auto;
      background: var(--surface);
      color: var(--ink);
      box-shadow: var(--shadow-high);
    }
  `,
})
export class PromotionComponent {
  private readonly modal = inject(CommonModalService);
  /**
   * The native element is needed because showModal makes the dialog modal, which the open
   * attribute alone does not.
   */
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');

  /**
   * A new address loads a new picture, which calls open again.
   */
  readonly picture = input.required<string>();

  protected open(): void {
    // Asked when the picture has arrived, since a popup may have come up in the meantime. The
    // picture is then skipped, and nothing here tries again when that popup closes.
    if (!this.modal.popupIsShown()) this.dialog().nativeElement.showModal();
  }
}
