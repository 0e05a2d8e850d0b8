/*
 * Sends the takaful requests through the shared transport, taking most addresses from a table
 * keyed by operation and flow type. The page's calls name the type themselves, while calls that
 * carry an application or a validated reply read it from that record. A type that has no address
 * for an operation throws before a request goes out. The look-ups that fill in an application
 * share one private method, which gives the application back for the next call. The service keeps
 * no application itself, so the caller has to pass on the newest one.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant as Api } from '@core/tables/api.constant';
import { TakafulTransactionType } from '@core/tables/codes';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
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

/**
 * Derived from the table, so a new row there can be named in a call without a second list to keep
 * in step.
 */
type Operation = keyof typeof OPERATIONS;

/**
 * Finds the address for one operation and flow. The partial record admits that a row may lack a
 * type: `accounts` with S has an address, but `plans` with N comes out undefined and throws, as
 * does a missing type. The error is thrown at once, not as a rejected promise, because the callers
 * are not async.
 */
function addressOf(operation: Operation, type?: TakafulTransactionType): Api {
  const addresses: Partial<Record<TakafulTransactionType, Api>> = OPERATIONS[operation];
  const address = type && addresses[type];
  if (!address) throw new Error(`A takaful flow of type ${type} has no call for ${operation}.`);
  return address;
}

/** The takaful plans' calls. Where the address goes by the flow, an application names it in `transactionType`. */
@Injectable({ providedIn: 'root' })
export class TakafulService {
  private readonly base = inject(BaseService);

  /**
   * Works for the three flow types, since `accounts` has an address for each. `needs` names the
   * list that the reply has to bring.
   */
  getTakafulInit(type: TakafulTransactionType): Promise<TakafulInitModel> {
    return this.base.get(addressOf('accounts', type), { needs: ['accounts[]'] });
  }

  /**
   * One fixed address, whatever the flow; the states themselves are the request body.
   */
  getRegisteredBranch(states: readonly OptionModel[]): Promise<BranchesByState> {
    return this.base.post(Api.TAKAFUL_REG_BRANCH, states);
  }

  /**
   * For maintenance and status check; a registration has no row here and throws.
   */
  retrieveTakafulRecord(type: TakafulTransactionType, accNo?: string): Promise<TakafulRecordModel> {
    return this.base.post(addressOf('plans', type), { accNo }, { needs: ['takafulRecordList[]'] });
  }

  /**
   * This look-up and the next three differ in their address alone. They exist for N and M, so an
   * application of type S throws.
   */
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

  getTakafulList(type: TakafulTransactionType): Promise<TakafulQueryResultModel> {
    return this.base.get(addressOf('types', type), { needs: ['takafulList[]'] });
  }

  /**
   * The reply is typed as unknown, so a caller must narrow it before reading anything from it.
   */
  checkRegLimit(limit: TakafulLimitResultModel): Promise<unknown> {
    return this.base.post(Api.TAKAFUL_REG_LIMIT, limit);
  }

  /** An empty list means no questions; a reply without one must not pass for that. */
  getQuestionList(
    type: TakafulTransactionType,
  ): Promise<Required<Pick<TakafulQueryResultModel, 'questionList'>>> {
    return this.base.get(addressOf('questions', type), { needs: ['questionList[]'] });
  }

  /**
   * Gives the reply model that `submitTakaful` takes, so this call comes before that one.
   */
  validateTakaful(application: TakafulRegistrationModel): Promise<TakafulReqResModel> {
    return this.base.post(addressOf('validation', application.transactionType), application);
  }

  /**
   * Here the flow type sits one level down, in `result`. A request without a result throws instead
   * of going to a wrong address.
   */
  submitTakaful(request: TakafulReqResModel): Promise<TakafulReqResModel> {
    return this.base.put(addressOf('submit', request.result?.transactionType), request);
  }

  /**
   * The caller names the type here; it is not read from the reply. N and M have a receipt address,
   * and S has its own call below.
   */
  downloadPdf(reply: TakafulReqResModel, type: TakafulTransactionType): Promise<PdfReply> {
    return this.base.post(addressOf('receipt', type), reply);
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
    // The reply must carry `transactionType`, because it becomes the application of the next call,
    // and that call picks its address by it. Without it `addressOf` would throw one step later.
    return this.base.post(addressOf(operation, application.transactionType), application, {
      needs: ['transactionType'],
    });
  }
}
