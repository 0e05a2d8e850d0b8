/*
 * Carries the server calls of the profile's pages and holds the little state they share: the
 * signal that takes the way back away, and the copy of the terms. Forms are read with get and
 * changes are sent with put; where a check comes first, it is a post to the same address. Opening
 * the particulars also starts a draft, and that must succeed before the navigation.
 */
import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';
import { FileService, PdfReply } from '@core/file.service';
import { SharedService } from '@core/shared.service';
import { ApiConstant } from '@core/tables/api.constant';
import { ActiveTokenList, TransactionStatusModel } from '@core/tables/models';
import { TranslateService } from '@core/text/translate.service';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import { Drafts } from '@shared/flow/drafts';
import { CodedParticulars } from '@shared/particulars/particulars.records';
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
import { UpdateProfileDraft } from './update-profile/update-profile-draft';
import { prepareForm, ticksOf } from './update-profile/update-profile-form';

/**
 * Both the check and the submission of an update answer with this. Each part is optional, so
 * callers must allow for a reply without a result or tokens.
 */
interface UpdateProfileReply {
  result?: { rejectedErrorMessage?: string; transactionStatus?: TransactionStatusModel };
  activeTokenList?: ActiveTokenList;
}

/** The calls of the profile. */
@Injectable({ providedIn: 'root' })
export class MyProfileService {
  private readonly base = inject(BaseService);
  private readonly drafts = inject(Drafts);
  private readonly file = inject(FileService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  /**
   * Stays undefined until a read succeeds, which is what lets getTncPdf try again after a failure.
   */
  private tncPdfBlob?: Blob;
  /** Takes the way back to the menu away, until the profile is left. */
  readonly disableGoBack = new Subject<boolean>();

  getUpdateProfileForm(): Promise<CodedParticulars> {
    return this.base.get(ApiConstant.MY_PROFILE_UPDATE_PARTICULARS_FORM, { needs: NOT_EMPTY });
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
  async loadUpdateProfile(): Promise<UpdateProfileDraft> {
    // Awaited before the draft begins: when the load or its preparation fails, an earlier draft is
    // left as it was.
    const record = prepareForm(await this.getUpdateProfileForm());
    const draft = this.drafts.begin(UpdateProfileDraft);
    // The ticks are worked out from the record that prepareForm returned, not from the raw reply.
    draft.entries = { record, ticks: ticksOf(record) };
    return draft;
  }

  /** Opens a page of the profile, by its title in the current language. The particulars need their form first. */
  async beforeRoute(title: string, route: string): Promise<void> {
    // Compares translated texts, so the title must be in the language in use now. A load that
    // fails rejects here, and the page is not opened.
    if (title === this.translate.text('SECURE.MY_PROFILE.UPDATE_PROFILE.TITLE'))
      await this.loadUpdateProfile();
    this.shared.navigate(route);
  }

  /** Shares the terms that come with the app. A document that can't be read is not shared, and nothing is said. */
  async getTncPdf(): Promise<void> {
    // Reads only while nothing is kept. A reply that is not ok, which fetch does not reject, and a
    // failed read both end as undefined, so the next call reads again. The type is set here,
    // whatever the reply's headers say.
    this.tncPdfBlob ??= await fetch('assets/file/TERMA DAN SYARAT VAO_updated v1.2.pdf')
      .then(async (reply) =>
        reply.ok ? new Blob([await reply.arrayBuffer()], { type: 'application/pdf' }) : undefined,
      )
      .catch(() => undefined);
    // Outside the catch above: a failure in sharing does reach the caller.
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
    // The list of alerts stands at the top of this reply, whereas the password, picture and limit
    // forms need a result around theirs.
    return this.base.get(ApiConstant.MY_PROFILE_USERALERT, { needs: ['userAlertDetailBO[]'] });
  }

  validateUserAlert(request: UserAlertModel): Promise<UserAlertValidation> {
    return this.base.post(ApiConstant.MY_PROFILE_USERALERT, request, { needs: ['result'] });
  }

  /**
   * Takes a record of the kind that validateUserAlert returns, with room for the proof of the TAC,
   * and puts it to the same address.
   */
  submitUserAlert(request: UserAlertValidation): Promise<unknown> {
    return this.base.put(ApiConstant.MY_PROFILE_USERALERT, request);
  }
}
