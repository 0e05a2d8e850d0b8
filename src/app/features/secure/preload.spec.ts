import { EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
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

  const start = (routes: Routes) => preload(routes, TestBed.inject(EnvironmentInjector));

  beforeEach(() => {
    loaded.length = 0;
  });

  it('takes the menus before the flows behind them, and leaves the page as it is', async () => {
    const gaveUp = vi.spyOn(console, 'info');
    const page = document.body.innerHTML;
    await start([lazy('hajj', [{ path: '', children: [lazy('appeal', [screen])] }]), lazy('club')]);
    expect(loaded).toEqual(['hajj', 'club', 'appeal', 'screen']);
    expect(gaveUp).not.toHaveBeenCalled();
    expect(document.body.innerHTML).toBe(page);
  });

  it('ends at the first failure, without an error for the user', async () => {
    const broken: Route = {
      path: 'hajj',
      loadChildren: () => Promise.reject(new Error('offline')),
    };
    await start([lazy('accounts'), broken, lazy('club')]);
    expect(loaded).toEqual(['accounts']);
  });
});
