/*
 * Draws the school or the studies as rows, on the confirmation as well as on the acknowledgement.
 * It takes no inputs: the record, the level and the choices are read from the draft once, at
 * creation, so the draft has to be filled before.
 */
import { Component, inject } from '@angular/core';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { MembershipDraft } from './membership-draft';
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
  private readonly draft = inject(Drafts).of(MembershipDraft);

  /**
   * The validated record on the confirmation, the outcome on the acknowledgement.
   */
  protected readonly record = this.draft.kelabNobiRegModel?.result ?? {};
  protected readonly heading = headingOf(this.draft.nobiType);
  protected readonly rows = detailRows(
    this.draft.flow,
    this.draft.nobiType,
    this.draft.kelabNobiFormSelectModel,
  );
}
