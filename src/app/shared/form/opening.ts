import { signal } from '@angular/core';
import { newestOnly } from '../newest';

/**
 * What a screen loads when it opens and can't send anything without: lists, particulars, the answer to its terms. The
 * form's foot waits for it (`waitsFor`), and asks again for what didn't come.
 */
export class Opening {
  private readonly newest = newestOnly();
  private entry?: Promise<boolean>;
  private readonly progress = signal<'running' | 'done' | 'failed'>('running');
  readonly state = this.progress.asReadonly();

  /** `load` runs again after a failure or another choice, and then asks only for what isn't there yet. */
  constructor(private readonly load: () => Promise<unknown>) {}

  /**
   * Call it in `ngOnInit`, with the user's entry where the screen asks for one: nothing loads before he is let in. A
   * later run takes the place of an earlier one.
   */
  async run(entry = this.entry): Promise<void> {
    this.entry = entry;
    this.progress.set('running');
    try {
      await this.newest(this.start());
      this.progress.set('done');
    } catch (failure) {
      this.progress.set('failed');
      throw failure;
    }
  }

  private async start(): Promise<void> {
    if (!this.entry || (await this.entry)) await this.load();
  }
}
