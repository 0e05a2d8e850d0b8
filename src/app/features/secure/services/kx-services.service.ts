import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';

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

@Injectable({ providedIn: 'root' })
export class KxServicesService {
  private readonly base = inject(BaseService);

  getLocateUsForm(): Promise<LocateUsFormModel> {
    return this.base.get(ApiConstant.KX_SERVICES_LOCATE_US_FORM);
  }

  submitLocateUsList(
    request: LocateUsListRequestModel,
  ): Promise<{ kxLocationVenueList: KxLocationVenue[] }> {
    return this.base.post(ApiConstant.KX_SERVICES_LOCATE_US_LIST, request);
  }
}
