import { Component, createComponent } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { Router, RouterOutlet, Routes, provideRouter } from '@angular/router';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';

/** The first moves and forms of a run take half as long again as later ones, until the browser has learnt their code. */
const ROUNDS = 4;

/** The pieces that most forms begin with. */
@Component({
  selector: 'kx-rehearsal',
  imports: [FORM_KIT, RowsComponent],
  template: `
    <form>
      <kx-account-field label="" [record]="record" member="account" [items]="[]" required />
      <kx-select-field label="" [record]="record" member="kind" [items]="[]" hint="-" required />
      <kx-amount-field label="" [record]="record" member="amount" required />
      <kx-rows [rows]="[]" [record]="record" />
      <kx-form-foot />
    </form>
  `,
})
class RehearsalComponent {
  protected readonly record: Record<string, unknown> = {};
}

@Component({ selector: 'kx-stage', imports: [RouterOutlet], template: '<router-outlet />' })
class StageComponent {}

/** Shaped like the secure area's: a guard above, and features that are loaded. */
const routes: Routes = [
  {
    path: '',
    canActivateChild: [() => true],
    children: [
      { path: 'form', loadChildren: () => [{ path: '', component: RehearsalComponent }] },
      { path: 'away', children: [] },
    ],
  },
];

/**
 * Moves to a form and away again, each round after a `pause`. It plays outside the page, in an application of its
 * own: the app's router, services and login know nothing of it.
 */
export async function rehearse(pause: () => Promise<unknown>): Promise<void> {
  const stage = await createApplication({ providers: [provideRouter(routes)] });
  const move = async (address: string) => {
    await stage.injector.get(Router).navigateByUrl(address, { skipLocationChange: true });
    stage.tick();
  };
  try {
    const frame = createComponent(StageComponent, { environmentInjector: stage.injector });
    stage.attachView(frame.hostView);
    for (let round = 0; round < ROUNDS; round++) {
      await pause();
      await move('/form');
      // The fields have joined their form by now.
      stage.tick();
      await move('/away');
    }
  } finally {
    stage.destroy();
  }
}
