import {
  Component,
  booleanAttribute,
  computed,
  contentChild,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { NgControl } from '@angular/forms';
import { TranslateService } from '@core/text/translate.service';
import { FieldMessages, Faults, faultTexts } from './fault-texts';
import { LabelledComponent } from './labelled.component';

/** A form's control with its label, and what is wrong with it once the user has been there. */
@Component({
  selector: 'kx-field',
  imports: [LabelledComponent],
  template: `
    <kx-labelled
      [label]="label()"
      [mark]="mark()"
      [quiet]="quiet()"
      [group]="group()"
      [lines]="lines()"
    >
      <ng-content />
    </kx-labelled>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class FieldComponent {
  private readonly translate = inject(TranslateService);

  /** Dictionary key; its text may hold markup. */
  readonly label = input.required<string>();
  /** Key by which messages name the field, where the label's own text won't do. */
  readonly name = input<string>();
  readonly mark = input(false, { transform: booleanAttribute });
  /** What stands beside the control says its name already: the label is only spoken. */
  readonly quiet = input(false, { transform: booleanAttribute });
  /** Several controls under one label. */
  readonly group = input(false, { transform: booleanAttribute });
  readonly messages = input<FieldMessages>({});
  /** Faults that only the screen can see; `messages` has their texts. */
  readonly faults = input<Readonly<Record<string, boolean>>>({});
  /** Key of a line that stands there at once, alone, and stops nobody. */
  readonly warning = input<string | null>(null);

  private readonly control = contentChild(NgControl);
  private readonly changes = signal(0);

  protected readonly lines = computed(() => {
    this.changes();
    const control = this.control()?.control;
    if (!control || control.disabled) return [];
    const warning = this.warning();
    if (warning) return [this.translate.text(warning)];
    if (!control.dirty && !control.touched) return [];
    const found = Object.entries(this.faults()).filter(([, isSo]) => isSo);
    const faults = { ...control.errors, ...Object.fromEntries(found) } as Faults;
    return faultTexts(this.translate, this.name() ?? this.label(), faults, this.messages());
  });

  constructor() {
    effect((ended) => {
      const events = this.control()?.control?.events.subscribe(() =>
        this.changes.update((count) => count + 1),
      );
      ended(() => events?.unsubscribe());
    });
  }
}
