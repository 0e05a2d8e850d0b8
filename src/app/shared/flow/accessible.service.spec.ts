import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { BaseService } from '@core/transport/base.service';
import { DroppedCall, RequestFailure } from '@core/transport/request-failure';
import { AccessibleService } from './accessible.service';

describe('AccessibleService', () => {
  const post = vi.fn();
  const navigate = vi.fn();
  const currentNavigation = vi.fn();

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: BaseService, useValue: { post } },
        { provide: Router, useValue: { currentNavigation } },
        { provide: SharedService, useValue: { navigate } },
      ],
    });
  });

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
      currentNavigation.mockReturnValue(isMoving ? {} : null);
      const entry = TestBed.inject(AccessibleService).enter(ServiceCode.FAVOURITES, '/menu');
      await expect(entry).rejects.toBe(failure);
      expect(navigate.mock.calls).toEqual(isLed ? [['/menu']] : []);
    },
  );

  it("never asks with an earlier depositor's list", async () => {
    const service = TestBed.inject(AccessibleService);
    const enter = async () => {
      await service.enter(ServiceCode.FAVOURITES, '/menu');
      return (post.mock.lastCall as unknown[])[1];
    };
    service.accessibleServicesModel.accessibleFunctions = '[]';
    expect(await enter()).toEqual({ accessibleFunctions: '[]', serviceId: 's-favourite-list' });
    TestBed.inject(SessionService).newLogin.next();
    expect(await enter()).toEqual({ serviceId: 's-favourite-list' });
  });
});
