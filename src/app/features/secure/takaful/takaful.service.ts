import { Injectable, inject, signal } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant as Api } from '@core/tables/api.constant';
import { TakafulTransactionType } from '@core/tables/codes';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { FirstStepEntries } from './first-step-entries';
import {
  TakafulInitModel,
  TakafulLimitResultModel,
  TakafulProviderInitModel,
  TakafulQueryResultModel,
  TakafulRecordModel,
  TakafulRegistrationModel,
  TakafulReqResModel,
  TakafulStatusInfoModel,
} from './takaful.records';

/** The address of each operation for a registration (N), a maintenance (M) and a status check (S). */
const OPERATIONS = {
  accounts: {
    N: Api.TAKAFUL_REG_ACC_LIST,
    M: Api.TAKAFUL_MAINT_ACC_LIST,
    S: Api.TAKAFUL_STATUS_CHECKING_ACC_LIST,
  },
  plans: { M: Api.TAKAFUL_MAINT_TAKAFUL_RECORD, S: Api.TAKAFUL_STATUS_CHECKING_TAKAFUL_RECORD },
  applicant: { N: Api.TAKAFUL_REG_USER_INFO, M: Api.TAKAFUL_MAINT_USER_INFO },
  plan: { N: Api.TAKAFUL_REG_EXISTING_USER_DETAIL, M: Api.TAKAFUL_MAINT_EXISTING_USER_DETAIL },
  beneficiary: { N: Api.TAKAFUL_REG_BENEFICIARY_INFO, M: Api.TAKAFUL_MAINT_BENEFICIARY_INFO },
  firstStep: {
    N: Api.TAKAFUL_REG_VALIDATE_HOST_EMPTY_VALUE,
    M: Api.TAKAFUL_MAINT_VALIDATE_HOST_EMPTY_VALUE,
  },
  types: { N: Api.TAKAFUL_REG_TAKAFUL_LIST, M: Api.TAKAFUL_MAINT_TAKAFUL_LIST },
  questions: { N: Api.TAKAFUL_REG_QUESTION_LIST, M: Api.TAKAFUL_MAINT_QUESTION_LIST },
  validation: { N: Api.TAKAFUL_REG_VALIDATE_FORM, M: Api.TAKAFUL_MAINT_VALIDATE_FORM },
  submit: { N: Api.TAKAFUL_REG_UPDATE_INFAQ, M: Api.TAKAFUL_MAINT_UPDATE_INFAQ },
  receipt: { N: Api.TAKAFUL_REG_DOWNLOAD, M: Api.TAKAFUL_MAINT_DOWNLOAD },
} as const;

type Operation = keyof typeof OPERATIONS;

/** The takaful plans' calls, and what the screens of a flow hand to each other. */
@Injectable({ providedIn: 'root' })
export class TakafulService {
  private readonly base = inject(BaseService);

  /** The application under way. Its `transactionType` picks the address of a call. */
  readonly takafulRegistrationModel = signal<TakafulRegistrationModel>({});
  readonly entries = signal(new FirstStepEntries());
  takafulQueryResultModel: TakafulQueryResultModel = {};
  /** The first step shows its entries again instead of starting afresh. */
  isBackFromNext = false;
  /** The health questions show their answers again. */
  isBackFromConfirm = false;

  // What the first step got on opening; its Clear keeps these.
  readonly takafulInitModel = signal<TakafulInitModel>({});
  readonly stateList = signal<readonly OptionModel[] | undefined>(undefined);
  readonly branchMap = signal<BranchesByState | undefined>(undefined);
  tncContent?: string;
  hasAgreed = false;

  constructor() {
    onNewLogin(() => this.initSession());
  }

  /** Forgets the flow under way; with a type, another begins. */
  initSession(transactionType?: TakafulTransactionType): void {
    this.clear(transactionType);
    this.takafulInitModel.set({});
    this.stateList.set(undefined);
    this.branchMap.set(undefined);
    this.tncContent = undefined;
    this.hasAgreed = false;
  }

