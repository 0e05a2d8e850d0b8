import { Routes } from '@angular/router';

/** Safari has no word for an idle moment. */
const idle = (): Promise<unknown> =>
  new Promise((resolve) =>
    'requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 100),
  );

/**
 * Loads the code behind routes, one file in each idle moment and the upper floors first, so that a screen opens the
 * first time as quickly as later. It creates nothing and calls no server. The first failure ends it: what is still
 * missing then comes when it is opened.
 */
export async function preload(routes: Routes): Promise<void> {
  const waiting = [...routes];
  try {
    for (const { children = [], loadChildren, loadComponent } of waiting) {
      waiting.push(...children);
      if (!loadChildren && !loadComponent) continue;
      await idle();
      await loadComponent?.();
      waiting.push(...(((await loadChildren?.()) ?? []) as Routes));
    }
  } catch (error) {
    console.info('Not all screens were loaded ahead', error);
  }
}
