import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { keyOf, setOption } from './options';
import { Member, readMember, writeMember } from './record-field';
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

/** A state and one of its branches, both required. Every choice of a state, the same one too, empties the branch. */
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
        (changed)="$first && changeState($event)"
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
  /** Those of all states by the state's key; or those of the chosen one, where the screen finds them itself. */
  readonly branches = input.required<Readonly<Record<string, Options>> | Options | undefined>();
  readonly holds = input<Holds>('entry');
  readonly stateChanged = output<OptionModel | null>();

  protected offered(): Options | undefined {
    const branches = this.branches();
    if (!branches || branches instanceof Array) return branches;
    return branches[String(keyOf(readMember(this.record(), this.state().member)))];
  }

  protected changeState(state: OptionModel | null): void {
    const empty = this.holds() === 'keyAndDesc' ? setOption : writeMember;
    empty(this.record(), this.branch().member, undefined);
    this.stateChanged.emit(state);
  }
}
