import { Injectable, inject } from '@angular/core';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { ApiConstant } from '@core/tables/api.constant';
import { ServiceCode } from '@core/tables/codes';
import { BaseService, RequestOptions } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import { PopupsService } from '../popups.service';
import { askIfMoved } from './is-moved';

export interface AccessibleServicesModel {
  /** The user's access list as JSON text; sent back as received. */
  accessibleFunctions?: string;
  /** The open and the restricted services, as lists in markup. */
  accessibleServiceList?: string;
  notAccessibleServiceList?: string;
  isUpdateAvailable?: boolean;
}

interface UserInfoModel extends Pick<AccessibleServicesModel, 'accessibleFunctions'> {
  isMobileNoEmpty?: boolean;
}

/** What a screen needs before it loads anything, in the order in which it is asked for. */
export interface EntryNeeds {
  /** Whoever has none is told so. What follows a "notice" waits for its OK. */
  needsMobileNumber?: 'error' | 'notice';
  /** The service must be open to the user. Any failure leads him to the fallback, and nothing follows. */
  gate?: readonly [service: ServiceCode, fallback: string];
  /** Nothing waits for this answer: that a service is down is the transport's matter. */
  downtime?: ServiceCode;
}

/** The services that are open to the user, and the gate that every payment and hajj service asks on entry. */
@Injectable({ providedIn: 'root' })
export class AccessibleService {
  private readonly base = inject(BaseService);
  private readonly isMoved = askIfMoved();
  private readonly popups = inject(PopupsService);
  private readonly shared = inject(SharedService);

  /** Filled by the dashboard. */
  accessibleServicesModel: AccessibleServicesModel = {};

  constructor() {
    inject(SessionService).loginEnded.subscribe(() => (this.accessibleServicesModel = {}));
  }

  private isKnown(): boolean {
    return this.accessibleServicesModel.accessibleFunctions !== undefined;
  }

  /** For the home screen: which services are open to the user, and whether he has a mobile number. */
  async loadUserInfo(options?: RequestOptions): Promise<void> {
    const { accessibleFunctions, isMobileNoEmpty } = await this.base.get<UserInfoModel>(
      ApiConstant.DASHBOARD_GET_USER_INFO,
      { needs: NOT_EMPTY, showLoader: this.isKnown() || 'holds', ...options },
    );
    this.accessibleServicesModel.accessibleFunctions = accessibleFunctions;
    this.shared.isMobileNoEmpty.set(!!isMobileNoEmpty);
  }

  /** Succeeds when the service is open. */
  validateGeneralAccessibleService(serviceId: ServiceCode): Promise<unknown> {
    const { accessibleFunctions } = this.accessibleServicesModel;
    return this.base.post(ApiConstant.ACCESSIBLE_SERVICES_VALIDATE, {
      accessibleFunctions,
      serviceId,
    });
  }

  /** Gives whether the user has the mobile number that the screen needs; without it there is nothing to load. */
  async enter({ needsMobileNumber, gate, downtime }: EntryNeeds): Promise<boolean> {
    if ((needsMobileNumber || gate) && !this.isKnown()) await this.askAgain();
    const lacksNumber = !!needsMobileNumber && this.shared.isMobileNoEmpty();
    if (needsMobileNumber === 'error') this.shared.validateUserMobileNo();
    else if (lacksNumber) await this.popups.tellAndWait('COMMON.EMPTY_MOBILE_NO_MESSAGE');
    if (gate) await this.pass(...gate);
    if (downtime) void this.shared.validateDowntime(downtime, { showLoader: false });
    return !lacksNumber;
  }

  /** The home screen got no answer. If there is none now, the server has the last word on what follows. */
  private async askAgain(): Promise<void> {
    try {
      await this.loadUserInfo({ showLoader: true, screenTells: true });
    } catch (failure) {
      if (this.isMoved(failure)) throw failure;
    }
  }

  private async pass(service: ServiceCode, fallback: string): Promise<void> {
    try {
      await this.validateGeneralAccessibleService(service);
    } catch (failure) {
      // The fallback would undo the transport's own move.
      if (!this.isMoved(failure)) this.shared.navigate(fallback);
      throw failure;
    }
  }
}
