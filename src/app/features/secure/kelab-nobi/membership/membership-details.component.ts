import { Component, inject } from '@angular/core';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { KelabNobiService } from '../kelab-nobi.service';
import { detailRows } from './membership-rows';
import { headingOf } from './membership-rules';

/** The school or the studies of the flow under way, to read. */
@Component({
  selector: 'kx-membership-details',
  imports: [FormSectionComponent, RowsComponent],
  template: `
    <kx-form-section [heading]="heading">
      <kx-rows [rows]="rows" [record]="record" />
    </kx-form-section>
  `,
})
export class MembershipDetailsComponent {
  private readonly service = inject(KelabNobiService);

  protected readonly record = this.service.record;
  protected readonly heading = headingOf(this.service.nobiType);
  protected readonly rows = detailRows(
    this.service.flow,
    this.service.nobiType,
    this.service.kelabNobiFormSelectModel,
  );
}
