import { Routes } from '@angular/router';

/** Safari has no word for an idle moment. */
const idle = (): Promise<unknown> =>
  new Promise((resolve) =>
    'requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 100),
  );

/**
 * Loads the code of screens ahead, one after the other, as long as somebody is there who may open them. What got lost on
 * the way comes when it is opened.
 */
export async function preload(routes: Routes, isWanted: () => boolean): Promise<void> {
  for (const { children = [], loadChildren, loadComponent } of routes) {
    const load = loadChildren ?? loadComponent;
    if (load) await idle();
    if (!isWanted()) return;
    const loaded = await Promise.resolve(load?.()).catch(() => undefined);
    await preload(Array.isArray(loaded) ? loaded : children, isWanted);
  }
}
