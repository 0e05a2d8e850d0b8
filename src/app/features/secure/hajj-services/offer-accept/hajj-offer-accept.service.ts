/*
 * Fetches the depositor's recorded answer with a single GET. The request takes no argument, so the
 * caller names neither an offer nor a person.
 */
import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import { HajjOfferAcceptDetailsModel } from './offer-accept.records';

@Injectable({ providedIn: 'root' })
export class HajjOfferAcceptService {
  private readonly base = inject(BaseService);

  getHajjOfferAcceptanceDetails(): Promise<HajjOfferAcceptDetailsModel> {
    return this.base.get(ApiConstant.HAJJ_SERVICES_OFFER_POSTPONE_DETAILS, { needs: NOT_EMPTY });
  }
}
