import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';

export interface LocateUsFormModel {
  directoryTypeList: OptionModel[];
  stateList: OptionModel[];
  branchCategoryList: OptionModel[];
}

/** The keys of the chosen options. The spelling of the first is the server's. */
export interface LocateUsListRequestModel {
  branchCategor: string;
  directory: string;
  state: string;
}

export interface KxLocationVenue {
  venueName: string;
  venueAddress: string;
  telephoneNo: string;
  faxNo: string;
  latitude: number;
  longitude: number;
}

/** The server fills in what it knows of the depositor. Sent back whole. */
export interface CustomerFeedbackModel {
  name?: string;
  icNo?: string;
  telephoneNo?: string;
  otherTelephoneNo?: string;
  email?: string;
  occupation?: string;
  address?: string;
  postalCode?: string;
  state?: string;
  /** "Thu Jan 04 2024" */
  date?: string;
  /** The category's label, in the user's language. */
  category?: string;
  content?: string;
}

/** The calls of the customer feedback and of the branch locator. */
@Injectable({ providedIn: 'root' })
export class KxServicesService {
  private readonly base = inject(BaseService);

  /** The day that the countdown to wukuf runs to. No screen asks for it yet. */
  getWukuf(): Promise<unknown> {
    return this.base.get(ApiConstant.KX_SERVICES_WUKUF, { useSessionAuth: false });
  }

  retrieveCustomerFeedbackForm(): Promise<CustomerFeedbackModel> {
    return this.base.get(ApiConstant.KX_SERVICES_CUSTOMER_FEEDBACK_FORM, { needs: NOT_EMPTY });
  }

  submitCustomerFeedback(feedback: CustomerFeedbackModel): Promise<unknown> {
    return this.base.post(ApiConstant.KX_SERVICES_CUSTOMER_FEEDBACK, feedback);
  }

  getLocateUsForm(): Promise<LocateUsFormModel> {
    return this.base.get(ApiConstant.KX_SERVICES_LOCATE_US_FORM, {
      needs: ['directoryTypeList[]'],
    });
  }

  submitLocateUsList(
    request: LocateUsListRequestModel,
  ): Promise<{ kxLocationVenueList: KxLocationVenue[] }> {
    return this.base.post(ApiConstant.KX_SERVICES_LOCATE_US_LIST, request, {
      needs: ['kxLocationVenueList[]'],
    });
  }
}
