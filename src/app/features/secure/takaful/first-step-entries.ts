import { signal } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { Found } from '@shared/form/found';
import {
  TakafulAccount,
  TakafulRecordItemModel,
  TakafulRegistrationModel,
} from './takaful.records';

type Chosen<T> = T | null | undefined;

/** What the first step of either flow holds, and the application that was found for it. */
export class FirstStepEntries {
  readonly selectedKxAcc = signal<Chosen<TakafulAccount>>(undefined);
  readonly beneIcNo = signal<Chosen<string>>(undefined);
  /** The user's own number stands in full; the one that a plan has is masked. */
  readonly isBeneTyped = signal(true);

  // Registration
  readonly selectedState = signal<Chosen<OptionModel>>(undefined);
  readonly selectedBranch = signal<Chosen<OptionModel>>(undefined);
  readonly selectedKXOffice = signal<Chosen<OptionModel>>(undefined);
  readonly introducerNumber = signal<Chosen<string>>(undefined);

  // Maintenance
  /** Nothing until those of the chosen account have arrived. */
  readonly takafulRecordList = signal<readonly TakafulRecordItemModel[] | undefined>(undefined);
  readonly selectedTakafulRecord = signal<Chosen<TakafulRecordItemModel>>(undefined);

  /** As the server has returned it for them. */
  readonly application = new Found<TakafulRegistrationModel>(() =>
    [this.selectedKxAcc()?.accNo, this.selectedTakafulRecord()?.refNo].join(),
  );
  /** The application with the beneficiary whose number stands in the box. */
  readonly beneficiary = new Found<TakafulRegistrationModel>(this.beneIcNo);
}
