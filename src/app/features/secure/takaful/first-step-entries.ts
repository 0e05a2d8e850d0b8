import { signal } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { TakafulAccount, TakafulRecordItemModel } from './takaful.records';

type Chosen<T> = T | null | undefined;

/** What the first step of either flow holds beside the application. Only a Find or Next writes it into that. */
export class FirstStepEntries {
  readonly selectedKxAcc = signal<Chosen<TakafulAccount>>(undefined);
  readonly beneIcNo = signal<Chosen<string>>(undefined);
  /** The applicant's particulars have arrived, and the rest of the step shows. */
  readonly hasDetails = signal(false);
  /** Not while a beneficiary is looked up, nor after one was refused. */
  readonly hasBeneficiary = signal(false);

  // Registration
  readonly selectedState = signal<Chosen<OptionModel>>(undefined);
  readonly selectedBranch = signal<Chosen<OptionModel>>(undefined);
  readonly selectedKXOffice = signal<Chosen<OptionModel>>(undefined);
  readonly introducerNumber = signal<Chosen<string>>(undefined);

  // Maintenance
  readonly takafulRecordList = signal<readonly TakafulRecordItemModel[]>([]);
  readonly selectedTakafulRecord = signal<Chosen<TakafulRecordItemModel>>(undefined);
  /** A beneficiary was looked up since the plan's details arrived. */
  isBeneChanged = false;
}
