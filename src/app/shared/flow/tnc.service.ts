import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';

export type TermsCode = `termsConditions.${
  | 'FTR'
  | 'HJR'
  | 'HOAPDPA'
  | 'hajjAppeal'
  | 'DAM'
  | 'QURBAN'
  | 'TTA'
  | 'ISR'
  | 'ISM'
  | 'NCA'
  | 'HACA'
  | 'KXR'}`;

export interface Terms {
  title?: string;
  /** Markup. */
  content: string;
}

/** The terms and conditions of the fund's services. */
@Injectable({ providedIn: 'root' })
export class TncService {
  private readonly base = inject(BaseService);

  getTnc(code: TermsCode): Promise<Terms> {
    // Nobody can agree to an empty page.
    return this.base.get(`${ApiConstant.TERMSCONDITION}/${code}`, { needs: ['content'] });
  }
}
