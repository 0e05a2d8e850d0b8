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

  beforeEach(() => (loaded.length = 0));

  it('takes the menus before the flows behind them', async () => {
    await preload([
      lazy('hajj', [{ path: '', children: [lazy('appeal', [screen])] }]),
      lazy('club'),
    ]);
    expect(loaded).toEqual(['hajj', 'club', 'appeal', 'screen']);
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
