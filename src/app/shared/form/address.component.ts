import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { Member } from './members';
import { Holds, SelectFieldComponent } from './select-field.component';
import { TextFieldComponent } from './text-field.component';

/** The lines of an address, its postcode and its state. All but the later lines are required. */
@Component({
  selector: 'kx-address',
  imports: [SelectFieldComponent, TextFieldComponent, TranslatePipe],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <div role="group" [attr.aria-label]="label() | translate">
      @for (line of lines(); track line) {
        <kx-text-field
          [label]="$first ? label() : ('COMMON.LABEL.LINE_OF' | translate: [label(), $index + 1])"
          [record]="record()"
          [member]="line"
          [placeholder]="
            'COMMON.PLACEHOLDER.PLEASE_ENTER_2' | translate: [asksFor() ?? label(), $index + 1]
          "
          [quiet]="!$first"
          [required]="$first"
          [noSpaceAtStart]="$first"
          [keep]="anyCharacters() ? undefined : 'text'"
          [max]="30"
          straightQuotes
        />
      }
      <kx-text-field
        class="apart"
        [label]="family() + '.POSTCODE'"
        [record]="record()"
        [member]="postcode()"
        kind="number"
        [exactly]="shortPostcode() ? undefined : 5"
        [max]="shortPostcode() ? 5 : undefined"
        required
        [mark]="false"
      />
      <kx-select-field
        class="apart"
        [label]="family() + '.STATE'"
        [record]="record()"
        [member]="state()"
        [items]="states()"
        [holds]="holds()"
        required
        [mark]="false"
      />
    </div>
  `,
  styles: `
    div {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
    }

    .apart {
      margin-top: var(--space-2);
    }
  `,
})
export class AddressComponent<R extends object> {
  readonly label = input.required<string>();
  /** The family of texts that has POSTCODE and STATE. */
  readonly family = input.required<string>();
  /** Key of what the empty lines ask for before their number, where that is not the label. */
  readonly asksFor = input<string>();
  readonly record = input.required<R>();
  readonly lines = input.required<readonly Member<R>[]>();
  readonly postcode = input.required<Member<R>>();
  readonly state = input.required<Member<R>>();
  readonly states = input.required<readonly OptionModel[] | undefined>();
  readonly holds = input<Holds>('entry');
  /** A postcode of fewer than five digits will do. */
  readonly shortPostcode = input(false, { transform: booleanAttribute });
  readonly anyCharacters = input(false, { transform: booleanAttribute });
}
