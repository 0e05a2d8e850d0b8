import { Route, Routes } from '@angular/router';
import { preload } from './preload';

describe('loading ahead', () => {
  const loaded: string[] = [];
  const lazy = (path: string, routes: Routes = []): Route => ({
    path,
    loadChildren: () => (loaded.push(path), Promise.resolve(routes)),
  });
  const screen: Route = {
    path: 'screen',
    loadComponent: () => (loaded.push('screen'), Promise.resolve(class {})),
  };

  beforeEach(() => {
    loaded.length = 0;
  });

  it('takes the menus before the flows behind them, and leaves the page and its address as they are', async () => {
    const gaveUp = vi.spyOn(console, 'info');
    const page = () => [document.documentElement.outerHTML, location.href, history.length];
    const before = page();
    await preload([
      lazy('hajj', [{ path: '', children: [lazy('appeal', [screen])] }]),
      lazy('club'),
    ]);
    expect(loaded).toEqual(['hajj', 'club', 'appeal', 'screen']);
    expect(gaveUp).not.toHaveBeenCalled();
    expect(page()).toEqual(before);
  });

  it('ends at the first failure, without an error for the user', async () => {
    const broken: Route = {
      path: 'hajj',
      loadChildren: () => Promise.reject(new Error('offline')),
    };
    await preload([lazy('accounts'), broken, lazy('club')]);
    expect(loaded).toEqual(['accounts']);
  });
});
