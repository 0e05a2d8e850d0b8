import { Directive, ElementRef, booleanAttribute, computed, inject, input } from '@angular/core';

/** Apostrophes in the place of the single quotes that phone keyboards write. */
export const straightQuotes = (text: string): string => text.replace(/[‘’]/g, "'");

/**
 * Keeps only characters that match a pattern, typed or pasted, and optionally turns them into capitals or their
 * quotes into apostrophes. The caret stays where the user put it.
 */
@Directive({
  selector: 'input[appRestrictInputTo], textarea[appRestrictInputTo]',
  host: { '(input)': 'clean()', '(paste)': 'paste($event)' },
})
export class RestrictInputDirective {
  /** Pattern of one character; none keeps everything. */
  readonly appRestrictInputTo = input.required<string | undefined>();
  readonly capitals = input(false, { transform: booleanAttribute });
  readonly straightQuotes = input(false, { transform: booleanAttribute });

  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly pattern = computed(() => new RegExp(this.appRestrictInputTo() ?? ''));

  protected clean(): void {
    const { value, selectionStart } = this.field;
    const kept = this.keep(value);
    if (kept === value) return;
    const caret = this.keep(value.slice(0, selectionStart ?? 0)).length;
    this.field.value = kept;
    if (selectionStart !== null) this.field.setSelectionRange(caret, caret);
    this.announce();
  }

  /** The browser would cut a pasted "1234-5678" to the field's length before the dashes are gone. */
  protected paste(event: Event): void {
    const { value, maxLength, selectionStart: start, selectionEnd, readOnly } = this.field;
    // A box for an e-mail address tells no caret: there the browser pastes, and `clean` follows.
    if (start === null || readOnly) return;
    event.preventDefault();
    const end = selectionEnd ?? start;
    const room = maxLength < 0 ? Infinity : maxLength - (value.length - (end - start));
    const text = this.keep(
      (event as ClipboardEvent).clipboardData?.getData('text/plain') ?? '',
    ).slice(0, room);
    this.field.value = value.slice(0, start) + text + value.slice(end);
    this.field.setSelectionRange(start + text.length, start + text.length);
    this.announce();
  }

  private keep(text: string): string {
    const pattern = this.pattern();
    const kept = Array.from(this.straightQuotes() ? straightQuotes(text) : text)
      .filter((character) => pattern.test(character))
      .join('');
    return this.capitals() ? kept.toUpperCase() : kept;
  }

  private announce(): void {
    this.field.dispatchEvent(new Event('input', { bubbles: true, cancelable: true }));
  }
}
