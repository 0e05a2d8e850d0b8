import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { Member, readMember } from './members';
import { keyOf } from './options';
import { Holds, SelectFieldComponent } from './select-field.component';

type Options = readonly OptionModel[];

/** How one of the two lists is named and bound; see the select field. */
export interface Place<R> {
  member: Member<R>;
  label: string;
  called?: string;
  asksFor?: string;
  hint?: string;
  quiet?: boolean;
  searchable?: boolean;
}

/** A state and one of its branches, both required. Each state has its own. */
@Component({
  selector: 'kx-state-branch',
  imports: [SelectFieldComponent],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    @for (place of [state(), branch()]; track $index) {
      <kx-select-field
        [label]="place.label"
        [record]="record()"
        [member]="place.member"
        [items]="$first ? states() : offered()"
        [holds]="holds()"
        [called]="place.called"
        [asksFor]="place.asksFor"
        [hint]="place.hint"
        [quiet]="place.quiet"
        [searchable]="place.searchable"
        required
        [perChoice]="$first ? [branch().member] : []"
      />
    }
  `,
  host: { style: 'display: contents' },
})
export class StateBranchComponent<R extends object> {
  readonly record = input.required<R>();
  readonly state = input.required<Place<R>>();
  readonly branch = input.required<Place<R>>();
  readonly states = input.required<Options | undefined>();
  /** By their state's key. */
  readonly branches = input.required<Readonly<Record<string, Options>> | undefined>();
  readonly holds = input<Holds>('entry');

  protected offered(): Options | undefined {
    return this.branches()?.[String(keyOf(readMember(this.record(), this.state().member)))];
  }
}
