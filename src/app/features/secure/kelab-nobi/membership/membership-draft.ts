import { inject, signal } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import {
  Institution,
  KelabNobiFormSelectModel,
  KelabNobiRegModel,
  KelabNobiRegResponseModel,
  PrimaryAccountModel,
  SchoolInfo,
} from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { MembershipFlow, REGISTRATION } from './membership-flows';
import { LISTS, presentStudies } from './membership-rules';

type Choice<T = OptionModel> = T | null | undefined;
const list = () => signal<OptionModel[] | undefined>(undefined);

/** What is chosen on the form, and the lists that belong to a choice: nothing until they have arrived. */
export class MembershipChoices implements KelabNobiFormSelectModel {
  selectedSchoolState: Choice;
  selectedSchoolCity: Choice;
  readonly cityList = list();
  selectedSchool: Choice;
  readonly schoolList = list();
  selectedInstitution: Choice<Institution>;
  selectedMajor: Choice;
  selectedRegState: Choice;
  selectedRegBranch: Choice;
  readonly regBranchList = list();
}

/** A registration or a maintenance, from its form to its outcome. */
export class MembershipDraft {
  private readonly service = inject(KelabNobiService);

  flow: MembershipFlow = REGISTRATION;
  /** The member's record as it was loaded. The form writes into it, until the submit has ended that. */
  form?: KelabNobiRegModel;
  readonly choices = new MembershipChoices();

  // As it was validated; the outcome takes the place of that.
  kelabNobiRegModel?: KelabNobiRegResponseModel;
  kelabNobiFormSelectModel?: KelabNobiFormSelectModel;
  /** The member's level. */
  nobiType?: string;

  async load(flow: MembershipFlow, account: PrimaryAccountModel, r: string): Promise<void> {
    const form = await this.service.getKelabNobiRegForm(flow, account, r);
    form.transactionTypeCode = flow.transactionType;
    const info: SchoolInfo = form.schoolInfo ?? form.institutionInfo ?? {};
    for (const list of LISTS) this.choices[list].set(info[list]);
    if (flow.isMember) Object.assign(this.choices, presentStudies(form));
    this.flow = flow;
    this.form = form;
  }
}
