/*
 * Shows the activity that was picked in the list, which the list leaves in the service before it
 * navigates here. The ending of the activity's file name decides what comes with the rows: a
 * picture shown in place, a button that fetches and shares a PDF, or neither. The fields are built
 * from one another, so their order matters: service, activity, file name, then the two flags.
 */
import { Component, inject, signal } from '@angular/core';
import { FileService } from '@core/file.service';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { replaceLineSpacing } from '@shared/text/format';
import { KelabNobiActivityModel } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { isImage, isPdf } from './activities';

const ROWS: readonly Row<KelabNobiActivityModel>[] = [
  { label: 'SECURE.KELAB_NOBI.ACTIVITY_NAME', value: ({ activityName }) => activityName },
  { label: 'SECURE.KELAB_NOBI.ACTIVITY_DATE', value: ({ periodDate }) => periodDate },
  { label: 'SECURE.KELAB_NOBI.ACTIVITY_TIME', value: ({ periodTime }) => periodTime },
  {
    label: 'SECURE.KELAB_NOBI.ACTIVITY_VENUE',
    // The venue is shown as markup after its line spacing is replaced; a missing one becomes empty
    // text, so the function always gets a string.
    value: ({ venue }) => replaceLineSpacing(venue ?? ''),
    as: 'markup',
  },
];

/** When and where an activity takes place, with its picture or its PDF. */
@Component({
  selector: 'kx-kelab-nobi-activity-detail',
  imports: [FormFootComponent, RowsComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.KELAB_NOBI.NOBI_ACTIVITY' | translate }}</h1>
    <kx-rows class="card" [rows]="rows" [record]="activity" />
    @if (showsPicture()) {
      <img [src]="fileName" [alt]="activity.activityName ?? ''" (error)="showsPicture.set(false)" />
    }
    @if (hasPdf) {
      <button type="button" class="secondary" (click)="downloadPdf()">
        {{ 'COMMON.BUTTON.VIEW_PDF' | translate }}
      </button>
    }
    <kx-form-foot label="COMMON.BUTTON.DONE" (pressed)="backToListing()" />
  `,
  styles: `
    img {
      align-self: center;
      width: 100%;
      max-width: 500px;
      border-radius: var(--radius-large);
    }
  `,
})
export class KelabNobiActivityDetailComponent {
  private readonly file = inject(FileService);
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);

  protected readonly rows = ROWS;
  /**
   * Taken once, at construction. A later change of the service's activity does not reach this
   * page.
   */
  protected readonly activity = this.service.kelabNobiActivityModel;
  /**
   * Serves both as the picture's address and as the argument of the PDF download. Without a file
   * it is empty, which matches neither ending, so neither picture nor button appears.
   */
  protected readonly fileName = this.activity.fileName ?? '';
  /**
   * A signal, unlike hasPdf, because it can change: when the picture fails to load, the template
   * sets it to false and the broken image goes away.
   */
  protected readonly showsPicture = signal(isImage(this.fileName));
  protected readonly hasPdf = isPdf(this.fileName);

  constructor() {
    pageTitle('SECURE.KELAB_NOBI.NOBI_ACTIVITY');
  }

  protected readonly downloadPdf = onTap(async () => {
    // The PDF is fetched only on the tap, not when the page opens. If the download fails, nothing
    // is shared.
    const bytes = await this.service.downloadKelabNobiActivityPdf(this.fileName);
    await this.file.sharePdf(bytes, 'KelabNobiActivity.pdf', true);
  });

  /**
   * Goes to the list's route by name, not back in the history, so the list is built and fetched
   * again.
   */
  protected backToListing(): void {
    this.shared.navigate(RouteConstant.SECURE_KELAB_NOBI_ACTIVITY);
  }
}
