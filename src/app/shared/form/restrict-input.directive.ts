import { Directive, booleanAttribute, input } from '@angular/core';
import { RestrictedText } from './typed-text';
import { worksWithNgModel } from './value-accessor';

/** Apostrophes in the place of the single quotes that phone keyboards write. */
export const straightQuotes = (text: string): string => text.replace(/[‘’]/g, "'");

/** What a key writes in the place of a long dash, a hard blank or a curly quote. */
const plain = (character: string): string =>
  straightQuotes(character)
    .replace(/\p{Pd}/u, '-')
    .replace(/\s/, ' ');

const withoutGaps = (text: string): string => text.replace(/[\s\p{Pd}]/gu, '');

/**
 * Keeps only characters that match a pattern, typed or pasted: of a long dash the plain one, where only that does. It
 * optionally turns them into capitals or their quotes into apostrophes. The caret stays where the user put it.
 */
@Directive({
  selector: 'input[appRestrictInputTo], textarea[appRestrictInputTo]',
  providers: [worksWithNgModel(() => RestrictInputDirective)],
  host: {
    // The text itself follows when the keyboard has ended its word.
    '[style.text-transform]': "isComposing && capitals() ? 'uppercase' : null",
  },
})
export class RestrictInputDirective extends RestrictedText {
  readonly capitals = input(false, { transform: booleanAttribute });
  readonly straightQuotes = input(false, { transform: booleanAttribute });
  /** Blanks at the start don't count. */
  readonly trimStart = input(false, { transform: booleanAttribute });
  /**
   * Blanks around it don't count. A MyKad loses its dashes and blanks, at the latest when they leave no room for its
   * digits. Others keep them.
   */
  readonly identity = input(false, { transform: booleanAttribute });
  /** The country's own code, as contacts hold it, becomes the "0" that the fund's records have. */
  readonly telephone = input(false, { transform: booleanAttribute });
  /** An e-mail address takes no blank, and none counts at its ends or its "@". Others part it from words beside it. */
  readonly address = input(false, { transform: booleanAttribute });

  protected override refuse(key: InputEvent): void {
    if (this.address() && key.data === ' ') key.preventDefault();
    else super.refuse(key);
  }

  protected override clean(typed: string): string {
    const text = super.clean(this.straightQuotes() ? straightQuotes(typed) : typed);
    return this.capitals() ? text.toUpperCase() : text;
  }

  protected override taken(character: string): string {
    return super.taken(character) || super.taken(plain(character));
  }

  protected override meant(text: string): string {
    // Only before a whole number: the area code may be about to change.
    if (this.telephone()) return text.replace(/^600?(?=[1-9]\d{7})/, '0');
    if (this.identity()) return this.isMyKad(text) ? withoutGaps(text) : text.trim();
    if (this.address()) return text.trim().replace(/\s*@\s*/, '@');
    return this.trimStart() ? text.trimStart() : text;
  }

  private isMyKad(text: string): boolean {
    const digits = withoutGaps(text);
    return /^\d+$/.test(digits) && (digits.length === 12 || !this.hasRoomFor(text));
  }
}
