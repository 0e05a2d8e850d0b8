import { keptBeside } from '../form/kept-entries';

/**
 * Ticks and answers speak of several things together: a person, a plan, the documents above them. What was answered for
 * these holds for no others, and comes back with them.
 */
export class Answers<A extends object> {
  /** `entries` is the record that the answers follow from: Clear takes them along with it. */
  constructor(
    private readonly none: () => A,
    private readonly entries: object = {},
  ) {}

  /** The answers for this; `subject` is anything that JSON can tell apart. */
  about(subject: unknown): A {
    const given = keptBeside(this.entries).under<A>(this);
    const text = JSON.stringify(subject) ?? '';
    const answers = given.get(text) ?? this.none();
    given.set(text, answers);
    return answers;
  }
}
