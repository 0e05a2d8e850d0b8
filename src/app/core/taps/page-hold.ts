import { Injectable, computed, inject, signal, untracked } from '@angular/core';
import { Router, RouterState } from '@angular/router';

/**
 * What a tap asks for. It covers nothing by itself: it may wait for an answer, or for another app. Its submit may be
 * carried out though no answer comes.
 */
type Action = 'tap' | 'submit';
/** What loads shows the loader. What holds also keeps taps, keys and Back away. */
type Cover = 'loads' | 'holds';

/**
 * False: nobody waits for the answer, so the call leaves the loader alone. "holds": every other screen goes by it, so
 * nobody leaves this one before it is there.
 */
export type ShowsLoader = boolean | 'holds';

/** In ms: as long as a silent server keeps somebody from going on who has asked for nothing. */
const BRIEFLY = 10_000;

/**
 * The loader stands as long as a piece of work runs for the screen that is open. What a screen loads by itself holds
 * nobody up. What the user has started holds the page: from his tap until the answer is there and the move that follows
 * has ended.
 *
 * `onTap` and the buttons of a popup run what they do through `act`; the transport takes each call through `during`.
 */
@Injectable({ providedIn: 'root' })
export class PageHold {
  private readonly router = inject(Router);
  private readonly works = signal<readonly { kind: Action | Cover; screen: RouterState }[]>([]);

  readonly isHeld = computed(() => this.isCoveredBy('holds'));
  readonly isLoading = computed(() => this.isCoveredBy('holds', 'loads'));

  act<T>(run: () => T | Promise<T>, action: Action = 'tap'): Promise<T> {
    return this.run(action, run);
  }

  /** One is at work: what is asked for now is asked for by it. */
  isActing(action: Action = 'tap'): boolean {
    return untracked(() => this.has(action));
  }

  /**
   * Runs a call. Without the loader nobody waits for it. Unless a tap has asked for it, its reply waits until the page is
   * free: by then the user may have left the screen that it was for.
   */
  async during<T>(call: () => Promise<T>, showsLoader: ShowsLoader = true): Promise<T> {
    if (showsLoader && this.isActing()) return this.run('holds', call);
    if (showsLoader === 'holds') return this.showLoader(() => this.run('holds', call, BRIEFLY));
    const reply = await (showsLoader ? this.showLoader(call) : call());
    // What follows an answer, such as the move to the next screen, has begun before it looks again.
    while (this.isHeld()) await new Promise((look) => setTimeout(look, 20));
    return reply;
  }

  /** For what waits for nobody, since others wait for it. */
  showLoader<T>(work: () => Promise<T>): Promise<T> {
    return this.run('loads', work);
  }

  /** Or by a move. Only the first screen is nobody's wish, and comes without the loader. */
  private isCoveredBy(...kinds: Cover[]): boolean {
    return !!this.router.currentNavigation()?.previousNavigation || this.has(...kinds);
  }

  /** What a screen has begun ends with it, however late the answers come. */
  private has(...kinds: (Action | Cover)[]): boolean {
    const { routerState } = this.router;
    return this.works().some(({ kind, screen }) => kinds.includes(kind) && screen === routerState);
  }

  private async run<T>(
    kind: Action | Cover,
    run: () => T | Promise<T>,
    limit?: number,
  ): Promise<T> {
    const work = { kind, screen: this.router.routerState };
    const end = (): void => this.works.update((works) => works.filter((one) => one !== work));
    this.works.update((works) => [...works, work]);
    if (limit) setTimeout(end, limit);
    try {
      return await run();
    } finally {
      end();
    }
  }
}
