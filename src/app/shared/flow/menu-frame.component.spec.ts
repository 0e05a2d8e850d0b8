/*
 * Opens the menu frame in a real router, with one frame inside another, and follows the user by
 * page text, title and address. Each test fills the shared `frame` through `open`, which then
 * starts at `/area` and hands back the means to press buttons and answer popups. The tests cover
 * the way to a page and back, what can lock or delay an entry, and the questions asked before a
 * page is left.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { stubNetwork } from '@testing/network';
import { NavService } from '../nav/nav.service';
import { pageTitle } from '../nav/page-title';
import { AccessibleService } from './accessible.service';
import { Drafts } from './drafts';
import { MenuFrame, MenuFrameComponent } from './menu-frame.component';

/**
 * Read when the area's component is constructed, so it must be filled before the harness
 * navigates.
 */
let frame: MenuFrame;
/**
 * Read when the inner component is constructed, which happens on the way to `/area/second`.
 * Nothing resets it between tests.
 */
let innerBack: string | undefined;

@Component({
  selector: 'kx-area',
  imports: [MenuFrameComponent],
  template: '<kx-menu-frame [frame]="frame" />',
})
class AreaComponent {
  readonly frame = frame;
}

@Component({
  selector: 'kx-inner',
  imports: [MenuFrameComponent],
  template: '<kx-menu-frame [frame]="frame" />',
})
class InnerComponent {
  readonly frame: MenuFrame = {
    address: '/area/second',
    title: 'INNER',
    back: innerBack,
    entries: [{ name: 'DEEP', address: '/area/second/first' }],
  };
}

@Component({ selector: 'kx-first', template: 'First page' })
class FirstComponent {
  constructor() {
    pageTitle('FIRST');
  }
}

/** A browser that leaves the app asks nothing. */
const endsQuietly = () => dispatchEvent(new Event('beforeunload', { cancelable: true }));

