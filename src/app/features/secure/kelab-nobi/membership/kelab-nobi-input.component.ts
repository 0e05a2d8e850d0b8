import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestFailure } from '@core/transport/request-failure';
import { RowsComponent } from '@shared/flow/rows.component';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { Opening } from '@shared/form/opening';
import { isSameKey } from '@shared/form/options';
import { pageTitle } from '@shared/nav/page-title';
import { newestOnly } from '@shared/newest';
import { onTap } from '@shared/on-tap';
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
  private readonly newest = newestOnly();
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

  protected readonly opening = new Opening(async () => {
    await this.agreeToTerms();
    await this.loadLists();
  });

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
    void this.shared.validateDowntime(this.flow.serviceCode);
    void this.opening.run();
  }

  /** Another entry empties the choices that depend on it, and their lists; the same one again leaves them. */
  protected choose(changed: CascadeChoice): void {
    const { choices, formerChoices } = this;
    if (!isSameKey(choices[changed]?.key, formerChoices[changed]?.key)) this.emptyAfter(changed);
    this.formerChoices = { ...choices };
    void this.opening.run();
  }

  private emptyAfter(changed: CascadeChoice): void {
    const lists = { ...this.details() };
    emptyChoicesAfter(this.choices, lists, changed);
    this.offer(lists);
  }

  /** Without its terms the form doesn't show. */
  private async agreeToTerms(): Promise<void> {
    const { terms } = this.flow;
    if (!terms || !this.waitsForTerms()) return;
    const agrees = await this.askTerms(terms, { arrived: () => this.waitsForTerms.set(false) });
    if (agrees === undefined) throw new RequestFailure(0);
    if (!agrees) this.shared.navigate(RouteConstant.SECURE_KELAB_NOBI);
  }

  /** Asks for the lists of what is chosen, as far as they aren't there. */
  private async loadLists(): Promise<void> {
    const { newest, service } = this;
    const { categoryCode } = this.record;
    const { selectedSchoolState: state, selectedSchoolCity: city } = this.choices;
    const { selectedRegState: regState } = this.choices;
    const { cityList, schoolList, regBranchList } = this.details();
    if (state && !cityList) {
      const reply = await newest(service.getKelabNobiCityList(categoryCode, state.key));
      this.offer({ cityList: reply.cityList });
    }
    if (city && !schoolList) {
      const reply = await newest(service.getKelabNobiSchoolList(categoryCode, city.key));
      this.offer({ schoolList: reply.schoolList });
    }
    if (regState && !regBranchList)
      this.offer({ regBranchList: await newest(service.getKelabNobiBranch(regState.key)) });
  }

  /** Lists go into the record: it is sent with them, and brings them back for a correction. */
  private offer(lists: Details): void {
    this.details.set((this.record[this.block] = { ...this.details(), ...lists }));
  }

  protected clear(form: NgForm): void {
    form.resetForm();
    this.formerChoices = {};
    if (this.asksBranch) this.emptyAfter('selectedSchoolState');
  }

  protected readonly submitInput = onTap(async () => {
    const choices = { ...this.choices };
    const reply = await this.service.validateKelabNobi(withChoices(this.record, choices));
    this.service.kelabNobiFormSelectModel = choices;
    this.service.nobiType = this.record.education;
    this.service.keep('validated', reply);
    this.shared.navigate(this.flow.routes.validation);
  });
}
