/**
 * Ticks and answers speak of something: a person, a plan, the documents above them. They come back with Back only while
 * that is the same; else they are given anew. A flow's service keeps them, apart from the record that they speak of.
 */
export class Answers<A extends object> {
  private subject?: string;
  private given: A;

  constructor(private readonly none: () => A) {
    this.given = none();
  }

  /** The answers for this; `subject` is anything that JSON can tell apart. */
  about(subject: unknown): A {
    const text = JSON.stringify(subject);
    if (text !== this.subject) this.given = this.none();
    this.subject = text;
    return this.given;
  }
}