describe('The frame of an area', () => {
  // `more` replaces whole properties of the default frame: a test that passes `entries` has none
  // of the default ones.
  async function open(more: Partial<MenuFrame> = {}, isMobileNoEmpty = false) {
    frame = {
      address: '/area',
      title: 'AREA',
      back: 'BACK',
      entries: [
        { name: 'FIRST', address: '/area/first', info: 'HELP' },
        { name: 'SECOND', address: '/area/second' },
      ],
      ...more,
    };
    // The same page serves under both frames, at `/area/first` and at `/area/second/first`.
    const first = { path: 'first', component: FirstComponent };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          {
            path: 'area',
            component: AreaComponent,
            children: [first, { path: 'second', component: InnerComponent, children: [first] }],
          },
          { path: 'login', component: FirstComponent },
        ]),
      ],
    });
    // Set before the harness creates the frame, which then meets the missing number from the
    // start.
    TestBed.inject(SharedService).isMobileNoEmpty.set(isMobileNoEmpty);
    TestBed.inject(AccessibleService).accessibleServicesModel = { accessibleFunctions: '[]' };
    const nav = TestBed.inject(NavService);
    const harness = await RouterTestingHarness.create('/area');
    const page = harness.routeNativeElement as HTMLElement;
    // Presses the first button whose text contains `name`. A name that no button has, such as
    // "none", just waits until the page is stable, so a misspelt one goes unnoticed here and shows
    // in the expectations after it.
    const press = async (name: string) => {
      const button = Array.from(page.querySelectorAll('button')).find((found) =>
        found.textContent?.includes(name),
      );
      button?.click();
      await harness.fixture.whenStable();
    };
    const backLines = () =>
      Array.from(page.querySelectorAll('.back'), ({ textContent }) => textContent.trim());
    const modal = TestBed.inject(CommonModalService);
    return { backLines, harness, modal, nav, page, press };
  }

  it('leads to its pages and back, each with its own title', async () => {
    const { nav, page, press } = await open();
    expect(nav.navTitle()).toBe('AREA');
    await press('FIRST');
    expect(page.textContent).toContain('First page');
    // While a page is open, the frame's own entries make way for it.
    expect(page.textContent).not.toContain('SECOND');
    expect(nav.navTitle()).toBe('FIRST');
    await press('BACK');
    expect(page.textContent).toContain('SECOND');
    expect(nav.navTitle()).toBe('AREA');
  });

  it('opens an entry once what runs first has succeeded, and only once', async () => {
    // Replaced by the promise's own `resolve` when `run` is called, so the test decides when the
    // entry may open.
    let succeed = () => {};
    const run = vi.fn(() => new Promise<void>((resolve) => (succeed = resolve)));
    const { page, press } = await open({
      entries: [{ name: 'FIRST', address: '/area/first', run }],
    });
    // Two clicks without waiting between them: the second falls while `run` is still pending.
    page.querySelector('button')?.click();
    page.querySelector('button')?.click();
    expect(run).toHaveBeenCalledTimes(1);
    expect(page.textContent).not.toContain('First page');
    succeed();
    await press('none');
    await vi.waitFor(() => expect(page.textContent).toContain('First page'));
  });

  it('tells a user without a mobile number why its entries do nothing', async () => {
    const { page, press } = await open({ needsMobileNumber: 'error' }, true);
    expect(TestBed.inject(CommonModalService).popup()?.body).toBe('COMMON.EMPTY_MOBILE_NO_MESSAGE');
    // The lock is told through `aria-disabled`, so the test also presses the button to see that
    // nothing opens.
    expect(page.querySelector('button')?.ariaDisabled).toBe('true');
    await press('FIRST');
    expect(page.textContent).not.toContain('First page');
  });

  it('asks for downtime after the notice about the mobile number', async () => {
    const sent = stubNetwork(() => ({}));
    const { modal } = await open({ needsMobileNumber: 'notice', downtime: ServiceCode.DAM }, true);
    // While the notice is open, no request has gone out; the check for downtime follows its
    // answer.
    expect([modal.popupIsShown(), sent]).toEqual(['confirm', []]);
    modal.answer('primary');
    await vi.waitFor(() => expect(sent[0].url).toMatch(/SERV\?t=s-dam$/));
  });

  it('opens nothing while its service is down', async () => {
    stubNetwork(() => new Response('', { status: 503 }));
    const { nav, page, press } = await open({ downtime: ServiceCode.DAM });
    await vi.waitFor(() => expect(page.querySelector('button')?.ariaDisabled).toBe('true'));
    await press('FIRST');
    expect(nav.address()).toBe('/area');
  });

  it('asks again for a service whose check was lost while the user was on a page', async () => {
    // Holds the `resolve` of each check in the order of the requests: 0 from opening the area, 1
    // and 2 from the presses that ask again.
    const checks: ((reply: object | null) => void)[] = [];
    stubNetwork(() => new Promise((resolve) => checks.push(resolve)));
    const { modal, nav, page, press } = await open({ downtime: ServiceCode.DAM });
    await press('FIRST');
    // The first check is lost while the user is on the page, where he isn't waiting for it.
    checks[0](null);
    await press('BACK');
    await vi.waitFor(() => expect(page.querySelector('button')?.ariaDisabled).toBe('true'));
    // The lost check locks the entry without a popup, since he hasn't asked for anything yet.
    expect(modal.popup()).toBeNull();

    await press('FIRST');
    // Until the request is out there is no `checks[1]`; the call then throws and `waitFor` tries
    // again.
    await vi.waitFor(() => checks[1](null));
    await vi.waitFor(() => expect(modal.popup()).not.toBeNull());
    // This time he pressed the entry himself, so the failure is told, and he stays where he is.
    expect(nav.address()).toBe('/area');
    await press('FIRST');
    // A reply that arrives lifts the lock, and the same press goes on to the page.
    await vi.waitFor(() => checks[2]({}));
    await vi.waitFor(() => expect(nav.address()).toBe('/area/first'));
  });

  it('leaves a user alone whom an entry has moved', async () => {
    // `run` leads elsewhere by itself. If the frame went on to the entry's address afterwards, it
    // would override that.
    const run = () => TestBed.inject(SharedService).navigate('/login');
    const { nav, press } = await open({ entries: [{ name: 'GO', address: '/area/first', run }] });
    await press('GO');
    expect(nav.address()).toBe('/login');
  });

  it('asks before an unfinished page is left', async () => {
    const left = vi.fn();
    const { modal, nav, press } = await open({
      leaving: [{ addresses: ['/area/first'], question: 'SURE?', left }],
    });
    // `/area/second` isn't among the addresses of the question, so leaving it is free.
    await press('SECOND');
    // `dispatchEvent` gives false once a listener has prevented the event, so true means that the
    // browser would ask nothing.
    expect(endsQuietly()).toBe(true);
    await press('BACK');
    await press('FIRST');
    // "primary" stays on the page and leaves `left` uncalled. "secondary" goes through with the
    // move, and `left` has run once.
    for (const [answer, address, times] of [
      ['primary', '/area/first', 0],
      ['secondary', '/area', 1],
    ] as const) {
      await press('BACK');
      expect([modal.popup()?.body, endsQuietly()]).toEqual(['SURE?', false]);
      modal.answer(answer);
      await press('none');
      expect([nav.address(), left.mock.calls.length]).toEqual([address, times]);
      // After staying, the question is still due for the browser as well; back in the area it no
      // longer is.
      expect(endsQuietly()).toBe(address === '/area');
    }
  });

  it('asks nobody who may have submitted the page, until he begins anew', async () => {
    const left = vi.fn();
    const { modal, nav, press } = await open({
      leaving: [{ addresses: ['/area/first'], question: 'SURE?', left }],
    });
    const drafts = TestBed.inject(Drafts);
    drafts.isMaybeSubmitted = true;
    await press('FIRST');
    expect(endsQuietly()).toBe(true);
    await press('BACK');
    // The question is skipped, but `left` still runs, so what it clears doesn't stay behind.
    expect([nav.address(), left.mock.calls.length, modal.popup()]).toEqual(['/area', 1, null]);
    // `begin` ends the draft first, which resets `isMaybeSubmitted`. An empty class is enough for
    // that.
    drafts.begin(class {});
    await press('FIRST');
    await press('BACK');
    expect(modal.popup()?.body).toBe('SURE?');
  });

  it('shows no way back without a text for it', async () => {
    const { backLines, press } = await open({ back: undefined });
    await press('FIRST');
    expect(backLines()).toEqual([]);
  });

  // Each row gives the inner frame's text for its way back, the line shown on its deeper page, and
  // the title to which that line leads.
  it.each([
    ['UP', 'UP', 'INNER'],
    [undefined, 'BACK', 'AREA'],
  ])('shows one way back where an inner frame has %s', async (back, shown, title) => {
    innerBack = back;
    const { backLines, nav, press } = await open();
    await press('SECOND');
    // On the inner menu itself the line is the outer frame's, whatever text the inner one has.
    expect([backLines(), nav.navTitle()]).toEqual([['BACK'], 'INNER']);
    await press('DEEP');
    expect(backLines()).toEqual([shown]);
    // "UP" leads one level up to the inner menu. Without it the outer "BACK" stays and leads past
    // that menu to the area.
    await press(shown);
    expect(nav.navTitle()).toBe(title);
  });
});
