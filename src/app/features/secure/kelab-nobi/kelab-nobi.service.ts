import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { A_LIST } from '@core/transport/reply';
import { AccountSummaryItemModel } from '@features/secure/my-accounts/accounts.records';
import { AccountsService } from '@features/secure/my-accounts/accounts.service';
import { newestOnly } from '@shared/newest';
import {
  KelabNobiActivityModel,
  KelabNobiDirectoryModel,
  KelabNobiFormSelectModel,
  KelabNobiMembershipModel,
  KelabNobiRegModel,
  KelabNobiRegResponseModel,
  PrimaryAccountModel,
} from './kelab-nobi.records';
import { MAINTENANCE, MembershipFlow, REGISTRATION } from './membership/membership-flows';

/** Which reply the member's record is from. */
export type Stage = 'form' | 'validated' | 'submitted';

type Category = KelabNobiRegModel['categoryCode'];

/** What its screens hand to each other, with the first values. */
class ClubFlow {
  transactionType?: string;
  stage?: Stage;
  kelabNobiRegModel?: KelabNobiRegResponseModel;
  kelabNobiFormSelectModel?: KelabNobiFormSelectModel;
  /** The member's level, as it was validated. */
  nobiType?: string;
  kelabNobiActivityModel: KelabNobiActivityModel = {};
}

/** The club's calls. */
@Injectable({ providedIn: 'root' })
export class KelabNobiService extends ClubFlow {
  private readonly accounts = inject(AccountsService);
  private readonly base = inject(BaseService);
  private readonly newest = newestOnly();

  constructor() {
    super();
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    Object.assign(this, new ClubFlow());
  }

  /** The flow under way. */
  get flow(): MembershipFlow {
    return this.transactionType === REGISTRATION.transactionType ? REGISTRATION : MAINTENANCE;
  }

  /** The member's record, for a screen whose route has made sure that there is one. */
  get record(): KelabNobiRegModel {
    return (this.kelabNobiRegModel as KelabNobiRegResponseModel).result;
  }

  keep(stage: Stage, reply: KelabNobiRegResponseModel): void {
    this.stage = stage;
    this.kelabNobiRegModel = reply;
  }

  /** Before the menu opens a flow: loads its form for the user's own account. */
  async beforeRoute(flow: MembershipFlow): Promise<void> {
    const accounts = await this.newest(this.getAccounts());
    const primaryKxAcc = accounts.find(({ accType }) => accType === 'PA');
    await this.loadForm(flow, primaryKxAcc ?? {}, flow.transactionType);
  }

  async loadForm(flow: MembershipFlow, account: PrimaryAccountModel, r: string): Promise<void> {
    this.initSession();
    this.transactionType = flow.transactionType;
    const form = this.getKelabNobiRegForm(account.accRelId, account.accType, r);
    this.keep('form', { result: await this.newest(form) });
  }

  async getAccounts(): Promise<AccountSummaryItemModel[]> {
    return (await this.accounts.getAccountsSummary()).groups?.[0]?.accountList ?? [];
  }

  validateTokenPermission(): Promise<{ status?: unknown }> {
    return this.base.get(ApiConstant.KELAB_NOBI_VALIDATE_TOKEN);
  }

  getKelabNobiRegForm(
    accRelId: string | undefined,
    accType: string | undefined,
    r: string,
  ): Promise<KelabNobiRegModel> {
    return this.base.get(`${this.flow.operations.form}/${encodeURIComponent(accRelId ?? '')}`, {
      params: { t: accType, r },
      needs: ['education'],
    });
  }

  validateKelabNobi(record: KelabNobiRegModel): Promise<KelabNobiRegResponseModel> {
    return this.base.post(this.flow.operations.validate, record, { needs: ['result'] });
  }

  insertKelabNobi(
    validation: KelabNobiRegResponseModel,
  ): Promise<Partial<KelabNobiRegResponseModel>> {
    return this.base.put(this.flow.operations.insert, validation);
  }

  downloadKelabNobiAckPdf(record: KelabNobiRegModel): Promise<PdfReply> {
    return this.base.post(this.flow.operations.download, record);
  }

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

  downloadKelabNobiActivityPdf(address: string): Promise<Blob> {
    return this.base.getResource(address, 'application/octet-stream');
  }
}
