import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { isSameKey } from '@shared/form/options';
import { pageTitle } from '@shared/nav/page-title';
import { newestOnly } from '@shared/newest';
import { submitOnce } from '@shared/submit-once';
import { Institution, InstitutionInfo, SchoolInfo } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { membershipRows } from './membership-rows';
import {
  CascadeChoice,
  emptyChoicesAfter,
  headingOf,
  isPupil,
  presentStudies,
  showsCategory,
  titleOf,
  withChoices,
} from './membership-rules';

type Details = SchoolInfo & InstitutionInfo;

/** A pupil's school or a student's studies, and the branch: for a registration and for a maintenance. */
@Component({
  selector: 'kx-kelab-nobi-input',
  imports: [FORM_KIT, RowsComponent, TranslatePipe],
  templateUrl: './kelab-nobi-input.component.html',
})
export class KelabNobiInputComponent implements OnInit {
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);
  private readonly askTerms = termsQuestion();
  private readonly newestCities = newestOnly();
  private readonly newestSchools = newestOnly();
  private readonly newestBranches = newestOnly();
  private readonly flow = this.service.flow;

  // Both are the service's own, so that what was entered outlives a step-up login.
  protected readonly record = this.service.record;
  protected readonly choices = (this.service.kelabNobiFormSelectModel ??= {});
  private formerChoices = { ...this.choices };

  protected readonly isPupil = isPupil(this.record.education);
  private readonly block = this.isPupil ? 'schoolInfo' : 'institutionInfo';
  /** The part of the record that belongs to the member's level. */
  protected readonly details = signal<Details>((this.record[this.block] ??= {}));
  protected readonly waitsForTerms = signal(!!this.flow.terms);

  protected readonly title = titleOf(this.flow, this.record.education);
  protected readonly heading = headingOf(this.record.education);
  protected readonly membershipRows = membershipRows(this.flow);
  protected readonly showsCategory = showsCategory(this.record);
  protected readonly asksBranch = this.isPupil || !this.flow.isMember;
  protected readonly cityLines = ({ key, label }: OptionModel) => [`${key} ${label}`];
  protected readonly institutionLines = ({ schoolName }: Institution) => [schoolName];

  constructor() {
    pageTitle(this.title);
    // After Back the record is edited again, and no longer what was validated.
    this.service.stage = 'form';
    this.record.transactionTypeCode = this.flow.transactionType;
    if (this.flow.isMember && !isOpenedByStepUp())
      Object.assign(this.choices, presentStudies(this.record));
  }

  ngOnInit(): void {
    const { serviceCode, terms } = this.flow;
    void this.shared.validateDowntime(serviceCode);
    if (terms)
      void this.askTerms(terms, { arrived: () => this.waitsForTerms.set(false) }).then((agrees) => {
        if (agrees === false) this.shared.navigate(RouteConstant.SECURE_KELAB_NOBI);
      });
  }

  protected async getCityList(state: OptionModel | null): Promise<void> {
    this.follow('selectedSchoolState');
    if (!state) return;
    const call = this.service.getKelabNobiCityList(this.record.categoryCode, state.key);
    this.offer({ cityList: (await this.newestCities(call)).cityList });
  }

  protected async getSchoolList(city: OptionModel | null): Promise<void> {
    this.follow('selectedSchoolCity');
    if (!city) return;
    const call = this.service.getKelabNobiSchoolList(this.record.categoryCode, city.key);
    this.offer({ schoolList: (await this.newestSchools(call)).schoolList });
  }

  protected async onSelectRegState(state: OptionModel | null): Promise<void> {
    this.follow('selectedRegState');
    if (!state) return;
    const call = this.service.getKelabNobiBranch(state.key);
    this.offer({ regBranchList: await this.newestBranches(call) });
  }

  /** Another entry empties the choices that depend on it; the same one again leaves them. */
  protected follow(changed: CascadeChoice): void {
    if (!isSameKey(this.choices[changed]?.key, this.formerChoices[changed]?.key))
      emptyChoicesAfter(this.choices, changed);
    this.formerChoices = { ...this.choices };
  }

  /** Lists go into the record: it is sent with them, and brings them back for a correction. */
  private offer(lists: Details): void {
    this.details.set((this.record[this.block] = { ...this.details(), ...lists }));
  }

  protected clear(form: NgForm): void {
    form.resetForm();
    if (!this.isPupil && this.asksBranch) this.offer({ regBranchList: [] });
  }

  protected readonly submitInput = submitOnce(async () => {
    const choices = { ...this.choices };
    const reply = await this.service.validateKelabNobi(withChoices(this.record, choices));
    this.service.kelabNobiFormSelectModel = choices;
    this.service.nobiType = this.record.education;
    this.service.keep('validated', reply);
    this.shared.navigate(this.flow.routes.validation);
  });
}
