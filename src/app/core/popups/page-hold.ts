import { Injectable, computed, inject, signal } from '@angular/core';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';

/** A move to the page already shown is skipped; it ends the same way. */
export const MOVE_ENDS = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];

/**
 * What the user has started holds the page: the loader stands, and keeps taps, keys and Back away, from his tap until the
 * answer is there and the move that follows has ended, whatever other calls end meanwhile.
 *
 * - `onTap` and the buttons of a popup run what they do through `act`.
 * - The transport takes each call through `during`: one that belongs to an action holds the page; the reply of any
 *   other waits until the page is free, since by then the user may have left the screen that it was for.
 * - A move holds the page from its start to its end.
 */
@Injectable({ providedIn: 'root' })
export class PageHold {
  private readonly count = signal(0);
  readonly isHeld = computed(() => this.count() > 0);

  /** What taps have asked for, as long as it runs, and whether it is the final submit of a flow. */
  private readonly actions = new Map<object, boolean>();
  private waiting: (() => void)[] = [];

  constructor() {
    const router = inject(Router);
    let release: (() => void) | undefined;
    router.events.subscribe((event) => {
      // The first screen is nobody's wish, and comes without a loader.
      if (event instanceof NavigationStart && router.navigated) release = this.hold();
      if (!MOVE_ENDS.some((end) => event instanceof end)) return;
      // An action may wait for ever, such as for the answer to a question that went with its screen.
      this.actions.clear();
      release?.();
    });
  }

  /** Runs what a tap asks for. */
  async act<T>(run: () => T | Promise<T>, isFinalSubmit = false): Promise<T> {
    this.actions.set(run, isFinalSubmit);
    try {
      return await run();
    } finally {
      this.actions.delete(run);
    }
  }

  /** A tap is at work: what is asked for now is asked for by it. */
  isActing(): boolean {
    return this.actions.size > 0;
  }

  /** What is asked for now may be carried out though no answer comes. Who sends it says so. */
  isSubmitting(): boolean {
    return Array.from(this.actions.values()).includes(true);
  }

  /** Runs a call. One without the loader never holds the page. */
  async during<T>(call: () => Promise<T>, showsLoader: boolean): Promise<T> {
    if (!showsLoader || !this.isActing()) {
      const reply = await call();
      while (this.isHeld()) await new Promise<void>((resolve) => this.waiting.push(resolve));
      return reply;
    }
    return call().finally(this.hold());
  }

  /** Holds the page until the function that it gives is called. */
  hold(): () => void {
    this.count.update((count) => count + 1);
    let isHeld = true;
    return () => {
      if (!isHeld) return;
      isHeld = false;
      this.count.update((count) => count - 1);
      // What follows an answer, such as the move to the next screen, begins before anybody else has his turn.
      setTimeout(() => {
        if (this.isHeld()) return;
        for (const goOn of this.waiting.splice(0)) goOn();
      });
    };
  }
}
