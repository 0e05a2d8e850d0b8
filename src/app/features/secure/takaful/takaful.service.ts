import { Injectable, inject, signal } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant as Api } from '@core/tables/api.constant';
import { TakafulTransactionType } from '@core/tables/codes';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { Answers } from '@shared/flow/answers';
import { FirstStepEntries } from './first-step-entries';
import {
  Consents,
  ProductChoice,
  TakafulInitModel,
  TakafulLimitResultModel,
  TakafulProviderInitModel,
  TakafulQueryResultModel,
  TakafulQuestionModel,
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

  /** The flow under way. It picks the address of a call. */
  private transactionType?: TakafulTransactionType;
  readonly entries = signal(new FirstStepEntries());
  /** The application as the first step has sent it on. The later steps write into it, and the first never sees that. */
  takafulRegistrationModel: TakafulRegistrationModel = {};
  takafulQueryResultModel: TakafulQueryResultModel = {};
  product = new Answers<ProductChoice>(() => ({}));
  health = new Answers<TakafulQuestionModel[]>(() => []);
  consents = new Answers<Consents>(() => ({}));

  // What the first step got on opening; its Clear keeps these.
  readonly takafulInitModel = signal<TakafulInitModel>({});
  readonly stateList = signal<readonly OptionModel[] | undefined>(undefined);
  readonly branchMap = signal<BranchesByState | undefined>(undefined);
  tncContent?: string;
  /** The terms were agreed to, or could not be loaded. */
  areTermsSettled = false;

  constructor() {
    onNewLogin(() => this.initSession());
  }

  /** Forgets the flow under way; with a type, another begins. */
  initSession(transactionType?: TakafulTransactionType): void {
    this.transactionType = transactionType;
    this.clear();
    this.takafulInitModel.set({});
    this.stateList.set(undefined);
    this.branchMap.set(undefined);
    this.tncContent = undefined;
    this.areTermsSettled = false;
  }

  /** Forgets what the user has entered. */
  clear(): void {
    this.entries.set(new FirstStepEntries());
    this.takafulRegistrationModel = {};
    this.takafulQueryResultModel = {};
    this.product = new Answers<ProductChoice>(() => ({}));
    this.health = new Answers<TakafulQuestionModel[]>(() => []);
    this.consents = new Answers<Consents>(() => ({}));
  }

  getTakafulInit(): Promise<TakafulInitModel> {
    return this.base.get(this.addressOf('accounts'), { needs: ['accounts[]'] });
  }

  getRegisteredBranch(states: readonly OptionModel[]): Promise<BranchesByState> {
    return this.base.post(Api.TAKAFUL_REG_BRANCH, states);
  }

  retrieveTakafulRecord(accNo?: string): Promise<TakafulRecordModel> {
    return this.base.post(this.addressOf('plans'), { accNo }, { needs: ['takafulRecordList[]'] });
  }

  retrieveUserDetail(application: TakafulRegistrationModel): Promise<TakafulRegistrationModel> {
    return this.complete('applicant', application);
  }

  retrieveExistingUserDetail(
    application: TakafulRegistrationModel,
  ): Promise<TakafulRegistrationModel> {
    return this.complete('plan', application);
  }

  retrieveBeneficiaryInfo(
    application: TakafulRegistrationModel,
  ): Promise<TakafulRegistrationModel> {
    return this.complete('beneficiary', application);
  }

  validateTakafulHostEmptyValue(
    application: TakafulRegistrationModel,
  ): Promise<TakafulRegistrationModel> {
    return this.complete('firstStep', application);
  }

  getTakafulList(): Promise<TakafulQueryResultModel> {
    return this.base.get(this.addressOf('types'), { needs: ['takafulList[]'] });
  }

  checkRegLimit(limit: TakafulLimitResultModel): Promise<unknown> {
    return this.base.post(Api.TAKAFUL_REG_LIMIT, limit);
  }

  /** An empty list means no questions; a reply without one must not pass for that. */
  getQuestionList(): Promise<Required<Pick<TakafulQueryResultModel, 'questionList'>>> {
    return this.base.get(this.addressOf('questions'), { needs: ['questionList[]'] });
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

  /** Sends an application, and gives it back with what the server has looked up. */
  private complete(
    operation: Operation,
    application: TakafulRegistrationModel,
  ): Promise<TakafulRegistrationModel> {
    const { transactionType } = this;
    const body = { ...application, transactionType };
    return this.base.post(this.addressOf(operation), body, { needs: ['transactionType'] });
  }

  private addressOf(
    operation: Operation,
    type = this.transactionType ?? TakafulTransactionType.STATUS_CHECKING,
  ): Api {
    const addresses: Partial<Record<TakafulTransactionType, Api>> = OPERATIONS[operation];
    const address = addresses[type];
    if (!address) throw new Error(`A takaful flow of type ${type} has no call for ${operation}.`);
    return address;
  }
}
