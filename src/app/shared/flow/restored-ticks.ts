/**
 * Declarations that stand on one screen with the entries they speak of. They come back with them: once the entries are
 * others the ticks are gone, and with the old entries they are there again.
 */
export class RestoredTicks<R extends object> {
  private readonly given: Partial<R>;
  private readonly declared: string;
  private isSame = true;

  /** Made while the record is as it was declared; `entries` may name more than the record. */
  constructor(
    private readonly record: R,
    private readonly ticks: readonly (keyof R & string)[],
    private readonly entries: () => unknown = () => record,
  ) {
    this.given = Object.fromEntries(ticks.map((tick) => [tick, record[tick]])) as Partial<R>;
    this.declared = this.text();
  }

  /** Call it in `ngDoCheck`. */
  check(): void {
    if (!Object.values(this.given).some(Boolean)) return;
    const isSame = this.text() === this.declared;
    if (isSame === this.isSame) return;
    this.isSame = isSame;
    for (const tick of this.ticks)
      this.record[tick] = (isSame ? this.given[tick] : undefined) as R[typeof tick];
  }

  /** A box that was emptied is like one that was never filled in. */
  private text(): string {
    return JSON.stringify(this.entries(), (member, value: unknown) =>
      this.ticks.includes(member as keyof R & string) ? undefined : value || undefined,
    );
  }
}
