/*
 * Overwrites the service's own members, signals a new login and compares the members with their
 * first values.
 */
import { TestBed } from '@angular/core/testing';
import { SessionService } from '@core/session/session.service';
import { HajjServicesService } from './hajj-services.service';

describe('the hajj services', () => {
  it('keep nothing of any flow for the next login', () => {
    const service = TestBed.inject(HajjServicesService);
    // Spreading copies own properties only, so prototype methods stay out; `base` is set aside and
    // never overwritten.
    const { base, ...initial } = { ...service } as Record<string, unknown>;
    expect(initial).toHaveProperty('damModel');
    for (const member of Object.keys(initial)) Object.assign(service, { [member]: 'left over' });

    TestBed.inject(SessionService).newLogin.next();
    expect({ ...service }).toEqual({ base, ...initial });
  });
});
