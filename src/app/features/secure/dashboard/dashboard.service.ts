import { Injectable, inject } from '@angular/core';
import { clearKeystore, findInKeystore, keystoreSet } from '@core/session/keystore';
import { SessionService } from '@core/session/session.service';
import { Connection } from '@core/start/connection';
import { InitService } from '@core/start/init.service';
import { ApiConstant } from '@core/tables/api.constant';
import { KeystoreKey } from '@core/tables/codes';
import { DeviceInfoModel, HajjStatusModel, UserInquiryModel } from '@core/tables/models';
import { ShowsLoader } from '@core/taps/page-hold';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';

export interface TopTwoAccountModel {
  accountNo?: string;
  accountName: string;
  balance?: string | number;
  /** Chosen for the first or the second place on the dashboard. */
  isFirstTopTwoAccount?: boolean;
  isSecondTopTwoAccount?: boolean;
}

/** All accounts of the user; the flags tell the two that the dashboard shows. */
export interface TopTwoAccountListModel {
  topTwoAccountList: TopTwoAccountModel[];
}

/** Account numbers; null leaves a place empty. */
export interface TopTwoAccountUpdateModel {
  firstTopTwoAccount: string | null;
  secondTopTwoAccount: string | null;
}

const HAS_ACCOUNTS = { needs: ['topTwoAccountList[]'] };

/** The dashboard's calls, and whether this phone may be bound to the user for his messages. */
@Injectable({ providedIn: 'root' })
export class DashboardService {
  private readonly base = inject(BaseService);
  private readonly connection = inject(Connection);
  private readonly init = inject(InitService);
  private readonly session = inject(SessionService);

  /** Both hold until "Log In Again": the server was asked, and the user was. */
  validateBindDevice = false;
  bindDevicePopUp = false;

  /** The last answer: the phone is bound already, and it may show messages. */
  private bindAvailable = false;
  private permissionAvailable = false;
  /** What the server was asked about; there once it has answered. */
  private userDeviceRequest?: DeviceInfoModel;

  getHajjStatus(showLoader: ShowsLoader): Promise<HajjStatusModel> {
    return this.base.get(ApiConstant.DASHBOARD_HAJJSTATUS, { needs: NOT_EMPTY, showLoader });
  }

  getUserInquiry(): Promise<UserInquiryModel> {
    return this.base.get(ApiConstant.USER_INQUIRY, { needs: NOT_EMPTY });
  }

  getBanners(): Promise<unknown> {
    return this.base.get(ApiConstant.DASHBOARD_BANNER, { showLoader: false });
  }

  getAnnouncements(): Promise<unknown> {
    return this.base.get(ApiConstant.DASHBOARD_ANNOUNCEMENT, { showLoader: false });
  }

  getPromotion(): Promise<{ imgName?: string }> {
    return this.base.get(ApiConstant.DASHBOARD_PROMOTION, { showLoader: false });
  }

  getTopTwoAccounts(): Promise<TopTwoAccountListModel> {
    return this.base.get(ApiConstant.DASHBOARD_TOP_TWO_ACCOUNTS, HAS_ACCOUNTS);
  }

  updateTopTwoAccounts(request: TopTwoAccountUpdateModel): Promise<TopTwoAccountListModel> {
    return this.base.post(ApiConstant.DASHBOARD_UPDATE_TOP_TWO_ACCOUNTS, request, HAS_ACCOUNTS);
  }

  updatePreferedName(preferedName: string): Promise<{ preferedName?: string }> {
    return this.base.post(ApiConstant.DASHBOARD_UPDATE_PREFERED_NAME, { preferedName });
  }

  /** Asks the server, once for each login, whether this phone can be bound. */
  async validateDeviceBinding(): Promise<void> {
    if (this.validateBindDevice || this.bindDevicePopUp) return;
    this.validateBindDevice = true;
    // The depositor may have allowed messages since the start, in the phone's settings.
    if (!this.init.deviceInfo.pushNotificationPermission)
      await this.connection.registerForPush(false);
    this.init.deviceInfo.pushNotificationPermission ??= false;
    const request = { ...this.init.deviceInfo };
    const { bindAvailable, permissionAvailable } = await this.base.post<{
      bindAvailable?: boolean;
      permissionAvailable?: boolean;
    }>(ApiConstant.VAL_DEVICE_BIND, request, { outlivesScreen: true, showLoader: false });
    this.bindAvailable = !!bindAvailable;
    this.permissionAvailable = !!permissionAvailable;
    this.userDeviceRequest = request;
  }

  canOfferBinding(): boolean {
    return (
      !this.bindAvailable &&
      this.permissionAvailable &&
      !this.bindDevicePopUp &&
      !!this.userDeviceRequest
    );
  }

  /** Binds this phone to the user: it gets his messages and remembers his name for the login. */
  async confirmDeviceBinding(): Promise<void> {
    await this.base.put(ApiConstant.CONFIRM_DEVICE_BIND, this.userDeviceRequest);
    const { username } = this.session;
    // A finger logs in the one whose secret is stored: it must not be another than the name that shows.
    if (username !== (await findInKeystore(KeystoreKey.USER_IDENTIFIER)))
      clearKeystore(KeystoreKey.DEVICE_SECRET);
    await Promise.allSettled([
      keystoreSet(KeystoreKey.USER_IDENTIFIER, username),
      keystoreSet(KeystoreKey.DEVICE_BINDED, 'true'),
    ]);
    this.init.initResModel.update((reply) => ({ ...reply, isDeviceBinded: true }));
  }
}
