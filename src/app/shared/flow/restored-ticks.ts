import { keptBeside } from '../form/kept-entries';

/**
 * Declarations that stand on one screen with the entries they speak of. They come back with them: once the entries are
 * others the ticks are gone, and with the old entries they are there again, but for those that he took away himself.
 */
export class RestoredTicks<R extends object> {
  /** The entries that he has declared before; nothing where he comes for the first time. */
  private readonly declared?: string;
  private isSame?: boolean;

  /** Made while the record is as it was declared; `entries` may name more than the record. */
  constructor(
    private readonly record: R,
    private readonly ticks: readonly (keyof R & string)[],
    private readonly entries: () => unknown = () => record,
  ) {
    if (!ticks.some((tick) => record[tick])) return;
    this.declared = this.text();
    this.isSame = true;
  }

  /** Call it in `ngDoCheck`. */
  check(): void {
    const isSame = this.text() === this.declared || undefined;
    keptBeside(this.record).exchange(this, this.ticks, this.isSame, isSame);
    this.isSame = isSame;
  }

  /** A box that was emptied is like one that was never filled in. */
  private text(): string {
    return JSON.stringify(this.entries(), (member, value: unknown) =>
      this.ticks.includes(member as keyof R & string) ? undefined : value || undefined,
    );
  }
}
