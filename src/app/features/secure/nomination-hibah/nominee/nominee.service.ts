/*
 * Fetches the user's accounts and then, by the accRelId of one of them, the nominees named on it.
 */
import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { NomineeFormModel, NomineeListModel } from './nominees';

/** Whom the user has named on his accounts. */
@Injectable({ providedIn: 'root' })
export class NomineeService {
  private readonly base = inject(BaseService);

  initNominee(): Promise<NomineeFormModel> {
    return this.base.get(ApiConstant.NOMINEE_INIT, { needs: ['accounts[]'] });
  }

  getNominee(accRelId: string): Promise<NomineeListModel> {
    // The id must stay one segment of the path: encoded, 12/3 is sent as 12%2F3.
    return this.base.get(`${ApiConstant.NOMINEE_GET_NOMINEE}/${encodeURIComponent(accRelId)}`);
  }
}
