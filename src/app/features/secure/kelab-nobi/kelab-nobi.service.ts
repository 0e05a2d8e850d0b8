/*
 * Turns each of the club's requests into a call of the shared transport. Requests that differ
 * between a registration and a maintenance take the flow and read their address from its
 * `operations`; the others have an address of their own. A flow uses them in a fixed order: load
 * the form, validate the record, insert the validated reply, download the receipt. The `needs`
 * options name the parts of a reply that its users rely on.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { A_LIST } from '@core/transport/reply';
import { AccountSummaryItemModel } from '@features/secure/my-accounts/accounts.records';
import { AccountsService } from '@features/secure/my-accounts/accounts.service';
import {
  KelabNobiActivityModel,
  KelabNobiDirectoryModel,
  KelabNobiMembershipModel,
  KelabNobiRegModel,
  KelabNobiRegResponseModel,
  PrimaryAccountModel,
} from './kelab-nobi.records';
import { MembershipFlow } from './membership/membership-flows';

type Category = KelabNobiRegModel['categoryCode'];

/** The club's calls. */
@Injectable({ providedIn: 'root' })
export class KelabNobiService {
  private readonly accounts = inject(AccountsService);
  private readonly base = inject(BaseService);

  /** The activity that was chosen from the list. */
  kelabNobiActivityModel: KelabNobiActivityModel = {};

  /**
   * Reads only the first group of the summary; accounts in further groups don't appear on the
   * club's screens. A missing group or list gives an empty array, while a failed request still
   * rejects.
   */
  async getAccounts(): Promise<AccountSummaryItemModel[]> {
    return (await this.accounts.getAccountsSummary()).groups?.[0]?.accountList ?? [];
  }

  validateTokenPermission(): Promise<{ status?: unknown }> {
    return this.base.get(ApiConstant.KELAB_NOBI_VALIDATE_TOKEN);
  }

  /**
   * The id is encoded so that a slash in it can't split the path. Without an id the address ends
   * in a slash. `education` is needed because the member's level decides which part of the record
   * the form edits.
   */
  getKelabNobiRegForm(
    { operations }: MembershipFlow,
    { accRelId = '', accType }: PrimaryAccountModel,
    r: string,
  ): Promise<KelabNobiRegModel> {
    return this.base.get(`${operations.form}/${encodeURIComponent(accRelId)}`, {
      params: { t: accType, r },
      needs: ['education'],
    });
  }

  validateKelabNobi(
    { operations }: MembershipFlow,
    record: KelabNobiRegModel,
  ): Promise<KelabNobiRegResponseModel> {
    return this.base.post(operations.validate, record, { needs: ['result'] });
  }

  /**
   * Sends the validation's reply as it came, wrapper included. The answer is `Partial` and states
   * no `needs`: `result` can be absent here, unlike after a validation.
   */
  insertKelabNobi(
    { operations }: MembershipFlow,
    validation: KelabNobiRegResponseModel,
  ): Promise<Partial<KelabNobiRegResponseModel>> {
    return this.base.put(operations.insert, validation);
  }

  downloadKelabNobiAckPdf(
    { operations }: MembershipFlow,
    record: KelabNobiRegModel,
  ): Promise<PdfReply> {
    return this.base.post(operations.download, record);
  }

  /**
   * `??` turns a null category into an absent one, yet keeps a category of 0 or an empty text.
   */
  getKelabNobiCityList(category: Category, state: string): Promise<{ cityList?: OptionModel[] }> {
    return this.base.get(ApiConstant.KELAB_NOBI_CITY, {
      params: { t: category ?? undefined, s: state },
      needs: ['cityList[]'],
    });
  }

  getKelabNobiSchoolList(
    category: Category,
    city: string,
  ): Promise<{ schoolList?: OptionModel[] }> {
    return this.base.get(ApiConstant.KELAB_NOBI_SCHOOL, {
      params: { t: category ?? undefined, p: city },
      needs: ['schoolList[]'],
    });
  }

  getKelabNobiBranch(state: string): Promise<OptionModel[]> {
    return this.base.get(ApiConstant.KELAB_NOBI_BRANCH, { params: { s: state }, needs: A_LIST });
  }

  getKelabNobiMembership(accRelId: string, accType: string): Promise<KelabNobiMembershipModel> {
    return this.base.get(`${ApiConstant.KELAB_NOBI_MEMBERSHIP}/${encodeURIComponent(accRelId)}`, {
      params: { t: accType },
    });
  }

  downloadKelabNobiMembership(card: KelabNobiMembershipModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.KELAB_NOBI_MEMBERSHIP_DOWNLOAD, card);
  }

  getKelabNobiState(): Promise<OptionModel[]> {
    return this.base.get(ApiConstant.KELAB_NOBI_STATE, { needs: A_LIST });
  }

  getKelabNobiDirectory(state: string): Promise<KelabNobiDirectoryModel> {
    return this.base.get(`${ApiConstant.KELAB_NOBI_DIRECTORY}/${encodeURIComponent(state)}`, {
      needs: ['directories[]'],
    });
  }

  getKelabNobiActivities(): Promise<KelabNobiActivityModel[]> {
    return this.base.get(ApiConstant.KELAB_NOBI_ACTIVITY, { needs: A_LIST });
  }

  /**
   * The address comes from the caller, not from a constant. The type asked for is general binary,
   * which fits a picture as well as a PDF.
   */
  downloadKelabNobiActivityPdf(address: string): Promise<Blob> {
    return this.base.getResource(address, 'application/octet-stream');
  }
}
