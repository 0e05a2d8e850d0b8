import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { CommonModalService } from './popups/common-modal.service';
import { SessionService } from './session/session.service';
import { ApiConstant } from './tables/api.constant';
import { DowntimeLevel, ServiceCode } from './tables/codes';
import { HajjStatusModel, OptionModel } from './tables/models';
import { RouteConstant } from './tables/route.constant';
import { TranslateService } from './text/translate.service';
import { BaseService, RequestOptions } from './transport/base.service';
import { A_LIST, NOT_EMPTY } from './transport/reply';
import { DroppedCall } from './transport/request-failure';

export const scrollToTop = (): void => window.scrollTo({ top: 0, left: 0, behavior: 'smooth' });

/** What almost every screen needs: moving between screens, the checks on entry, and the flags that features share. */
@Injectable({ providedIn: 'root' })
export class SharedService {
  private readonly router = inject(Router);
  private readonly base = inject(BaseService);
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);

  readonly isLogin = inject(SessionService).isLogin;
  readonly hajjStatus = signal<HajjStatusModel>({});
  /** The user has no registered mobile number, so no TAC can reach him. */
  readonly isMobileNoEmpty = signal(false);
  /** The payment that brought the app back from the FPX network. */
  fpxTxnId?: string;

  constructor() {
    inject(SessionService).loginEnded.subscribe(() => {
      this.hajjStatus.set({});
      this.isMobileNoEmpty.set(false);
    });
  }

  /** Opens a screen at its top, without changing the visible address. With 'back' it still has what was entered. */
  navigate(address: string, info?: 'back' | 'step-up' | object): void {
    void this.router.navigateByUrl(address, { skipLocationChange: true, info });
    scrollToTop();
  }

  /** Fails while a service is down; the transport has then told the user. */
  validateDowntime(
    serviceCode: ServiceCode,
    options?: Pick<RequestOptions, 'outlivesScreen' | 'showLoader'>,
  ): Promise<unknown> {
    return this.base.get(`${ApiConstant.DOWNTIME_VALIDATION}/${DowntimeLevel.SERVICE}`, {
      params: { t: serviceCode },
      ...options,
    });
  }

  /** Services that need a TAC ask this on entry and stop when it gives false. */
  validateUserMobileNo(): boolean {
    if (this.isMobileNoEmpty())
      this.modal.showErrorPopup(this.translate.text('COMMON.EMPTY_MOBILE_NO_MESSAGE'));
    return !this.isMobileNoEmpty();
  }

  /** The hajj status, which names the season. Where the dashboard got none, it is asked for again. */
  async getSeason(): Promise<HajjStatusModel> {
    if (!Object.keys(this.hajjStatus()).length) {
      const status = await this.base.get<HajjStatusModel>(ApiConstant.DASHBOARD_HAJJSTATUS, {
        needs: NOT_EMPTY,
      });
      this.hajjStatus.set(status);
      // Who must update his particulars first is sent there from the dashboard.
      if (status.forceUpdateProfile) {
        this.navigate(RouteConstant.SECURE_DASHBOARD);
        throw new DroppedCall();
      }
    }
    return this.hajjStatus();
  }

  getUserOption(code: string, lang?: string): Promise<OptionModel[]> {
    return this.base.get(`${ApiConstant.USER_OPTIONS}/${encodeURIComponent(code)}`, {
      params: { lang },
      needs: A_LIST,
    });
  }
}
