import { Component, Injector, Sanitizer, createComponent } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { Router, RouterOutlet, Routes, provideRouter } from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { TranslateService } from '@core/text/translate.service';
import { DistributionModule } from './distribution/distribution.module';
import { MyAccountsModule } from './my-accounts/my-accounts.module';
import { QurbanModule } from './qurban/qurban.module';
import { SadaqahModule } from './sadaqah/sadaqah.module';

/**
 * The side menu's screens that are more than a menu, by their paths here. None of them may ask the phone for anything,
 * or open a window of its own, before the server has answered.
 */
const SCREENS: Record<string, Routes> = {
  qurban: QurbanModule.routes,
  sadaqah: SadaqahModule.routes,
  distribution: DistributionModule.routes,
  accounts: MyAccountsModule.routes,
};

/** The browser learns a piece of code only when it has run a few times. */
const ROUNDS = 3;

/** Shaped like the secure area's: a guard above, and features that are loaded. */
const routes: Routes = [
  {
    path: '',
    canActivateChild: [() => true],
    children: [
      ...Object.entries(SCREENS).map(([path, own]) => ({ path, loadChildren: () => own })),
      { path: 'away', children: [] },
    ],
  },
];

@Component({ selector: 'kx-stage', imports: [RouterOutlet], template: '<router-outlet />' })
class StageComponent {}

/**
 * Opens screens and leaves them again, each after a `pause`. It plays outside the page, in an application of its own
 * that borrows only the texts: the app's router, records and login know nothing of it.
 */
export async function rehearse(app: Injector, pause: () => Promise<unknown>): Promise<void> {
  const stage = await createApplication({
    providers: [
      provideRouter(routes),
      { provide: TranslateService, useValue: app.get(TranslateService) },
      { provide: Sanitizer, useValue: app.get(Sanitizer, null) },
    ],
  });
  const move = async (path: string) => {
    await stage.injector.get(Router).navigate([path], { skipLocationChange: true });
    stage.tick();
  };
  try {
    // Calls wait for the end of the start-up. This one has none, so nothing is ever sent.
    stage.injector.get(SessionService).startingUp.set(new Promise(() => undefined));
    const frame = createComponent(StageComponent, { environmentInjector: stage.injector });
    stage.attachView(frame.hostView);
    for (let round = 0; round < ROUNDS; round++)
      for (const path of Object.keys(SCREENS)) {
        await pause();
        await move(path);
        // The fields have joined their form by now.
        stage.tick();
        await move('away');
      }
  } finally {
    stage.destroy();
  }
}
