/*
 * Checks when the phone may be offered for binding and what a confirmed binding leaves behind in
 * storage. A recording fake takes the transport's place, so the service's requests end up in a
 * list. The answer is read when a call is made, so a case sets it before it asks.
 */
import { TestBed } from '@angular/core/testing';
import { SessionService } from '@core/session/session.service';
import { InitService } from '@core/start/init.service';
import { BaseService } from '@core/transport/base.service';
import { DashboardService } from './dashboard.service';

describe('Binding this phone', () => {
  const calls: unknown[][] = [];
  let answer: object;
  const record =
    (method: string) =>
    (...args: unknown[]) => {
      calls.push([method, ...args]);
      return Promise.resolve(answer);
    };

  beforeEach(() => {
    // Emptied in place, because the recorders keep pushing to this same array.
    calls.length = 0;
    localStorage.clear();
    const base = { post: record('post'), put: record('put') };
    TestBed.configureTestingModule({ providers: [{ provide: BaseService, useValue: base }] });
  });

  it.each([
    [{ bindAvailable: false, permissionAvailable: true }, true],
    [{ bindAvailable: true, permissionAvailable: true }, false],
    [{ bindAvailable: false, permissionAvailable: false }, false],
  ])('the server says %o: offered %s, and asked once', async (reply, isOffered) => {
    answer = reply;
    const dashboard = TestBed.inject(DashboardService);
    // No answer has come yet, so the offer is false even in the row that ends with true.
    expect(dashboard.canOfferBinding()).toBe(false);
    await dashboard.validateDeviceBinding();
    // The second call stops at the flag that the first one set, hence one recorded request.
    await dashboard.validateDeviceBinding();
    expect(calls).toHaveLength(1);
    expect(dashboard.canOfferBinding()).toBe(isOffered);
    dashboard.bindDevicePopUp = true;
    expect(dashboard.canOfferBinding()).toBe(false);
  });

  it.each([
    // remembered name, name of this login, name and secret that the phone keeps
    ['aminah88', 'aminah88', 'aminah88', 'finger'],
    ['rosnah1970', 'aminah88', 'aminah88', null],
    [null, 'aminah88', 'aminah88', null],
  ])('of %s to %s', async (remembered, username, kept, secret) => {
    if (remembered) localStorage.setItem('kx.useridentifier', remembered);
    // Stored in each case, so null at the end proves a removal: 'rosnah1970' against 'aminah88'
    // clears it, equal names keep it.
    localStorage.setItem('kx.deviceSecret', 'finger');
    TestBed.inject(SessionService).username = username;
    await TestBed.inject(DashboardService).confirmDeviceBinding();
    expect(localStorage.getItem('kx.useridentifier')).toBe(kept);
    expect(localStorage.getItem('kx.deviceSecret')).toBe(secret);
    expect(localStorage.getItem('kx.deviceBinded')).toBe('true');
    expect(TestBed.inject(InitService).initResModel().isDeviceBinded).toBe(true);
  });
});
