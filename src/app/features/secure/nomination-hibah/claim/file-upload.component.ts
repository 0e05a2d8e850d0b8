import { Component, OnDestroy, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { DisclaimerComponent } from '@shared/disclaimer.component';
import { Drafts } from '@shared/flow/drafts';
import { LayerComponent } from '@shared/layer.component';
import { Disclaimers } from './claim-drafts';
import { CLAIM_KIND } from './claim-kinds';
import { DisclaimerCategory, NominationFileModel } from './claim.records';
import { fileFaults } from './documents';

/** What the window knows of the last pick. */
interface Picked {
  name?: string;
  /** Names of the texts that say why it is refused. */
  faults?: readonly string[];
  /** The name of a later file, which the phone would not give. */
  unreadable?: string;
  /** There once the file is read. */
  document?: NominationFileModel;
}

/** The window in which one document is picked and read. Nothing is sent from here. */
@Component({
  selector: 'kx-claim-file-upload',
  imports: [DisclaimerComponent, LayerComponent, TranslatePipe],
  template: `
    @let pick = shown();
    <kx-layer
      [open]="!!wanted()"
      [heading]="key('UPLOAD_FILE_TITLE') | translate"
      (closed)="closeModal()"
    >
      <h3>{{ wanted() | translate }}</h3>
      <div class="pick">
        <button type="button" class="secondary" (click)="picker.click()">
          {{ key('CHOOSE_FILE') | translate }}
        </button>
        <p role="status">{{ pick.name ?? (key('NO_FILE') | translate) }}</p>
        <!-- A picker that is left without a file says "cancel", which the window would take for its own. -->
        <input
          #picker
          type="file"
          hidden
          (change)="onFileSelected(picker)"
          (cancel)="$event.stopPropagation()"
        />
      </div>
      @for (fault of pick.faults; track fault) {
        <p class="fault" role="alert">{{ key(fault) | translate }}</p>
      }
      @if (pick.unreadable; as name) {
        <p class="fault" role="alert">
          {{ 'SECURE.NOMINATION_HIBAH_SERVICES.UNREADABLE_FILE' | translate: [name] }}
        </p>
      }
      @if (disclaimer(); as message) {
        <kx-disclaimer class="soft small" [message]="message" />
      }
      <p class="soft small">{{ 'SECURE.NOMINATION_HIBAH_SERVICES.ONLY_ADDED' | translate }}</p>
      <div class="foot buttons">
        <button type="button" class="primary" [disabled]="!pick.document" (click)="uploadFiles()">
          {{ 'COMMON.BUTTON.SUBMIT' | translate }}
        </button>
      </div>
    </kx-layer>
  `,
  styles: `
    :host {
      display: contents;
    }

    .pick {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3);
    }

    p {
      overflow-wrap: anywhere;
    }
  `,
})
export class FileUploadComponent implements OnDestroy {
  private readonly disclaimers = inject(Drafts).of(Disclaimers);
  protected readonly key = inject(CLAIM_KIND).key;

  /** Key of the document that is asked for; the window is open while there is one. */
  readonly wanted = input<string>();
  readonly uploaded = output<NominationFileModel>();
  readonly closed = output();

  private reader?: FileReader;
  private readonly pick = signal<Picked>({});
  /** The name of the file that is being read. */
  private readonly reading = signal<string | undefined>(undefined);
  protected readonly shown = computed((): Picked =>
    this.reading() === undefined ? this.pick() : { name: this.reading() },
  );
  protected readonly disclaimer = computed(() =>
    this.disclaimers.getDisclaimerMessageByCategoryID(DisclaimerCategory.UPLOAD_FILE),
  );

  ngOnDestroy(): void {
    this.reader?.abort();
  }

  protected onFileSelected(picker: HTMLInputElement): void {
    const file = picker.files?.[0];
    if (!file) return;
    // Or the same file again would be no change.
    picker.value = '';
    this.stopReading();
    const faults = fileFaults(file);
    // A refused file may be a film that no phone has room for.
    if (faults.length) this.pick.set({ name: file.name, faults });
    else this.read(file);
  }

  protected uploadFiles(): void {
    const { document } = this.shown();
    if (document) this.uploaded.emit(document);
    this.closeModal();
  }

  protected closeModal(): void {
    this.stopReading();
    this.pick.set({});
    this.closed.emit();
  }

  private read(file: File): void {
    const reader = (this.reader = new FileReader());
    const { name, type: fileType } = file;
    reader.onload = () => {
      const address = reader.result as string;
      const base64Data = address.slice(address.indexOf(',') + 1);
      this.pick.set({ name, document: { fileName: name, fileType, base64Data, file } });
      this.stopReading();
    };
    reader.onerror = () => {
      this.pick.update(({ document }) => ({
        name: document?.fileName,
        document,
        unreadable: name,
      }));
      this.stopReading();
    };
    this.reading.set(name);
    reader.readAsDataURL(file);
  }

  /** A read that ended later would put its file into another slot. */
  private stopReading(): void {
    this.reader?.abort();
    this.reader = undefined;
    this.reading.set(undefined);
  }
}
