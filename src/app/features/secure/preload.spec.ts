import { TestBed } from '@angular/core/testing';
import { Route, Routes } from '@angular/router';
import { stubNetwork } from '@testing/network';
import { Preloader } from './preload';
import { SadaqahService } from './sadaqah/sadaqah.service';

describe('loading ahead', { timeout: 20_000 }, () => {
  const loaded: string[] = [];
  const lazy = (path: string, routes: Routes = []): Route => ({
    path,
    loadChildren: () => (loaded.push(path), Promise.resolve(routes)),
  });
  const screen: Route = {
    path: 'screen',
    loadComponent: () => (loaded.push('screen'), Promise.resolve(class {})),
  };

  const start = (routes: Routes) => TestBed.inject(Preloader).preload(routes);

  beforeEach(() => {
    loaded.length = 0;
    vi.stubGlobal('requestIdleCallback', (work: () => void) => setTimeout(work));
  });

  it('takes the menus before the flows behind them, once in a run', async () => {
    await start([lazy('hajj', [{ path: '', children: [lazy('appeal', [screen])] }]), lazy('club')]);
    await start([lazy('hajj')]);
    expect(loaded).toEqual(['hajj', 'club', 'appeal', 'screen']);
  });

  it('rehearses without a trace: no call, no change of the page, no lost entry', async () => {
    const sent = stubNetwork(() => ({}));
    const complaints = [vi.spyOn(console, 'info'), vi.spyOn(console, 'error')];
    // Its screen empties this when it opens.
    const sadaqah = Object.assign(TestBed.inject(SadaqahService), { sadaqahModel: { amount: 5 } });
    const page = () => [document.documentElement.outerHTML, location.href, history.length];
    const before = page();

    await start([]);
    expect(sent).toEqual([]);
    expect(page()).toEqual(before);
    expect(sadaqah.sadaqahModel).toEqual({ amount: 5 });
    for (const complaint of complaints) expect(complaint).not.toHaveBeenCalled();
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
