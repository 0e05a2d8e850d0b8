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
  for (const route of routes) {
    const loader = route.loadChildren ? 'loadChildren' : 'loadComponent';
    if (route[loader]) await idle();
    if (!isWanted()) return;
    const loaded = await Promise.resolve(route[loader]?.()).catch(() => undefined);
    // If the router had to wait for it once more, however briefly, the page's loader would show.
    if (loaded) Object.assign(route, { [loader]: () => loaded });
    await preload(Array.isArray(loaded) ? loaded : (route.children ?? []), isWanted);
  }
}
