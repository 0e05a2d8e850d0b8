/*
 * Edits the loaded record, for a pupil or a student. The state lives in the draft, not here: the
 * record in `form`, the chosen entries and their lists in `choices`, so both are still there on
 * the way back from the confirmation. `opening` first settles the terms, if the flow has any, and
 * then loads the lists that the present choices call for. `submitInput` has the record validated
 * with the choices and leaves the reply in the draft for the next screen.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestFailure } from '@core/transport/request-failure';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { Institution, InstitutionInfo, SchoolInfo } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { MembershipDraft } from './membership-draft';
import { membershipRows } from './membership-rows';
import {
  LISTS,
  PER_CHOICE,
  headingOf,
  isPupil,
  showsCategory,
  titleOf,
  withChoices,
} from './membership-rules';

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
  private readonly draft = inject(Drafts).of(MembershipDraft);
  private readonly flow = this.draft.flow;

  /**
   * The very object of the draft, so edits need no copying back. The route opens only with a form;
   * the fallback serves the type.
   */
  protected readonly record = this.draft.form ?? {};
  protected readonly choices = this.draft.choices;
  protected readonly perChoice = PER_CHOICE;

  /**
   * Has to precede `info`, which picks its part by it. If that part is missing, `??=` creates it
   * inside the record, so what is written to `info` reaches the draft.
   */
  protected readonly isPupil = isPupil(this.record.education);
  /** The part of the record that belongs to the member's level. */
  protected readonly info: SchoolInfo & InstitutionInfo = (this.record[
    this.isPupil ? 'schoolInfo' : 'institutionInfo'
  ] ??= {});
  protected readonly waitsForTerms = signal(!!this.flow.terms);

  protected readonly opening = new Opening(async (ask) => {
    await this.agreeToTerms(ask);
    await this.loadLists(ask);
  });

  protected readonly title = titleOf(this.flow, this.record.education);
  protected readonly heading = headingOf(this.record.education);
  protected readonly membershipRows = membershipRows(this.flow);
  protected readonly showsCategory = showsCategory(this.record);
  /**
   * A pupil gives a branch in both flows, a student only in a flow with `isMember` unset.
   */
  protected readonly asksBranch = this.isPupil || !this.flow.isMember;
  protected readonly cityLines = ({ key, label }: OptionModel) => [`${key} ${label}`];
  protected readonly institutionLines = ({ schoolName }: Institution) => [schoolName];

  constructor() {
    pageTitle(this.title);
  }

  ngOnInit(): void {
    void this.shared.validateDowntime(this.flow.serviceCode, { showLoader: false });
    void this.opening.run();
  }

  /** Without its terms the form doesn't show. */
  private async agreeToTerms(ask: Ask): Promise<void> {
    const { terms } = this.flow;
    if (!terms) return;
    const agrees = await ask(this.askTerms(terms));
    // An `undefined` is neither yes nor no. Thrown as a failure it stops the opening before the
    // lists; otherwise `!agrees` would take it for a refusal and lead to the menu.
    if (agrees === undefined) throw new RequestFailure(0);
    this.waitsForTerms.set(!agrees);
    if (!agrees) this.shared.navigate(RouteConstant.SECURE_KELAB_NOBI);
  }

  /** Asks for the lists of what is chosen, as far as they aren't there. */
  private async loadLists(ask: Ask): Promise<void> {
    const { choices, service } = this;
    const { categoryCode } = this.record;
    const { selectedSchoolState: state, selectedSchoolCity: city, selectedRegState } = choices;
    // A list is fetched only if its choice is made and the list is still undefined; an empty one
    // counts as there. With a state, its cities and a city present, only the schools are asked
    // for, and the branches if a branch state is chosen. Lists set before a failure stay, so the
    // next run goes on from that point.
    if (state && !choices.cityList()) {
      const reply = await ask(service.getKelabNobiCityList(categoryCode, state.key));
      choices.cityList.set(reply.cityList);
    }
    if (city && !choices.schoolList()) {
      const reply = await ask(service.getKelabNobiSchoolList(categoryCode, city.key));
      choices.schoolList.set(reply.schoolList);
    }
    if (selectedRegState && !choices.regBranchList())
      choices.regBranchList.set(await ask(service.getKelabNobiBranch(selectedRegState.key)));
  }

  protected clear(form: NgForm): void {
    form.resetForm();
    // Emptied before the run, because `loadLists` passes over a list that is there.
    for (const list of LISTS) this.choices[list].set(undefined);
    void this.opening.run();
  }

  protected readonly submitInput = onTap(async () => {
    const { draft, flow, record } = this;
    // Copied before the request, so the confirmation gets the choices as they were sent even if
    // the form changes meanwhile. The copy is shallow and shares the list signals, hence their
    // values are read out on the next line.
    const choices = { ...this.choices };
    const lists = Object.fromEntries(LISTS.map((list) => [list, choices[list]()]));
    const body = withChoices(record, choices, lists);
    // A failed validation throws here, so the draft keeps its former values and the screen stays.
    // After a success the reply has to be stored before navigating, since the guard of the
    // validation step asks for it.
    draft.kelabNobiRegModel = await this.service.validateKelabNobi(flow, body);
    draft.kelabNobiFormSelectModel = choices;
    draft.nobiType = record.education;
    this.shared.navigate(this.flow.routes.validation);
  });
}
