import { Injectable, inject } from '@angular/core';
import { FileService, PdfReply } from '@core/file.service';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import { EForm } from './eform';
import { FormRecord } from './items/form-items';

/** The forms' calls. Nothing is handed in: the server checks a form and prints it. */
@Injectable({ providedIn: 'root' })
export class EformApplicationService {
  private readonly base = inject(BaseService);
  private readonly files = inject(FileService);

  /** Gives the record that a form starts from, with the lists that it offers. */
  init(operation: string, record: FormRecord): Promise<FormRecord> {
    return this.base.post(operation, record, { needs: NOT_EMPTY });
  }

  /** Has the server check a form; the reply is its record from then on. */
  step1(form: EForm, record: FormRecord): Promise<FormRecord> {
    return this.base.post(form.step1, record, { needs: NOT_EMPTY });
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
