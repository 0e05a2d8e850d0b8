import {
  Component,
  booleanAttribute,
  computed,
  input,
  linkedSignal,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { dayOf } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { FieldFrameComponent } from './field-frame.component';
import { Member, readMember, writeMember } from './members';
import { KEEP } from './patterns';
import { JOINS_FORM, RecordField } from './record-field';
import { RestrictInputDirective } from './restrict-input.directive';
import { selectAll } from './typed-text';
import { ValueAccessor } from './value-accessor';

export type DateForm = 'yyyy-MM-dd' | 'dd/MM/yyyy';
/** What stands in the boxes: day, month, year. */
export type DateParts = readonly string[];

const EMPTY: DateParts = ['', '', ''];

/** The date's text if there is such a day. */
export function dateText(parts: DateParts, form: DateForm): string | undefined {
  const [day, month, year] = parts.map(Number);
  if (Number.isNaN(dayOf(year, month, day).getTime())) return;
  const padded = parts.map((part, index) => part.padStart(index < 2 ? 2 : 4, '0'));
  return form === 'dd/MM/yyyy' ? padded.join('/') : padded.reverse().join('-');
}

function partsOf(text: unknown, form: DateForm): DateParts {
  const numbers = typeof text === 'string' ? text.match(/[1-9]\d*/g)?.slice(0, 3) : undefined;
  if (numbers?.length !== 3) return EMPTY;
  return form === 'dd/MM/yyyy' ? numbers : numbers.reverse();
}

/**
 * A date that is typed into three boxes, straight on or with something between. The record gets its text, and nothing
 * while there is no such day.
 */
@Component({
  selector: 'kx-date-boxes',
  imports: [FormsModule, FieldFrameComponent, RestrictInputDirective, TranslatePipe, ValueAccessor],
  viewProviders: [JOINS_FORM],
  template: `
    <kx-field-frame [field]="this" group>
      <div
        kxValue
        [name]="name"
        [ngModel]="shown()"
        (ngModelChange)="write($event)"
        [disabled]="disabled()"
        (beforeinput)="leadOn($event)"
        (input)="isTyping = true"
        (focusout)="leave($event)"
      >
        @for (box of boxNames; track box.label) {
          @if (!$first) {
            <span aria-hidden="true">/</span>
          }
          <input
            [attr.aria-label]="box.label | translate"
            [value]="parts()[$index]"
            (valueChange)="read()"
            (focus)="enter($index)"
            (click)="enter($index, box.placeholder.length)"
            [limit]="box.placeholder.length"
            [placeholder]="box.placeholder"
            [disabled]="disabled()"
            [appRestrictInputTo]="digits"
            inputmode="numeric"
            autocomplete="off"
          />
        }
      </div>
    </kx-field-frame>
  `,
  styles: `
    div {
      display: flex;
      align-items: center;
      gap: min(var(--space-2), 1.5vw);
      max-width: 22rem;
    }

    input {
      flex: 2;
      min-width: 0;
      padding-inline: 0;
      text-align: center;
      text-overflow: clip;

      &:last-child {
        flex: 3;
      }
    }
  `,
})
export class DateBoxesComponent<R extends object> extends RecordField<R, DateParts | null> {
  /** Key of what is said when there is no such day. */
  readonly invalid = input.required<string>();
  readonly form = input<DateForm>('yyyy-MM-dd');
  /** A day that doesn't exist makes the form invalid; otherwise it is only spoken of. */
  readonly stops = input(false, { transform: booleanAttribute });
  /** The members that take the texts of the boxes, where those are sent too. */
  readonly boxes = input<readonly [day: Member<R>, month: Member<R>, year: Member<R>]>();

  protected readonly digits = KEEP.digits;
  protected readonly boxNames = [
    { label: 'COMMON.LABEL.DAY', placeholder: 'dd' },
    { label: 'COMMON.LABEL.MONTH', placeholder: 'mm' },
    { label: 'COMMON.LABEL.YEAR', placeholder: 'yyyy' },
  ];
  /** What he typed stays as long as the record says the same. */
  protected readonly parts = linkedSignal({
    source: () => ({ record: this.record(), text: this.value() ?? undefined }),
    computation: ({ record, text }, former): DateParts => {
      if (former?.source.record === record && dateText(former.value, this.form()) === text)
        return former.value;
      const boxes = this.boxes()?.map((box) => (readMember(record, box) ?? '') as string | number);
      return boxes?.map(String) ?? partsOf(text, this.form());
    },
  });
  private readonly exists = computed(() => !!dateText(this.parts(), this.form()));
  protected override readonly ownMessages = computed(() => ({ noSuchDay: this.invalid() }));
  override readonly whole = signal(true);
  private readonly control = viewChild.required(ValueAccessor);
  private readonly inputs = viewChildren(RestrictInputDirective);
  /** He has typed into the box that has the focus. */
  protected isTyping = false;
  /** A digit too many, before a box that is not empty. Only with the next one does he write the whole date anew. */
  private carried?: string | null;

  override members(): readonly string[] {
    return [this.member(), ...(this.boxes() ?? [])];
  }

  protected override shown(): unknown {
    return this.parts();
  }

  protected read(): void {
    this.control().set(this.inputs().map((input) => input.text));
  }

  /** The digits stand in the middle of a small box, where a caret lands between them. A tap selects a full one too. */
  protected enter(index: number, full = Infinity): void {
    const { box, text } = this.inputs()[index];
    if (!this.isTyping || text.length >= full) selectAll(box);
  }

  /**
   * A digit for which a box has no room goes into the next; a "/" or the like only leads there. A full box doesn't move on
   * by itself: "Next" on a phone's keyboard would then skip one.
   */
  protected leadOn(key: InputEvent): void {
    const inputs = this.inputs();
    const index = inputs.findIndex(({ box }) => box === key.target);
    const { carried } = this;
    this.carried = undefined;
    if (carried && key.cancelable && /^\d$/.test(key.data ?? '')) {
      key.preventDefault();
      return inputs[index].retype(carried + key.data);
    }
    const isSeparator = key.cancelable && /^\W$/.test(key.data ?? '');
    if (isSeparator) key.preventDefault();
    if (!key.defaultPrevented) return;
    const { box, text } = inputs[index];
    const next = inputs.at(index + 1);
    if (!next || !text || box.selectionStart !== text.length) return;
    if (!isSeparator && next.text && !this.isTyping) return;
    next.box.focus();
    if (isSeparator) return;
    if (next.text) this.carried = key.data;
    else next.retype(key.data);
  }

  /** Whoever goes from one box to the next, or looks the date up in another app, is still typing. */
  protected leave({ relatedTarget }: FocusEvent): void {
    if (!document.hasFocus()) return;
    this.isTyping = false;
    this.carried = undefined;
    const staysHere = this.inputs().some(({ box }) => box === relatedTarget);
    if (!staysHere && this.model()?.dirty) this.control().touched();
  }

  protected override store(parts: DateParts | null): void {
    this.boxes()?.forEach((box, index) => writeMember(this.record(), box, parts?.[index] ?? null));
    writeMember(this.record(), this.member(), parts && dateText(parts, this.form()));
    this.parts.set(parts ?? EMPTY);
  }

  protected override findFaults(): string[] {
    const text = this.parts().join('/');
    const isEmpty = text === '//';
    const isWhole = /^\d\d?\/\d\d?\/\d{4}$/.test(text) && (this.exists() || !this.stops());
    const own = isEmpty ? this.required() && 'required' : !isWhole && 'noSuchDay';
    return [...super.findFaults(), ...(own ? [own] : [])];
  }

  protected override findWarning(): string | null | undefined {
    const wasLeft = this.model()?.touched && this.parts().some(Boolean);
    return wasLeft && !this.exists() ? this.invalid() : super.findWarning();
  }
}
