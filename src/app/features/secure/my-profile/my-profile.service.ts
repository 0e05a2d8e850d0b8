import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';
import { onNewLogin } from '@core/session/on-new-login';
import { SessionItemsService } from '@core/session/session-items.service';
import { SharedService } from '@core/shared.service';
import { ApiConstant } from '@core/tables/api.constant';
import { TranslateService } from '@core/text/translate.service';
import { BaseService } from '@core/transport/base.service';
import {
  ChangePasswordRequest,
  ChangeSecureImageRequest,
  PasswordFormModel,
  SecureImageFormModel,
  TransactionLimitFormModel,
  TransactionLimitUpdateRequest,
  UserAlertModel,
  UserAlertValidation,
} from './my-profile.records';

/** The calls of the profile, and what the screens of one of its flows hand to each other. */
@Injectable({ providedIn: 'root' })
export class MyProfileService {
  private readonly base = inject(BaseService);
  private readonly sessionItems = inject(SessionItemsService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  /** The alerts as they were validated. */
  userAlertModel?: UserAlertValidation;
  /** The password has expired, as the last reply of its form says. */
  forceChangePassword = false;
  /** Takes the way back to the menu away, until the profile is left. */
  readonly disableGoBack = new Subject<boolean>();

  constructor() {
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    this.userAlertModel = undefined;
  }

  getUpdateProfileForm(): Promise<object> {
    return this.base.get(ApiConstant.MY_PROFILE_UPDATE_PARTICULARS_FORM);
  }

  /** Opens a page of the profile, by its title in the current language. The particulars need their form first. */
  async beforeRoute(title: string, route: string): Promise<void> {
    if (title === this.translate.text('SECURE.MY_PROFILE.UPDATE_PROFILE.TITLE'))
      this.sessionItems.setSessionItem('updateProfileFormModel', await this.getUpdateProfileForm());
    this.initSession();
    this.shared.navigate(route);
  }

  getChangePasswordForm(): Promise<PasswordFormModel> {
    return this.base.get(ApiConstant.MY_PROFILE_CHANGE_PASSWORD_FORM, { needs: ['result'] });
  }

  submitPasswordUpdate(request: ChangePasswordRequest): Promise<unknown> {
    return this.base.put(ApiConstant.MY_PROFILE_CHANGE_PASSWORD_UPDATE, request);
  }

  getChangeSecureImageForm(): Promise<SecureImageFormModel> {
    return this.base.get(ApiConstant.MY_PROFILE_SECURITY_PICTURE_FORM, { needs: ['result'] });
  }

  submitChangeSecureImageUpdate(
    request: ChangeSecureImageRequest,
  ): Promise<{ result?: { securityImage?: string } }> {
    return this.base.put(ApiConstant.MY_PROFILE_SECURITY_PICTURE_UPDATE, request);
  }

  getTransactionLimit(): Promise<TransactionLimitFormModel> {
    return this.base.get(ApiConstant.MY_PROFILE_TRANSACTION_LIMIT_FORM, { needs: ['result'] });
  }

  updateTransactionLimit(request: TransactionLimitUpdateRequest): Promise<unknown> {
    return this.base.put(ApiConstant.MY_PROFILE_TRANSACTION_LIMIT_UPDATE, request);
  }

  getUserAlertForm(): Promise<UserAlertModel> {
    return this.base.get(ApiConstant.MY_PROFILE_USERALERT, { needs: ['userAlertDetailBO'] });
  }

  validateUserAlert(request: UserAlertModel): Promise<UserAlertValidation> {
    return this.base.post(ApiConstant.MY_PROFILE_USERALERT, request, { needs: ['result'] });
  }

  submitUserAlert(request: UserAlertValidation): Promise<unknown> {
    return this.base.put(ApiConstant.MY_PROFILE_USERALERT, request);
  }
}
