/*
 * Renders a claim read-only, in sections that the caller chooses through `particulars`. Each
 * heading and its row names are turned into texts and rows of the current kind. With `whole` set,
 * the file names follow, and the branch too if the kind has one. The confirmation and the
 * acknowledgement share it, each with its own set of rows.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { CLAIM_KIND } from './claim-kinds';
import { BRANCH_ROWS, Particulars, rowsOf } from './claim-rows';
import { NominationClaimApplicationModel } from './claim.records';
import { fileNamesOf } from './documents';
import { FileListComponent } from './file-list.component';

/** A claim to read, section by section. */
@Component({
  selector: 'kx-claim-particulars',
  imports: [FileListComponent, FormSectionComponent, RowsComponent],
  host: { class: 'page' },
  template: `
    @for (section of sections(); track section.heading) {
      <kx-form-section [heading]="section.heading">
        <kx-rows [rows]="section.rows" [record]="claim()" />
      </kx-form-section>
    }
    @if (whole()) {
      @if (hasFiles()) {
        <kx-form-section [heading]="kind.key('TITLE_SUPPORTING_DOCUMENT')">
          <kx-file-list [names]="fileNames()" />
        </kx-form-section>
      }
      @if (kind.hasBranch) {
        <kx-rows class="card" [rows]="branchRows" [record]="claim()" />
      }
    }
  `,
})
export class ClaimParticularsComponent {
  protected readonly kind = inject(CLAIM_KIND);

  readonly claim = input.required<NominationClaimApplicationModel>();
  readonly particulars = input.required<Particulars>();
  /** With its documents and its branch. */
  readonly whole = input(false, { transform: booleanAttribute });

  protected readonly branchRows = BRANCH_ROWS;
  /**
   * Recomputed when a new claim object is passed in; a change made inside the same object goes
   * unnoticed.
   */
  protected readonly fileNames = computed(() => fileNamesOf(this.claim()));
  /**
   * Looks for a name that is filled, not at the length: ['', 'a.pdf'] shows the section, while
   * ['', ''] hides it.
   */
  protected readonly hasFiles = computed(() => this.fileNames().some(Boolean));
  /**
   * Sections appear in the order in which `particulars` lists its headings. As keys of one object
   * the headings are distinct, which the template's `track` relies on.
   */
  protected readonly sections = computed(() =>
    Object.entries(this.particulars()).map(([heading, names]) => ({
      heading: this.kind.key(heading),
      rows: rowsOf(this.kind, ...names),
    })),
  );
}
