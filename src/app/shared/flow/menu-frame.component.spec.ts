import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { NavService } from '../nav/nav.service';
import { pageTitle } from '../nav/page-title';
import { MenuFrame, MenuFrameComponent } from './menu-frame.component';

let frame: MenuFrame;

@Component({
  selector: 'kx-area',
  imports: [MenuFrameComponent],
  template: '<kx-menu-frame [frame]="frame" />',
})
class AreaComponent {
  readonly frame = frame;
}

@Component({ selector: 'kx-first', template: 'First page' })
class FirstComponent {
  constructor() {
    pageTitle('FIRST');
  }
}

describe('The frame of an area', () => {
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
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          {
            path: 'area',
            component: AreaComponent,
            children: [{ path: 'first', component: FirstComponent }],
          },
        ]),
      ],
    });
    TestBed.inject(SharedService).isMobileNoEmpty.set(isMobileNoEmpty);
    const nav = TestBed.inject(NavService);
    const harness = await RouterTestingHarness.create('/area');
    const page = harness.routeNativeElement as HTMLElement;
    const press = async (name: string) => {
      const button = Array.from(page.querySelectorAll('button')).find((found) =>
        found.textContent?.includes(name),
      );
      button?.click();
      await harness.fixture.whenStable();
    };
    return { nav, page, press };
  }

  it('leads to its pages and back, each with its own title', async () => {
    const { nav, page, press } = await open();
    expect(nav.navTitle()).toBe('AREA');
    await press('FIRST');
    expect(page.textContent).toContain('First page');
    expect(page.textContent).not.toContain('SECOND');
    expect(nav.navTitle()).toBe('FIRST');
    await press('BACK');
    expect(page.textContent).toContain('SECOND');
    expect(nav.navTitle()).toBe('AREA');
  });

  it('opens an entry once what runs first has succeeded, and only once', async () => {
    let succeed = () => {};
    const first = vi.fn(() => new Promise<void>((resolve) => (succeed = resolve)));
    const { page, press } = await open({
      entries: [{ name: 'FIRST', address: '/area/first', first }],
    });
    page.querySelector('button')?.click();
    page.querySelector('button')?.click();
    expect(first).toHaveBeenCalledTimes(1);
    expect(page.textContent).not.toContain('First page');
    succeed();
    await press('none');
    await vi.waitFor(() => expect(page.textContent).toContain('First page'));
  });

  it('tells a user without a mobile number why its entries do nothing', async () => {
    const { page, press } = await open({ needsMobileNumber: true }, true);
    expect(TestBed.inject(CommonModalService).popup()?.body).toBe('COMMON.EMPTY_MOBILE_NO_MESSAGE');
    expect(page.querySelector('button')?.ariaDisabled).toBe('true');
    await press('FIRST');
    expect(page.textContent).not.toContain('First page');
  });
});
