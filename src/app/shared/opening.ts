import { signal } from '@angular/core';
import { Ask, askWhile } from './newest';

/**
 * What a screen loads when it opens and can't send anything without: lists, particulars, the answer to its terms. The
 * form's foot waits for it (`waitsFor`), and asks again for what didn't come.
 */
export class Opening {
  private entry?: Promise<boolean>;
  private newest?: symbol;
  private readonly progress = signal<'running' | 'done' | 'failed'>('done');
  readonly state = this.progress.asReadonly();

  /**
   * `load` runs again after a failure or another choice, and then asks only for what isn't there yet. It awaits its
   * calls through `ask`, so that a run that was overtaken asks and shows nothing more.
   */
  constructor(private readonly load: (ask: Ask) => Promise<unknown>) {}

  /**
   * Call it in `ngOnInit`, with the user's entry where the screen asks for one: nothing loads before he is let in. A
   * later run takes the place of an earlier one.
   */
  async run(entry = this.entry): Promise<void> {
    const run = (this.newest = Symbol());
    const isNewest = () => run === this.newest;
    const ask = askWhile(isNewest);
    this.entry = entry;
    this.progress.set('running');
    try {
      if (!entry || (await ask(entry))) await this.load(ask);
      if (isNewest()) this.progress.set('done');
    } catch (failure) {
      if (!isNewest()) return;
      this.progress.set('failed');
      throw failure;
    }
  }
}
