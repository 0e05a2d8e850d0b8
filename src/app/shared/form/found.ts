import { computed, signal } from '@angular/core';

/**
 * What was found for the boxes that ask. It counts only while they hold what it was found for: with anything else in
 * them it is gone, from the screen and from what is sent. `kx-find` is its button.
 */
export class Found<R> {
  private readonly answer = signal<{ asked: unknown; record: R } | undefined>(undefined);

  readonly record = computed(() => {
    const answer = this.answer();
    return answer?.asked === this.asked() ? answer?.record : undefined;
  });

  /** `asked` gives what the boxes hold as one text or number. They must be signals. */
  constructor(private readonly asked: () => string | number | null | undefined) {}

  /** Asks for what the boxes hold now. */
  async find(ask: () => Promise<R>): Promise<void> {
    const asked = this.asked();
    this.clear();
    this.answer.set({ asked, record: await ask() });
  }

  /** The record as a later step has returned it. */
  set(record: R): void {
    this.answer.set({ asked: this.asked(), record });
  }

  clear(): void {
    this.answer.set(undefined);
  }
}
