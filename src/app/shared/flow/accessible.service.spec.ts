import { TestBed } from '@angular/core/testing';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { BaseService } from '@core/transport/base.service';
import { RequestFailure } from '@core/transport/request-failure';
import { AccessibleService } from './accessible.service';

describe('AccessibleService', () => {
  const post = vi.fn();
  const navigate = vi.fn();

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: BaseService, useValue: { post } },
        { provide: SharedService, useValue: { navigate } },
      ],
    });
  });

  it.each([
    // Where the transport has moved the user already, the fallback would undo it.
    [[401, 403, 404, 308, 500, 503], false],
    [[400, 0], true],
  ])('a failure with status %o leads to the fallback: %s', async (statuses, isLed) => {
    for (const status of statuses) {
      post.mockRejectedValueOnce(new RequestFailure(status));
      const entry = TestBed.inject(AccessibleService).enter(ServiceCode.FAVOURITES, '/menu');
      await expect(entry).rejects.toMatchObject({ status });
      expect(navigate.mock.calls).toEqual(isLed ? [['/menu']] : []);
      navigate.mockClear();
    }
  });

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
