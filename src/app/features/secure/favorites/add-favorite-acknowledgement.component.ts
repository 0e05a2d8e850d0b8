import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { submitted } from '@shared/flow/submitted';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { FAVORITE_ROWS } from './favorite-rows';
import { ValidatedFavorite } from './favorites.records';

/** The favourite that has been added. */
@Component({
  selector: 'kx-add-favorite-acknowledgement',
  imports: [FormFootComponent, OutcomeComponent, RowsComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1 [innerHTML]="'SECURE.FAVORITES.TITLE' | translate"></h1>
    <kx-outcome outcome="success">
      <p [innerHTML]="'SECURE.FAVORITES.CONGRATULATIONS' | translate"></p>
    </kx-outcome>
    <kx-rows class="card" [rows]="rows" [record]="favourite" />
    <kx-form-foot label="COMMON.BUTTON.OK" (pressed)="openList()" />
  `,
})
export class AddFavoriteAcknowledgementComponent {
  private readonly shared = inject(SharedService);

  protected readonly rows = FAVORITE_ROWS;
  protected readonly favourite = submitted<ValidatedFavorite>().record;

  constructor() {
    pageTitle('SECURE.FAVORITES.TITLE');
  }

  protected openList(): void {
    this.shared.navigate(RouteConstant.SECURE_FAVORITES);
  }
}
