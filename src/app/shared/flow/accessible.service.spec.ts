/*
 * Checks the entry gate with the transport, the router, the popups and the shared service replaced
 * by mocks, while the session is the real one. The tests record the order of the steps, where a
 * failure leads, and which access list goes out with the gate's request. The list lives in the
 * service between entries, so several tests enter more than once.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { BaseService } from '@core/transport/base.service';
import { DroppedCall, RequestFailure } from '@core/transport/request-failure';
import { PopupsService } from '../popups.service';
import { AccessibleService, EntryNeeds } from './accessible.service';

const gate = [ServiceCode.FAVOURITES, '/menu'] as const;

describe('AccessibleService', () => {
  const [get, post] = [vi.fn(), vi.fn()];
  const navigate = vi.fn();
  const currentNavigation = vi.fn();
  const tellAndWait = vi.fn();
  // `isMobileNoEmpty` is read by calling it and written through `set`, as a signal is, so the mock
  // has to offer both.
  const shared = {
    navigate,
    isMobileNoEmpty: Object.assign(vi.fn(), { set: vi.fn() }),
    validateUserMobileNo: vi.fn(),
    validateDowntime: vi.fn(),
  };

  beforeEach(() => {
    // The reset also drops replies set by an earlier test, so the default access list has to be
    // given anew after it.
    vi.resetAllMocks();
    get.mockResolvedValue({ accessibleFunctions: 'L' });
    TestBed.configureTestingModule({
      providers: [
        { provide: BaseService, useValue: { get, post } },
        { provide: Router, useValue: { currentNavigation } },
        { provide: SharedService, useValue: shared },
        { provide: PopupsService, useValue: { tellAndWait } },
      ],
    });
  });

  // Only a missing number that the screen needs makes the result false. In the second row the gate
  // and the downtime are still asked for after the OK, though the screen may not load; in the last
  // the number is missing but not needed, so the answer is true.
  it.each<[hasNumber: boolean, EntryNeeds, steps: string[], mayLoad: boolean]>([
    [
      true,
      { needsMobileNumber: 'notice', gate, downtime: ServiceCode.DAM },
      ['gate', 'downtime'],
      true,
    ],
    [
      false,
      { needsMobileNumber: 'notice', gate, downtime: ServiceCode.DAM },
      ['notice', 'OK', 'gate', 'downtime'],
      false,
    ],
    [false, { needsMobileNumber: 'error' }, ['error'], false],
    [false, { gate }, ['gate'], true],
  ])(
    'asks for what a screen needs, one after the other: %s, %o',
    async (hasNumber, needs, steps, mayLoad) => {
      const done: string[] = [];
      shared.isMobileNoEmpty.mockReturnValue(!hasNumber);
      shared.validateUserMobileNo.mockImplementation(() => done.push('error'));
      shared.validateDowntime.mockImplementation(() => {
        done.push('downtime');
        // This promise never settles: if `enter` waited for the downtime, the test would run into
        // its time limit.
        return new Promise(() => {});
      });
      post.mockImplementation(() => Promise.resolve(done.push('gate')));
      // The OK comes a moment after the notice. If `enter` didn't wait for it, 'gate' would land
      // between 'notice' and 'OK'.
      tellAndWait.mockImplementation(async () => {
        done.push('notice');
        await Promise.resolve();
        done.push('OK');
      });
      expect(await TestBed.inject(AccessibleService).enter(needs)).toBe(mayLoad);
      expect(done).toEqual(steps);
    },
  );

  it.each([
    ['a refusal', new RequestFailure(400), false, true],
    ['a refusal to a full login', new RequestFailure(403), false, true],
    ['a fault of the server', new RequestFailure(500), false, true],
    // The fallback would undo the transport's own move.
    ['a refusal to a limited login', new RequestFailure(403), true, false],
    ['a screen that was left', new DroppedCall(), false, false],
  ])(
    'leads to the fallback after a failure, unless the user is moved or gone: %s',
    async (_, failure, isMoving, isLed) => {
      post.mockRejectedValueOnce(failure);
      // An object stands for a navigation already under way, null for none.
      currentNavigation.mockReturnValue(isMoving ? {} : null);
      const entry = TestBed.inject(AccessibleService).enter({ gate });
      // The same failure must reach the caller even when the fallback was opened; otherwise the
      // screen would go on loading.
      await expect(entry).rejects.toBe(failure);
      expect(navigate.mock.calls).toEqual(isLed ? [['/menu']] : []);
    },
  );

  it("never asks with an earlier depositor's list", async () => {
    const service = TestBed.inject(AccessibleService);
    const enter = async () => {
      await service.enter({ gate });
      return (post.mock.lastCall as unknown[])[1];
    };
    // A list that is present, even '[]', counts as known, so the first entry sends it without
    // asking. The end of the login empties the model, and the next entry fetches 'L'.
    service.accessibleServicesModel.accessibleFunctions = '[]';
    expect(await enter()).toEqual({ accessibleFunctions: '[]', serviceId: 's-favourite-list' });
    TestBed.inject(SessionService).endLogin();
    expect(await enter()).toEqual({ accessibleFunctions: 'L', serviceId: 's-favourite-list' });
  });

  it('asks once more for what the home screen did not get, and goes on without it', async () => {
    const service = TestBed.inject(AccessibleService);
    get.mockRejectedValueOnce(new RequestFailure(0)).mockResolvedValue({
      accessibleFunctions: 'L',
      isMobileNoEmpty: true,
    });
    // The first entry's question fails, so the gate is asked without a list. The second entry asks
    // again and gets 'L', and the third reuses it: two calls of `get` for three entries.
    for (const accessibleFunctions of [undefined, 'L', 'L']) {
      await service.enter({ gate });
      expect((post.mock.lastCall as unknown[])[1]).toMatchObject({ accessibleFunctions });
    }
    expect(get).toHaveBeenCalledTimes(2);
    expect(shared.isMobileNoEmpty.set.mock.calls).toEqual([[true]]);

    TestBed.inject(SessionService).endLogin();
    // Unlike the failure above, a dropped call is passed on, because the screen that asked is
    // gone.
    get.mockRejectedValueOnce(new DroppedCall());
    await expect(service.enter({ gate })).rejects.toThrow(DroppedCall);
  });
});
