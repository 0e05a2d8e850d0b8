/*
 * Runs preload over routes that note their path when they are loaded, among them one that fails
 * and one with a lazy route nested inside.
 */
import { Route, Routes } from '@angular/router';
import { preload } from './preload';

it('The secure screens are loaded ahead while a depositor is inside, whatever fails on the way', async () => {
  const loaded: string[] = [];
  const lazy = (path: string, routes?: Routes): Route => ({
    loadChildren: () => {
      loaded.push(path);
      return routes ? Promise.resolve(routes) : Promise.reject(new Error('offline'));
    },
  });
  vi.stubGlobal('requestIdleCallback', (work: () => void) => setTimeout(work));
  const pages = [
    lazy('broken'),
    lazy('hajj', [{ children: [lazy('appeal', [])] }]),
    lazy('club', []),
    lazy('sadaqah', []),
  ];
  // Once club is noted nobody is waiting any more, so sadaqah is left out.
  await preload(pages, () => !loaded.includes('club'));
  expect(loaded).toEqual(['broken', 'hajj', 'appeal', 'club']);

  // The loaders of hajj and club now return what was loaded and note nothing. The failed one kept
  // its loader and is tried again.
  await Promise.allSettled(pages.map(({ loadChildren }) => loadChildren?.()));
  expect(loaded.slice(4)).toEqual(['broken', 'sadaqah']);
});
