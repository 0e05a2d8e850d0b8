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
  readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  isComposing = false;
  /** Clean, whatever the box still shows. */
  text = '';
  /** What the box held when it was read. */
  private raw = '';
  /** How many characters at the start and at the end of the box count no longer. */
  private dropped = [0, 0];
  protected changed: (value: T) => void = () => undefined;
  private touched: () => void = () => undefined;

  protected abstract clean(text: string): string;
  protected abstract tell(text: string): void;

  /** What the app puts into the box. */
  writeValue(value: string | number | null | undefined): void {
    const text = String(value ?? '');
    if (text === this.text) return;
    this.text = text;
    if (!this.isComposing) this.box.value = text;
  }

  /** From now on only what is composed at the caret counts; the rest stays in sight until the composition ends. */
  drop(): void {
    const { value, selectionStart, selectionEnd } = this.box;
    this.dropped = [selectionStart ?? 0, value.length - (selectionEnd ?? value.length)];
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
    this.text = this.clean(this.raw.slice(this.dropped[0], end));
    this.show();
    this.tell(this.text);
  }

  protected settle(): void {
    if (!this.isComposing) return;
    this.isComposing = false;
    this.dropped = [0, 0];
    // Some browsers tell the last text of a composition only after its end.
    if (this.raw === this.box.value) this.show();
  }

  protected leave(): void {
    this.settle();
    this.touched();
  }

  private show(): void {
    const { value, selectionStart } = this.box;
    // Writing back an unchanged text would send the caret to its end.
    if (this.isComposing || value === this.text) return;
    const caret = this.clean(value.slice(0, selectionStart ?? 0)).length;
    this.box.value = this.text;
    if (selectionStart !== null) this.box.setSelectionRange(caret, caret);
  }
}

/** What `RestrictInputDirective` does, for the login, which comes without the forms package. */
@Directive({
  selector: 'input[appRestrictInputTo]',
  host: { '(paste)': 'paste($event)' },
})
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

  /** The browser would cut a pasted "1234-5678" to the field's length before the dashes are gone. */
  protected paste(event: Event): void {
    const { value, maxLength, selectionStart: start, selectionEnd, readOnly } = this.box;
    // A box for an e-mail address tells no caret: there the browser pastes, and `read` follows.
    if (start === null || readOnly) return;
    event.preventDefault();
    const end = selectionEnd ?? start;
    const room = maxLength < 0 ? Infinity : maxLength - (value.length - (end - start));
    const text = this.clean(
      (event as ClipboardEvent).clipboardData?.getData('text/plain') ?? '',
    ).slice(0, room);
    this.box.value = value.slice(0, start) + text + value.slice(end);
    this.box.setSelectionRange(start + text.length, start + text.length);
    this.box.dispatchEvent(new Event('input', { bubbles: true, cancelable: true }));
  }
}
