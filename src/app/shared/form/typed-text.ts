import { Directive, ElementRef, computed, effect, inject, input, output } from '@angular/core';

/** Selects the text of a box that is being entered. */
export function selectAll(box: HTMLInputElement): void {
  const select = () => box.setSelectionRange(0, box.value.length);
  select();
  // A tap may put its caret there only now. Whoever types meanwhile is past that.
  const timer = setTimeout(select);
  box.addEventListener('input', () => clearTimeout(timer), { once: true });
}

/**
 * Selects a password that nobody can read, one that was refused or that the browser has filled in: whoever types hers as
 * always writes over it.
 */
export function selectUnread(box: HTMLInputElement, refused?: string): void {
  if (box.value === refused || box.matches('[type=password]:focus:autofill')) selectAll(box);
}

/** Firefox marks a box only after it has told of the text, and still does while it tells of the first key. */
export function selectFilledIn(box: HTMLInputElement, { inputType }: InputEvent): void {
  if (inputType) setTimeout(() => selectUnread(box));
  else selectUnread(box);
}

/**
 * A box that takes some characters only. What its whole text means goes to the model at once, and into the box when that
 * is left: in between, what looks like the start of something else may be half of a correction. Nothing at all is
 * rewritten while a keyboard composes: phones write the word under the caret anew with every key, on top of whatever was
 * changed there.
 */
@Directive({
  host: {
    '(beforeinput)': 'refuse($event)',
    // Not at its start: none need be told where a keyboard takes up a word that stands there already.
    '(compositionupdate)': 'isComposing = true',
    '(compositionend)': 'settle()',
    '(input)': 'read($event)',
    '(blur)': 'leave()',
  },
})
export abstract class TypedText<T> {
  /** A full box takes no further key at its end. All else stands there whole, and a validator speaks of it. */
  readonly limit = input<number | null>();

  readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  isComposing = false;
  /** What the box holds, without what it doesn't take. */
  text = '';
  /** What the model holds. */
  private told = '';
  private isTyped = false;
  /** The app has written over what the browser would bring back. */
  private isOverwritten = false;
  protected changed: (value: T) => void = () => undefined;
  private touched: () => void = () => undefined;

  /** Looks at each character by itself. */
  protected abstract clean(text: string): string;
  protected abstract tell(text: string): void;

  /** Looks at the whole. */
  protected meant(text: string): string {
    return text;
  }

  /** What the app puts into the box. */
  writeValue(value: string | number | null | undefined): void {
    this.put(String(value ?? ''));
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

  protected hasRoomFor(text: string): boolean {
    return text.length <= (this.limit() ?? Infinity);
  }

  /** Only a single key, before it is in the box: one sees that it does nothing. */
  protected refuse(event: InputEvent): void {
    const { value, selectionStart } = this.box;
    const isKey = event.inputType === 'insertText' && event.data?.length === 1;
    if (!isKey || selectionStart !== value.length) return;
    if (!this.hasRoomFor(this.meant(this.clean(value + event.data)))) event.preventDefault();
  }

  protected read(event?: InputEvent): void {
    const { value, selectionStart } = this.box;
    // The browser would mix what it remembers with what the app has written since.
    const isMixed = this.isOverwritten && event?.inputType?.startsWith('history');
    const text = isMixed ? this.text : this.clean(value);
    this.isTyped = true;
    // Writing back an unchanged text would send the caret to its end.
    if (text !== value && !this.isComposing) {
      const caret = this.clean(value.slice(0, selectionStart ?? value.length)).length;
      this.show(text);
      this.box.setSelectionRange(caret, caret);
    }
    if (text === this.text) return;
    this.text = text;
    this.told = this.meant(text);
    this.tell(this.told);
  }

  /** Takes the place of all that stands there, as if it had been typed. A keyboard that composes does that itself. */
  retype(text: string | null, isComposed = false): void {
    this.isOverwritten = true;
    if (isComposed) return this.box.select();
    this.box.setRangeText(text ?? '', 0, this.box.value.length, 'end');
    this.box.dispatchEvent(new Event('input', { bubbles: true }));
  }

  protected settle(): void {
    if (!this.isComposing) return;
    this.isComposing = false;
    this.read();
  }

  protected leave(): void {
    this.settle();
    // Whoever reads his TAC in another app has not left the box.
    if (!document.hasFocus()) return;
    this.put(this.told);
    this.touched();
  }

  private put(text: string): void {
    this.told = text;
    if (text === this.text) return;
    this.text = text;
    if (!this.isComposing) this.show(text);
  }

  private show(text: string): void {
    this.isOverwritten = this.isTyped;
    this.box.value = text;
  }
}

/** What `RestrictInputDirective` does, for the login, which comes without the forms package. */
@Directive({ selector: 'input[appRestrictInputTo]' })
export class RestrictedText extends TypedText<string> {
  /** Pattern of one character; none keeps everything. */
  readonly appRestrictInputTo = input.required<string | undefined>();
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
    return Array.from(text, (character) => this.taken(character)).join('');
  }

  /** Nothing where the box doesn't take it. */
  protected taken(character: string): string {
    return this.pattern().test(character) ? character : '';
  }

  protected override tell(text: string): void {
    this.changed(text);
    this.valueChange.emit(text);
  }
}