  /** Forgets what the user has entered. */
  clear(transactionType?: TakafulTransactionType): void {
    this.takafulRegistrationModel.set({ transactionType });
    this.entries.set(new FirstStepEntries());
    this.takafulQueryResultModel = {};
    this.isBackFromNext = false;
    this.isBackFromConfirm = false;
  }

  getTakafulInit(): Promise<TakafulInitModel> {
    return this.base.get(this.addressOf('accounts'), { needs: ['accounts'] });
  }

  getRegisteredBranch(states: readonly OptionModel[]): Promise<BranchesByState> {
    return this.base.post(Api.TAKAFUL_REG_BRANCH, states);
  }

  retrieveTakafulRecord(accNo?: string): Promise<TakafulRecordModel> {
    return this.base.post(this.addressOf('plans'), { accNo }, { needs: ['takafulRecordList'] });
  }

  retrieveUserDetail(members: TakafulRegistrationModel): Promise<boolean> {
    return this.complete('applicant', members);
  }

  retrieveExistingUserDetail(members: TakafulRegistrationModel): Promise<boolean> {
    return this.complete('plan', members);
  }

  retrieveBeneficiaryInfo(members: TakafulRegistrationModel): Promise<boolean> {
    return this.complete('beneficiary', members);
  }

  validateTakafulHostEmptyValue(members: TakafulRegistrationModel = {}): Promise<boolean> {
    return this.complete('firstStep', members);
  }

  getTakafulList(): Promise<TakafulQueryResultModel> {
    return this.base.get(this.addressOf('types'), { needs: ['takafulList'] });
  }

  checkRegLimit(limit: TakafulLimitResultModel): Promise<unknown> {
    return this.base.post(Api.TAKAFUL_REG_LIMIT, limit);
  }

  /** An empty list means no questions; a reply without one must not pass for that. */
  getQuestionList(): Promise<Required<Pick<TakafulQueryResultModel, 'questionList'>>> {
    return this.base.get(this.addressOf('questions'), { needs: ['questionList'] });
  }

  validateTakaful(application: TakafulRegistrationModel): Promise<TakafulReqResModel> {
    return this.base.post(this.addressOf('validation'), application);
  }

  submitTakaful(request: TakafulReqResModel): Promise<TakafulReqResModel> {
    return this.base.put(this.addressOf('submit'), request);
  }

  /** The flow is over by then, so the caller says which it was. */
  downloadPdf(reply: TakafulReqResModel, type: TakafulTransactionType): Promise<PdfReply> {
    return this.base.post(this.addressOf('receipt', type), reply);
  }

  downloadStatusCheckingPdf(plan: TakafulStatusInfoModel): Promise<PdfReply> {
    return this.base.post(Api.TAKAFUL_STATUS_CHECKING_DOWNLOAD, plan);
  }

  getTakafulProviderList(): Promise<TakafulProviderInitModel> {
    return this.base.get(Api.TAKAFUL_PROVIDER_LIST);
  }

  /**
   * Sends the application with these members, and the reply takes its place. False when the reply came too late:
   * the application was cleared meanwhile, or sent again.
   */
  private async complete(
    operation: Operation,
    members: TakafulRegistrationModel,
  ): Promise<boolean> {
    const sent = { ...this.takafulRegistrationModel(), ...members };
    this.takafulRegistrationModel.set(sent);
    const reply = await this.base.post<TakafulRegistrationModel>(this.addressOf(operation), sent, {
      needs: ['transactionType'],
    });
    const isAwaited = this.takafulRegistrationModel() === sent;
    if (isAwaited) this.takafulRegistrationModel.set(reply);
    return isAwaited;
  }

  private addressOf(
    operation: Operation,
    type = this.takafulRegistrationModel().transactionType ??
      TakafulTransactionType.STATUS_CHECKING,
  ): Api {
    const addresses: Partial<Record<TakafulTransactionType, Api>> = OPERATIONS[operation];
    const address = addresses[type];
    if (!address) throw new Error(`A takaful flow of type ${type} has no call for ${operation}.`);
    return address;
  }
}
