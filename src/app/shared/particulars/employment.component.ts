/*
 * Edits the employment members of a record that the parent owns. The chosen sector decides which
 * professions are offered and whether the four fields about the workplace are drawn. Whether he is
 * unemployed comes from the parent's flag if it keeps one, and otherwise from the sector in the
 * record at each check. A new sector passes through `checkUnemployed`, which brings a kept flag up
 * to date.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { Holds, SelectFieldComponent } from '../form/select-field.component';
import { TextFieldComponent } from '../form/text-field.component';
import { Chosen, isUnemployed, offeredSectors, professionsOf } from './particulars-rules';
import { PARTICULARS, ParticularsLists, Profession } from './particulars.records';

/**
 * The members edited here. All are optional, so an empty record will do at the start.
 */
export interface Employment {
  employmentSector?: Chosen;
  employmentCode?: Profession | string | null;
  industryCode?: Chosen;
  employerName?: string | null;
  serviceDuration?: Chosen;
  monthlySalary?: Chosen;
}

/** Sector and profession and, unless he is unemployed, where he works. */
@Component({
  selector: 'kx-employment',
  imports: [SelectFieldComponent, TextFieldComponent],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    @let record = this.record();
    @let sector = record.employmentSector;
    @let unemployed = this.unemployed() ?? isUnemployed(sector);
    <kx-select-field
      label="{{ texts }}.EMPLOYMENT_SECTOR"
      [record]="record"
      member="employmentSector"
      [items]="sectors()"
      [holds]="holds()"
      required
      [perChoice]="['employmentCode']"
      (changed)="checkUnemployed($event)"
    />
    <kx-select-field
      label="{{ texts }}.EMPLOYMENT_CODE"
      [record]="record"
      member="employmentCode"
      [items]="unemployed ? unemployedEmCodeList() : employedEmCodeList()"
      [holds]="holds()"
      required
    />
    @if (!unemployed) {
      <kx-select-field
        label="{{ texts }}.INDUSTRY_CODE"
        [record]="record"
        member="industryCode"
        [items]="lists()?.industryCodeList"
        [holds]="holds()"
        required
      />
      <kx-text-field
        label="{{ texts }}.EMPLOYER_NAME"
        [record]="record"
        member="employerName"
        keep="text"
        [max]="80"
        noSpaceAtStart
        required
      />
      <kx-select-field
        label="{{ texts }}.SERVICE_DURATION"
        [record]="record"
        member="serviceDuration"
        [items]="lists()?.serviceDurationList"
        [holds]="holds()"
        required
      />
      <kx-select-field
        label="{{ texts }}.MONTHLY_SALARY"
        [record]="record"
        member="monthlySalary"
        [items]="lists()?.monthlySalaryList"
        [holds]="holds()"
        required
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class EmploymentComponent {
  /**
   * The template reads the sector from it at each check. A `computed` would keep the old sector,
   * because a change inside the object doesn't notify the signal.
   */
  readonly record = input.required<Employment>();
  /** Nothing while they are on their way. */
  readonly lists = input.required<ParticularsLists | undefined>();
  /**
   * Goes to all five select fields, so that they agree on what the record holds for a choice.
   */
  readonly holds = input<Holds>('entry');
  /** For a screen that keeps this itself, so that Clear leaves the fields as they stand. */
  readonly unemployed = model<boolean>();

  protected readonly texts = PARTICULARS;
  protected readonly isUnemployed = isUnemployed;
  /**
   * This and the two lists below depend on `lists` alone, which arrives as a new value, so here a
   * `computed` is enough.
   */
  protected readonly sectors = computed(() => offeredSectors(this.lists()));
  /**
   * Both lists of professions are kept ready, and the template picks one by the same test that
   * hides the workplace.
   */
  protected readonly unemployedEmCodeList = computed(() => professionsOf(this.lists(), true));
  protected readonly employedEmCodeList = computed(() => professionsOf(this.lists(), false));

  protected checkUnemployed(sector: Chosen): void {
    // Undefined means that the parent keeps no flag. It must stay so, or the template would stop
    // following the record. A kept false becomes true when an unemployed sector is chosen, and the
    // parent is told through the model.
    this.unemployed.update((kept) => (kept === undefined ? kept : isUnemployed(sector)));
  }
}
