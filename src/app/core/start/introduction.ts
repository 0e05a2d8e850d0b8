import { ErrorHandler, Injectable, Injector, inject, signal } from '@angular/core';
import { LoginClock } from '../session/login-clock';

/** In seconds, as long as a login can live: a server that has heard nothing for longer may have forgotten this run. */
const MEMORY = 1800;

/**
 * The server answers nobody without a login before it knows this run of the app. So the app introduces itself at its
 * launch, and again whenever somebody without a login asks for something that the server may not answer any more.
 */
@Injectable({ providedIn: 'root' })
export class Introduction {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly injector = inject(Injector);

  /** Runs while the server knows this run. */
  private memory?: LoginClock;

  /** The one that is being made, for everybody who waits. It gives what `ensure` gives. */
  readonly current = signal<Promise<boolean> | null>(null);

  /** Whether the server knows this run now. If not, the user has been told why, and the next call tries again. */
  ensure(): boolean | Promise<boolean> {
    const isKnown = !!this.memory && !this.memory.passed();
    return this.current() ?? (isKnown || this.make());
  }

  /** Its code and its sums would hold up the first screen on a slow phone, so at the launch it waits for that. */
  make(firstScreen?: Promise<void>): Promise<boolean> {
    this.note('unknown');
    const attempt = this.introduce(firstScreen).finally(() => this.current.set(null));
    this.current.set(attempt);
    return attempt;
  }

  /** What a reply has told about this run. */
  note(run: 'known' | 'unknown'): void {
    this.memory = run === 'known' ? new LoginClock(Infinity, MEMORY) : undefined;
  }

  private async introduce(firstScreen?: Promise<void>): Promise<boolean> {
    try {
      await firstScreen;
      const connection = this.injector.get((await import('./connection')).Connection);
      return await connection.introduce();
    } catch (error) {
      this.errorHandler.handleError(error);
      return false;
    }
  }
}
