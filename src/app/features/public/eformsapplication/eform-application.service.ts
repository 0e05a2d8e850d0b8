import { Injectable, WritableSignal, inject, signal } from '@angular/core';
import { FileService, PdfReply } from '@core/file.service';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import { FormRecord } from './items/form-items';
import { EForm, Preparation } from './eform';

/** The forms' records and calls. Nothing is handed in: the server checks a form and prints it. */
@Injectable({ providedIn: 'root' })
export class EformApplicationService {
  private readonly base = inject(BaseService);
  private readonly files = inject(FileService);
  private readonly records = new Map<EForm, WritableSignal<FormRecord>>();
  private readonly checked = new Set<EForm>();

  /** The record that the screens of a form share. */
  recordOf(form: EForm): WritableSignal<FormRecord> {
    const record = this.records.get(form) ?? signal({});
    this.records.set(form, record);
    return record;
  }

  /** The server has accepted the form. An opened one may have a record already, of presets alone. */
  isChecked(form: EForm): boolean {
    return this.checked.has(form);
  }

  emptyRecord(form: EForm): void {
    this.recordOf(form).set({});
    this.checked.delete(form);
  }

  emptyRecords(): void {
    this.records.clear();
    this.checked.clear();
  }

  /** Gives the record that a form starts from, with the lists that it offers. */
  init({ operation, list }: Preparation, record: FormRecord): Promise<FormRecord> {
    return this.base.post(operation, record, { needs: [list] });
  }

  /** Has the server check a form; the reply is its record from then on. */
  async step1(form: EForm, record: FormRecord): Promise<FormRecord> {
    const reply = await this.base.post<FormRecord>(form.step1, record, { needs: NOT_EMPTY });
    this.checked.add(form);
    return reply;
  }

  async download(form: EForm, record: FormRecord): Promise<void> {
    const { base64PdfStr } = await this.base.post<PdfReply>(form.download, record);
    await this.files.sharePdf(base64PdfStr, form.filledFile);
  }

  async downloadSample(form: EForm): Promise<void> {
    const { base64PdfStr } = await this.base.get<PdfReply>(form.sample);
    await this.files.sharePdf(base64PdfStr, form.sampleFile);
  }
}
