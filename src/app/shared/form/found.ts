import { computed, signal } from '@angular/core';

/**
 * What was found for the boxes that ask. It counts only while they hold what it was found for: with anything else in
 * them it leaves the screen and what is sent, and comes back with them. `kx-find` is its button.
 */
export class Found<R> {
  private readonly records = signal<ReadonlyMap<unknown, R | undefined>>(new Map());

  readonly record = computed(() => this.records().get(this.asked()));

  /** `asked` gives what the boxes hold as one text or number. They must be signals. */
  constructor(private readonly asked: () => string | number | null | undefined) {}

  /** Asks for what the boxes hold now. */
  async find(ask: () => Promise<R>): Promise<void> {
    const asked = this.asked();
    // Or a look-up that fails would leave the answer of the one before it.
    this.keep(asked, undefined);
    this.keep(asked, await ask());
  }

  set(record: R): void {
    this.keep(this.asked(), record);
  }

  /** All that was found, whatever the boxes hold now. */
  all(): R[] {
    return Array.from(this.records().values()).filter((record) => record !== undefined);
  }

  clear(): void {
    this.records.set(new Map());
  }

  private keep(asked: unknown, record: R | undefined): void {
    this.records.update((records) => new Map(records).set(asked, record));
  }
}
