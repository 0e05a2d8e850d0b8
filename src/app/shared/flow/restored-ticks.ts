/**
 * Declarations that stand on one screen with the entries they speak of. They come back with them: once the entries are
 * others the ticks are gone, and with the old entries they are there again, but for those that he took away himself.
 */
export class RestoredTicks<R extends object> {
  private given: Partial<R>;
  private readonly declared: string;
  private isSame = true;

  /** Made while the record is as it was declared; `entries` may name more than the record. */
  constructor(
    private readonly record: R,
    private readonly ticks: readonly (keyof R & string)[],
    private readonly entries: () => unknown = () => record,
  ) {
    this.given = this.held();
    this.declared = this.text();
  }

  /** Call it in `ngDoCheck`. */
  check(): void {
    if (!Object.values(this.given).some(Boolean)) return;
    const isSame = this.text() === this.declared;
    if (isSame === this.isSame) return;
    this.isSame = isSame;
    if (!isSame) this.given = this.held();
    for (const tick of this.ticks)
      this.record[tick] = (isSame ? this.given[tick] : undefined) as R[typeof tick];
  }

  private held(): Partial<R> {
    return Object.fromEntries(this.ticks.map((tick) => [tick, this.record[tick]])) as Partial<R>;
  }

  /** A box that was emptied is like one that was never filled in. */
  private text(): string {
    return JSON.stringify(this.entries(), (member, value: unknown) =>
      this.ticks.includes(member as keyof R & string) ? undefined : value || undefined,
    );
  }
}
