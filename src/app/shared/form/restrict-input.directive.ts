import { Directive, booleanAttribute, input } from '@angular/core';
import { RestrictedText } from './typed-text';
import { worksWithNgModel } from './value-accessor';

export { straightQuotes } from './typed-text';

/** The number of a MyKad as it stands on the card, as soon as it can be nothing else. */
const MYKAD_WITH_DASHES = /^\s*(\d{6})[- ](\d\d)[- ](\d{0,4})\s*$/;

/**
 * Keeps only characters that match a pattern, typed or pasted, and optionally turns them into capitals or their
 * quotes into apostrophes. The caret stays where the user put it.
 */
@Directive({
  selector: 'input[appRestrictInputTo], textarea[appRestrictInputTo]',
  providers: [worksWithNgModel(() => RestrictInputDirective)],
})
export class RestrictInputDirective extends RestrictedText {
  /** Blanks that don't count. */
  readonly trim = input<'start' | 'both'>();
  /** A MyKad loses its dashes; any other number keeps them. */
  readonly identity = input(false, { transform: booleanAttribute });

  protected override clean(typed: string): string {
    const text = super.clean(typed);
    if (this.identity()) return text.replace(MYKAD_WITH_DASHES, '$1$2$3');
    return this.trim() === 'both' ? text.trim() : this.trim() ? text.trimStart() : text;
  }
}
