import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';
import { FileService, PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { SharedService } from '@core/shared.service';
import { ApiConstant } from '@core/tables/api.constant';
import { ActiveTokenList, TransactionStatusModel } from '@core/tables/models';
import { TranslateService } from '@core/text/translate.service';
import { BaseService } from '@core/transport/base.service';
import { CodedParticulars, UpdateProfileFormModel } from '@shared/particulars/particulars.records';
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
import {
  UpdateProfileReceipt,
  UpdateProfileRequest,
  UpdateProfileValidation,
} from './update-profile/update-profile-bodies';
import { Ticks, prepareForm, ticksOf } from './update-profile/update-profile-form';

interface UpdateProfileReply {
  result?: { rejectedErrorMessage?: string; transactionStatus?: TransactionStatusModel };
  activeTokenList?: ActiveTokenList;
}

/** The calls of the profile, and what the screens of one of its flows hand to each other. */
@Injectable({ providedIn: 'root' })
export class MyProfileService {
  private readonly base = inject(BaseService);
  private readonly file = inject(FileService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  /** The particulars that the input page edits in place, and their copy as it was validated. */
  updateProfileFormModel?: UpdateProfileFormModel;
  /** The answers beside them. */
  ticks?: Ticks;
  updateProfileModel?: UpdateProfileFormModel;
  /** He has come back to the input, which holds entries that he has not touched again. */
  isResumed = false;
  /** The user has replaced a masked value, which now shows as it is. */
  isEmailChanged = false;
  isSpouseIcChanged = false;
  isSpousePhoneNoChanged = false;
  private tncPdfBlob?: Blob;
  /** The alerts as the server had them, for Clear. */
  loadedAlerts?: UserAlertModel;
  /** The alerts as they were validated. */
  userAlertModel?: UserAlertValidation;
  /** The password has expired, as the last reply of its form says. */
  forceChangePassword = false;
  /** Takes the way back to the menu away, until the profile is left. */
  readonly disableGoBack = new Subject<boolean>();

  constructor() {
    onNewLogin(() => this.reset());
  }

  initSession(): void {
    this.updateProfileModel = undefined;
    this.isResumed = false;
    this.isEmailChanged = this.isSpouseIcChanged = this.isSpousePhoneNoChanged = false;
    this.loadedAlerts = undefined;
    this.userAlertModel = undefined;
  }

  /** Ends every flow, and forgets the particulars too. */
  reset(): void {
    this.updateProfileFormModel = this.ticks = undefined;
    this.forceChangePassword = false;
    this.initSession();
  }

  getUpdateProfileForm(): Promise<CodedParticulars> {
    return this.base.get(ApiConstant.MY_PROFILE_UPDATE_PARTICULARS_FORM, { needs: ['fullName'] });
  }

  validateUpdateProfile(request: UpdateProfileValidation): Promise<UpdateProfileReply> {
    return this.base.post(ApiConstant.MY_PROFILE_UPDATE_PARTICULARS, request);
  }

  submitUpdateProfile(request: UpdateProfileRequest): Promise<UpdateProfileReply> {
    return this.base.put(ApiConstant.MY_PROFILE_UPDATE_PARTICULARS, request);
  }

  downloadUpdateProfileAck(request: UpdateProfileReceipt): Promise<PdfReply> {
    return this.base.post(ApiConstant.MY_PROFILE_UPDATE_DOWNLOAD, request);
  }

  /** Begins an update with the particulars as the server has them now. */
  async loadUpdateProfile(): Promise<UpdateProfileFormModel> {
    const form = prepareForm(await this.getUpdateProfileForm());
    this.initSession();
    this.ticks = ticksOf(form);
    return (this.updateProfileFormModel = form);
  }

  /** Opens a page of the profile, by its title in the current language. The particulars need their form first. */
  async beforeRoute(title: string, route: string): Promise<void> {
    if (title === this.translate.text('SECURE.MY_PROFILE.UPDATE_PROFILE.TITLE'))
      await this.loadUpdateProfile();
    else this.initSession();
    this.shared.navigate(route);
  }

  /** Shares the terms that come with the app. A document that can't be read is not shared, and nothing is said. */
  async getTncPdf(): Promise<void> {
    this.tncPdfBlob ??= await fetch('assets/file/TERMA DAN SYARAT VAO_updated v1.2.pdf')
      .then(async (reply) =>
        reply.ok ? new Blob([await reply.arrayBuffer()], { type: 'application/pdf' }) : undefined,
      )
      .catch(() => undefined);
    if (this.tncPdfBlob)
      await this.file.resolveLocalFileSystem(this.tncPdfBlob, 'TERMA_DAN_SYARAT_VAO.pdf');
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
    return this.base.get(ApiConstant.MY_PROFILE_USERALERT, { needs: ['userAlertDetailBO[]'] });
  }

  /** Begins a change of the alerts. */
  async loadUserAlerts(): Promise<UserAlertModel> {
    this.loadedAlerts = await this.getUserAlertForm();
    return structuredClone(this.loadedAlerts);
  }

  validateUserAlert(request: UserAlertModel): Promise<UserAlertValidation> {
    return this.base.post(ApiConstant.MY_PROFILE_USERALERT, request, { needs: ['result'] });
  }

  submitUserAlert(request: UserAlertValidation): Promise<unknown> {
    return this.base.put(ApiConstant.MY_PROFILE_USERALERT, request);
  }
}
