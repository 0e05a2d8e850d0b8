import {
  Directive,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
} from '@angular/core';

/** Apostrophes in the place of the single quotes that phone keyboards write. */
export const straightQuotes = (text: string): string => text.replace(/[‘’]/g, "'");

/** Selects the text of a box that is being entered. */
export function selectAll(box: HTMLInputElement): void {
  const text = box.value;
  const select = () => {
    if (box.value === text) box.setSelectionRange(0, text.length);
  };
  select();
  // A tap may put its caret there only now.
  setTimeout(select);
}

/**
 * A box whose text is cleaned on its way to the model, key by key. The box shows it clean as well, but not while a
 * keyboard composes: phones write the word under the caret anew with every key, on top of whatever was changed there.
 */
@Directive({
  host: {
    // Not at its start: none need be told where a keyboard takes up a word that stands there already.
    '(compositionupdate)': 'isComposing = true',
    '(compositionend)': 'settle()',
    '(input)': 'read()',
    '(blur)': 'leave()',
  },
})
export abstract class TypedText<T> {
  /** How many characters it takes. A box's own `maxlength` would count what is not clean yet. */
  readonly limit = input<number | null>();

  readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  isComposing = false;
  /** Clean, whatever the box still shows. */
  text = '';
  /** What the box held when it was read. */
  private raw = '';
  /** How many characters at the start and at the end of the box count no longer. */
  private dropped = [0, 0];
  /** How many characters before the caret found no room. */
  private refused = 0;
  protected changed: (value: T) => void = () => undefined;
  private touched: () => void = () => undefined;

  protected abstract clean(text: string): string;
  protected abstract tell(text: string): void;

  /** What the app puts into the box. */
  writeValue(value: string | number | null | undefined): void {
    const text = String(value ?? '');
    if (text === this.text) return;
    this.text = text;
    if (this.isComposing) return;
    this.box.value = text;
    this.dropped = [0, 0];
  }

  /** Only what comes next, at the caret, counts. The rest stays in sight while a keyboard composes. */
  drop({ data }: InputEvent): void {
    const { value, selectionStart, selectionEnd } = this.box;
    const [start, end] = [selectionStart ?? 0, selectionEnd ?? value.length];
    // A keyboard may take up the word at the caret, and write it anew with what is added.
    const isTakenUp = data?.startsWith(value.slice(start, end));
    this.dropped = [isTakenUp ? end : start, value.length - end];
  }

  registerOnChange(changed: (value: T) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(disabled: boolean): void {
    this.box.disabled = disabled;
  }

  protected read(): void {
    this.raw = this.box.value;
    const end = this.raw.length - this.dropped[1];
    // The user may delete more than what he has composed.
    this.dropped[0] = Math.min(this.dropped[0], end);
    const text = this.clean(this.raw.slice(this.dropped[0], end));
    const caret = this.caret();
    // What the app has put there may be longer, and then stays.
    const room = Math.max(this.limit() ?? Infinity, this.text.length);
    this.refused = Math.max(0, Math.min(caret, text.length - room));
    this.text = text.slice(0, caret - this.refused) + text.slice(caret);
    this.show();
    this.tell(this.text);
  }

  protected settle(): void {
    if (!this.isComposing) return;
    this.isComposing = false;
    // Some browsers tell the last text of a composition only after its end.
    if (this.raw === this.box.value) this.show();
  }

  protected leave(): void {
    this.settle();
    this.touched();
  }

  private show(): void {
    if (this.isComposing) return;
    const caret = this.caret() - this.refused;
    this.dropped = [0, 0];
    // Writing back an unchanged text would send the caret to its end.
    if (this.box.value === this.text) return;
    this.box.value = this.text;
    this.box.setSelectionRange(caret, caret);
  }

  /** Where it stands in the clean text. */
  private caret(): number {
    const { value, selectionStart } = this.box;
    return this.clean(value.slice(this.dropped[0], selectionStart ?? value.length)).length;
  }
}

/** What `RestrictInputDirective` does, for the login, which comes without the forms package. */
@Directive({ selector: 'input[appRestrictInputTo]' })
export class RestrictedText extends TypedText<string> {
  /** Pattern of one character; none keeps everything. */
  readonly appRestrictInputTo = input.required<string | undefined>();
  readonly capitals = input(false, { transform: booleanAttribute });
  readonly straightQuotes = input(false, { transform: booleanAttribute });
  /** For a box without `ngModel`. */
  readonly value = input<string>();
  readonly valueChange = output<string>();

  private readonly pattern = computed(() => new RegExp(this.appRestrictInputTo() ?? ''));

  constructor() {
    super();
    effect(() => {
      const value = this.value();
      if (value !== undefined) this.writeValue(value);
    });
  }

  protected override clean(text: string): string {
    const pattern = this.pattern();
    const kept = Array.from(this.straightQuotes() ? straightQuotes(text) : text)
      .filter((character) => pattern.test(character))
      .join('');
    return this.capitals() ? kept.toUpperCase() : kept;
  }

  protected override tell(text: string): void {
    this.changed(text);
    this.valueChange.emit(text);
  }
}
