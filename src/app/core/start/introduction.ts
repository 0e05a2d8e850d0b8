import { Injectable, Injector, inject, signal } from '@angular/core';
import { LoginClock } from '../session/login-clock';
import { DroppedCall, RequestFailure } from '../transport/request-failure';

/** In seconds, as long as a login can live: a server that has heard nothing for longer may have forgotten this run. */
const MEMORY = 1800;

/**
 * The server answers nobody without a login before it knows this run of the app. So the app introduces itself at its
 * launch, and again whenever somebody without a login asks for something that the server may not answer any more.
 */
@Injectable({ providedIn: 'root' })
export class Introduction {
  private readonly injector = inject(Injector);

  /** Runs while the server knows this run. */
  private memory?: LoginClock;

  /** The one that is being made, for everybody who waits. It gives what `ensure` gives. */
  readonly current = signal<Promise<RequestFailure | undefined> | null>(null);

  isKnown(): boolean {
    return !!this.memory && !this.memory.passed();
  }

  /** Gives why the server doesn't know this run; nothing once it does. Whoever needed it tells, and the next tries again. */
  async ensure(): Promise<RequestFailure | undefined> {
    return this.current() ?? (this.isKnown() ? undefined : this.make());
  }

  /** Its code and its sums would hold up the first screen on a slow phone, so at the launch it waits for that. */
  make(firstScreen?: Promise<void>): Promise<RequestFailure | undefined> {
    const attempt = this.introduce(firstScreen).finally(() => this.current.set(null));
    this.current.set(attempt);
    return attempt;
  }

  /** What a reply has told about this run. */
  note(run: 'known' | 'unknown'): void {
    this.memory = run === 'known' ? new LoginClock(Infinity, MEMORY) : undefined;
  }

  private async introduce(firstScreen?: Promise<void>): Promise<RequestFailure | undefined> {
    try {
      await firstScreen;
      await this.injector.get((await import('./connection')).Connection).introduce();
      this.note('known');
      return undefined;
    } catch (error) {
      console.info('Unexpected error >> ', String(error));
      if (error instanceof DroppedCall) return error;
      // What waited for it has not gone out, so nothing of that may have been carried out.
      return error instanceof RequestFailure
        ? new RequestFailure(error.status, error.body)
        : new RequestFailure(0);
    }
  }
}
