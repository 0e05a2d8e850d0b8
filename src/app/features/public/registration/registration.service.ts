import { Injectable, inject } from '@angular/core';
import { BaseService } from '../../../core/base.service';
import { ApiConstant } from '../../../core/tables/api.constant';

/** The depositor as he registers; sent at the first two steps. */
export interface RegistrationModel {
  idNo?: string;
  accountNo?: string;
  /** The server's token of this registration. */
  tokenId?: string;
  mobileNo?: string;
}

@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly base = inject(BaseService);

  /** The record of the steps under way. */
  RegDisplayModel?: RegistrationModel;

  submitRegInput(request: RegistrationModel): Promise<{ tokenId: string }> {
    return this.base.post(ApiConstant.REGISTRATION_FTR_STEP_1, request);
  }
}
