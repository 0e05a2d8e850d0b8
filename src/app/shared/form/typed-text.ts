import { Directive, ElementRef, computed, effect, inject, input, output } from '@angular/core';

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
 * A box whose text is cleaned on its way to the model. The box shows it clean as well, but not while a keyboard
 * composes: phones write the word under the caret anew with every key, on top of whatever was changed there.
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
  /** A full box takes no further key. What comes in one piece stands there whole, and a validator speaks of it. */
  readonly limit = input<number | null>();

  readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  isComposing = false;
  /** Clean, whatever the box still shows. */
  text = '';
  private isTyped = false;
  /** The app has written over what was typed. */
  private isOverwritten = false;
  protected changed: (value: T) => void = () => undefined;
  private touched: () => void = () => undefined;

  protected abstract clean(text: string): string;
  protected abstract tell(text: string): void;

  /** What the app puts into the box. */
  writeValue(value: string | number | null | undefined): void {
    const text = String(value ?? '');
    if (text === this.text) return;
    this.text = text;
    if (!this.isComposing) this.show(text);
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
    const { value, selectionStart: caret, selectionEnd } = this.box;
    if (event.inputType !== 'insertText' || event.data?.length !== 1) return;
    if (caret === null || caret !== selectionEnd) return;
    const text = this.clean(value.slice(0, caret) + event.data + value.slice(caret));
    if (!this.hasRoomFor(text)) event.preventDefault();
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
    this.tell(text);
  }

  protected settle(): void {
    if (!this.isComposing) return;
    this.isComposing = false;
    this.read();
  }

  protected leave(): void {
    this.settle();
    // Whoever reads his TAC in another app has not left the box.
    if (document.hasFocus()) this.touched();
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
    return Array.from(text)
      .filter((character) => this.pattern().test(character))
      .join('');
  }

  protected override tell(text: string): void {
    this.changed(text);
    this.valueChange.emit(text);
  }
}
