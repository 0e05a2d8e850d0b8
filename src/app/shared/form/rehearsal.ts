import { Component, EnvironmentInjector, createComponent } from '@angular/core';
import { RowsComponent } from '../flow/rows.component';
import { FORM_KIT } from './form-kit';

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

/** Draws a form outside the page and throws it away. */
export async function rehearseForm(environmentInjector: EnvironmentInjector): Promise<void> {
  const form = createComponent(RehearsalComponent, { environmentInjector });
  form.changeDetectorRef.detectChanges();
  // The fields join their form a moment later.
  await Promise.resolve();
  form.changeDetectorRef.detectChanges();
  form.destroy();
}
