import { signal } from '@angular/core';
import { BranchCategory } from '@core/tables/codes';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { Answers } from '@shared/flow/answers';
import { Found } from '@shared/form/found';
import {
  Consents,
  ProductChoice,
  TakafulAccount,
  TakafulInitModel,
  TakafulQueryResultModel,
  TakafulQuestionModel,
  TakafulRecordItemModel,
  TakafulRegistrationModel,
} from './takaful.records';

type Chosen<T> = T | null | undefined;

/** A registration or a change of the beneficiary, from its first entry to its submit. */
export class TakafulDraft {
  readonly selectedKxAcc = signal<Chosen<TakafulAccount>>(undefined);
  readonly beneIcNo = signal<Chosen<string>>(undefined);
  /** The user's own number stands in full; the one that a plan has is masked. */
  readonly isBeneTyped = signal(true);

  // Registration
  kxBranchCategoryCode?: BranchCategory;
  readonly selectedState = signal<Chosen<OptionModel>>(undefined);
  readonly selectedBranch = signal<Chosen<OptionModel>>(undefined);
  readonly selectedKXOffice = signal<Chosen<OptionModel>>(undefined);
  readonly introducerNumber = signal<Chosen<string>>(undefined);

  // Maintenance
  /** Nothing until those of the chosen account have arrived. */
  readonly takafulRecordList = signal<readonly TakafulRecordItemModel[] | undefined>(undefined);
  readonly selectedTakafulRecord = signal<Chosen<TakafulRecordItemModel>>(undefined);

  /** The application as the server has returned it for the account, or for its plan. */
  readonly application = new Found<TakafulRegistrationModel>(() => this.plan());
  /** The same with the beneficiary whose number stands in the box. */
  readonly beneficiary = new Found<TakafulRegistrationModel>(() =>
    [this.plan(), this.beneIcNo()].join(),
  );

  /** The application as the first step has sent it on. The later steps write into it, and the first never sees that. */
  takafulRegistrationModel: TakafulRegistrationModel = {};
  readonly takafulQueryResultModel: TakafulQueryResultModel = {};
  readonly product = new Answers<ProductChoice>(() => ({}));
  readonly health = new Answers<TakafulQuestionModel[]>(() => []);
  readonly consents = new Answers<Consents>(() => ({}));

  private plan(): string {
    return [this.selectedKxAcc()?.accNo, this.selectedTakafulRecord()?.refNo].join();
  }
}

/** What a flow has got on opening; its Clear leaves that. */
export class TakafulOffer {
  readonly takafulInitModel = signal<TakafulInitModel>({});
  readonly stateList = signal<readonly OptionModel[] | undefined>(undefined);
  readonly branchMap = signal<BranchesByState | undefined>(undefined);
  tncContent?: string;
}
