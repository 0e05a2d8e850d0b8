/*
 * Opens an acknowledgement through the real router and guard, and follows what was submitted
 * through several moves. The steps share one session and one store of drafts, so their order
 * matters: a later opening finds only what the moves before it have left.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { SessionService } from '@core/session/session.service';
import { Submitted, needsSubmit, submitted } from './submitted';

@Component({ template: '{{ plan.record }}' })
class AcknowledgementComponent {
  /**
   * Has to run as a field initializer: it injects, and it reads the navigation that is opening the
   * screen. It also stores what it read, for a later "step-up" opening.
   */
  protected readonly plan = submitted<string>();
}

@Component({ template: 'another screen' })
class AnotherComponent {}

it('an acknowledgement outlives the step-up login that its receipt asks for, and nothing else', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'ack', component: AcknowledgementComponent, canActivate: [needsSubmit('/first')] },
        { path: '**', component: AnotherComponent },
      ]),
    ],
  });
  const harness = await RouterTestingHarness.create();
  const session = TestBed.inject(SessionService);
  // `info` belongs to one navigation and isn't part of the address, so each opening has to bring
  // its own.
  const open = async (address: string, info?: unknown) => {
    await TestBed.inject(Router).navigateByUrl(address, { info });
    await harness.fixture.whenStable();
    return harness.routeNativeElement?.textContent;
  };

  expect(await open('/ack', new Submitted('my plan'))).toBe('my plan');
  session.authRequiredLocation = { authLocation: '/ack' };
  await open('/login');
  session.authRequiredLocation = {};
  expect(await open('/ack', 'step-up')).toBe('my plan');

  session.authRequiredLocation = { authLocation: '/ack' };
  await open('/login');
  // What waits for her password ends with the login of anybody else.
  session.beginLogin({ access_token: 'T2', token_type: 'Bearer' });
  expect(await open('/ack', 'step-up')).toBe('another screen');

  await open('/menu');
  expect(await open('/ack', 'step-up')).toBe('another screen');
  // Without `info` there is no `Submitted`, so the guard turns to "/first", which the "**" route
  // renders.
  expect(await open('/ack')).toBe('another screen');
});
