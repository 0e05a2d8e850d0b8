/*
 * Lets the user fill, empty and see the slots for a claim's documents, with a single upload window
 * serving them all. A tap on a card notes its slot, which opens the window; the file that comes
 * back is put at that index, and the owner receives the new list through the two-way `documents`.
 * The owner reads `isFileUploaded` and `isComplete` to decide on its buttons, and calls
 * `showMissing` when a submit is refused. After a change the focus follows the slot.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  model,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { IconComponent } from '@shared/icon.component';
import { CLAIM_KIND } from './claim-kinds';
import { Documents, NominationFileModel } from './claim.records';
import { SLOTS, firstMissing } from './documents';
import { FileListComponent } from './file-list.component';
import { FileUploadComponent } from './file-upload.component';

/** The documents that the user has picked, and a card for each that he may still add. */
@Component({
  selector: 'kx-document-slots',
  imports: [
    FileListComponent,
    FileUploadComponent,
    FormSectionComponent,
    IconComponent,
    TranslatePipe,
  ],
  host: { class: 'page' },
  template: `
    @if (isFileUploaded()) {
      <kx-form-section [heading]="key('TITLE_SUPPORTING_DOCUMENT')">
        <kx-file-list [names]="names()" removable (removed)="put($event, null)" />
      </kx-form-section>
    } @else if (whileEmpty(); as text) {
      <div class="card"><p [innerHTML]="text | translate"></p></div>
    } @else {
      <h2>{{ key('UPLOAD_FILE_TITLE') | translate }}</h2>
    }
    @for (slot of slots; track slot.label) {
      @if (!documents()[$index]) {
        @let label = key(slot.label);
        <button
          type="button"
          class="add"
          [attr.data-slot]="$index"
          (click)="fileArrayUploadIndex.set($index)"
        >
          <kx-icon name="plus" />
          <span>
            {{ label | translate }}
            @if (slot.isRequired) {
              <span class="fault" aria-hidden="true">*</span>
              <span class="visually-hidden">{{ 'COMMON.LABEL.REQUIRED' | translate }}</span>
              @if (isMissingShown()) {
                <small class="fault">{{
                  'COMMON.VALIDATION.IS_REQUIRED' | translate: [label]
                }}</small>
              }
            }
          </span>
        </button>
      }
    }
    @let open = fileArrayUploadIndex();
    <kx-claim-file-upload
      [wanted]="open === null ? undefined : key(slots[open].label)"
      (uploaded)="open !== null && put(open, $event)"
      (closed)="fileArrayUploadIndex.set(null)"
    />
  `,
  styles: `
    :host {
      gap: var(--space-3);
    }

    .add {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      min-height: 3.5rem;
      padding: var(--space-2) var(--space-4);
      border: 1.5px dashed var(--line-strong);
      border-radius: var(--radius);
      background: var(--surface);
      font-weight: 600;
      text-align: start;

      kx-icon {
        color: var(--brand);
      }
    }

    small {
      display: block;
      font-size: var(--text-small);
      font-weight: normal;
    }
  `,
})
export class DocumentSlotsComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  protected readonly key = inject(CLAIM_KIND).key;

  /** Every change makes a new list, so one that was sent stays as it is. */
  readonly documents = model.required<Documents>();
  /** Key of a text that stands above the cards, in the place of their heading, while there is no file. */
  readonly whileEmpty = input<string>();

  /**
   * One file is enough here, while `isComplete` needs each required slot. With only the first slot
   * filled, `firstMissing` gives 1, so this is true and `isComplete` is false.
   */
  readonly isFileUploaded = computed(() => this.documents().some(Boolean));
  readonly isComplete = computed(() => firstMissing(this.documents()) < 0);

  protected readonly slots = SLOTS;
  /**
   * Empty slots stay in the list as undefined, so that an index is still the number of its slot.
   */
  protected readonly names = computed(() => this.documents().map((file) => file?.fileName));
  /**
   * Null while the window is closed. Test it against null, as 0 is the first slot. The window
   * emits `uploaded` before `closed`, so the slot is still known when the file arrives.
   */
  protected readonly fileArrayUploadIndex = signal<number | null>(null);
  /**
   * Not set back once it is true: a required file that is removed later shows its fault at once.
   */
  protected readonly isMissingShown = signal(false);

  /** For a tap on the grey main button. */
  showMissing(): void {
    // With nothing missing, `firstMissing` gives -1, and there is no card to go to.
    if (this.isComplete()) return;
    this.isMissingShown.set(true);
    this.goTo(firstMissing(this.documents()));
  }

  /**
   * Null empties the slot. The list keeps its length, so the other documents keep their slots.
   */
  protected put(slot: number, document: NominationFileModel | null): void {
    this.documents.update((all) => all.map((other, index) => (index === slot ? document : other)));
    this.goTo(slot);
  }

  /** The card or the cross that had the focus is gone. The window closes after the redraw, and must do so first. */
  private goTo(slot: number): void {
    // A card and a listed file carry the same `data-slot`, and a slot shows just one of them. The
    // same search thus finds the file after an upload and the card after a removal.
    const focus = () => this.host.querySelector<HTMLElement>(`[data-slot="${slot}"]`)?.focus();
    // This runs from event handlers, outside an injection context, so the injector has to be
    // passed along.
    afterNextRender(() => queueMicrotask(focus), { injector: this.injector });
  }
}
