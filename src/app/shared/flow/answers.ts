/**
 * Ticks and answers speak of something: a person, a plan, the documents above them. What was answered for one holds for
 * no other, and comes back with it. A flow's service keeps them, apart from the record that they speak of.
 */
export class Answers<A extends object> {
  private readonly given = new Map<string, A>();

  constructor(private readonly none: () => A) {}

  /** The answers for this; `subject` is anything that JSON can tell apart. */
  about(subject: unknown): A {
    const text = JSON.stringify(subject) ?? '';
    const answers = this.given.get(text) ?? this.none();
    this.given.set(text, answers);
    return answers;
  }
}
