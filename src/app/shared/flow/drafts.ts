import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { CanDeactivateFn } from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { isResumed } from './step-up';

type Draft<T> = new () => T;

/**
 * Keeps all that was entered in a flow, and what its screens hand to each other. A draft is a class with its first values;
 * the fields write into it, and it may inject services. It ends with the login, so the next holder of the phone finds nothing.
 */
@Injectable({ providedIn: 'root' })
export class Drafts {
  private readonly injector = inject(Injector);
  private readonly kept = new Map<Draft<unknown>, unknown>();

  /**
   * The user's last submit has no answer. He is asked to look what became of it, so nobody tells him on his way out that
   * he has submitted nothing.
   */
  isMaybeSubmitted = false;

  constructor() {
    inject(SessionService).loginEnded.subscribe(() => {
      this.kept.clear();
      this.isMaybeSubmitted = false;
    });
  }

  /** For the flow's first screen: the same draft after Back and a step-up login, else a new one. Call it in its constructor. */
  open<T>(draft: Draft<T>): T {
    return isResumed() ? this.of(draft) : this.begin(draft);
  }

  /** For Clear. */
  begin<T>(draft: Draft<T>): T {
    this.end(draft);
    return this.of(draft);
  }

  /** For everybody else in the flow. */
  of<T>(draft: Draft<T>): T {
    if (!this.kept.has(draft))
      this.kept.set(
        draft,
        runInInjectionContext(this.injector, () => new draft()),
      );
    return this.kept.get(draft) as T;
  }

  end(draft: Draft<unknown>): void {
    this.kept.delete(draft);
    this.isMaybeSubmitted = false;
  }
}

/** For the route around a flow before the login: whoever leaves it leaves nothing behind for the next person. */
export const endsDraft =
  (draft: Draft<unknown>): CanDeactivateFn<unknown> =>
  () => {
    inject(Drafts).end(draft);
    return true;
  };
