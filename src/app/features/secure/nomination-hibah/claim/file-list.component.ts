/*
 * Shows a line for each slot that has a file name, under the label of that slot, and skips the
 * empty ones. The index in `names` is the slot's number throughout: it picks the label, marks the
 * line so that the slots can focus it, and is what `removed` emits. The list drops nothing itself;
 * its owner must pass new names.
 */
import { Component, booleanAttribute, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { IconComponent } from '@shared/icon.component';
import { CLAIM_KIND } from './claim-kinds';
import { SLOTS } from './documents';

/** A claim's files. A phone's names say little, so each stands under what it is a copy of. */
@Component({
  selector: 'kx-file-list',
  imports: [IconComponent, TranslatePipe],
  template: `
    <ul class="files">
      @for (name of names(); track $index) {
        @let slot = $index;
        @if (name) {
          <li tabindex="-1" [attr.data-slot]="$index">
            <img src="./assets/img/file-upload.png" alt="" width="32" height="32" />
            <p>
              <span class="soft small">{{ key(slots[$index].label) | translate }}</span>
              {{ name }}
            </p>
            @if (removable()) {
              <button
                type="button"
                class="icon-button"
                [attr.aria-label]="
                  'SECURE.NOMINATION_HIBAH_SERVICES.REMOVE_FILE' | translate: [name]
                "
                (click)="removed.emit(slot)"
              >
                <kx-icon name="close" />
              </button>
            }
          </li>
        }
      }
    </ul>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--space-3);
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      outline: none;
    }

    :host-context(.large-text) img {
      display: none;
    }

    p {
      flex: 1;
      overflow-wrap: anywhere;
    }

    span {
      display: block;
    }
  `,
})
export class FileListComponent {
  protected readonly key = inject(CLAIM_KIND).key;
  /**
   * Labels are looked up here by index, so a name past the last slot would have none.
   */
  protected readonly slots = SLOTS;

  /** Slot by slot. */
  readonly names = input.required<readonly (string | undefined)[]>();
  /**
   * The bare attribute arrives as empty text, which the transform turns into true.
   */
  readonly removable = input(false, { transform: booleanAttribute });
  /**
   * Emits the slot and not the visible position: with names [undefined, "b.pdf"], the only cross
   * emits 1.
   */
  readonly removed = output<number>();
}
