import { Directive } from '@angular/core';
import { RestrictedText } from './typed-text';
import { worksWithNgModel } from './value-accessor';

export { straightQuotes } from './typed-text';

/**
 * Keeps only characters that match a pattern, typed or pasted, and optionally turns them into capitals or their
 * quotes into apostrophes. The caret stays where the user put it.
 */
@Directive({
  selector: 'input[appRestrictInputTo], textarea[appRestrictInputTo]',
  providers: [worksWithNgModel(() => RestrictInputDirective)],
})
export class RestrictInputDirective extends RestrictedText {}
