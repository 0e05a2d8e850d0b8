/*
 * Draws one read-only section from an application: the rows of `PRODUCT`, then the charity choice
 * with its radio field disabled. Both read the same record, so the amount beside the choice comes
 * from the plan inside it and is undefined while that record has no plan.
 */
import { Component, input } from '@angular/core';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { TakafulRegistrationModel } from '../takaful.records';
import { TakafulInfaqComponent } from './takaful-infaq.component';
import { PRODUCT } from './takaful-rows';

/** The plan, its amounts and its operator, to read. */
@Component({
  selector: 'kx-takaful-product',
  imports: [FormSectionComponent, RowsComponent, TakafulInfaqComponent],
  template: `
    <kx-form-section heading="SECURE.TAKAFUL.TITLE_PRODUCT_DETAILS">
      <kx-rows [rows]="rows" [record]="application()" />
      <kx-takaful-infaq
        [application]="application()"
        [amount]="application().takafulTypeModel?.infaqOptAmountDisplay"
        disabled
      />
    </kx-form-section>
  `,
})
export class TakafulProductComponent {
  readonly application = input.required<TakafulRegistrationModel>();
  protected readonly rows = PRODUCT;
}
