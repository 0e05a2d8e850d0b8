/*
 * Shows a filled form for reading, in two stages that `isConfirmed` in the route's data tells
 * apart. Before confirmation the foot offers Confirm and the way back to the input; afterwards it
 * offers the PDF and the login page, under a message of success. Both stages read the same draft,
 * which holds the server's reply to the check, and neither changes it.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { EForm, textsOf } from './eform';
import { EformApplicationService } from './eform-application.service';
import { FilledForms } from './filled-forms';
import { FilledItemsComponent } from './items/filled-items.component';

/** Any of the forms as the server took it: first to be confirmed, then to be carried to a branch. */
@Component({
  selector: 'kx-eform-review',
  imports: [
    FilledItemsComponent,
    FormFootComponent,
    FormSectionComponent,
    OutcomeComponent,
    TranslatePipe,
  ],
  template: `
    <div class="page">
      <h1 class="always" [innerHTML]="'PUBLIC.EFORMS_APPLICATION.' + form.id | translate"></h1>
      @if (isConfirmed) {
        <kx-outcome outcome="success" words="PUBLIC.EFORMS_APPLICATION.COMPLETED">
          <p [innerHTML]="text('ACKNOWLEDGE_MESSAGE') | translate"></p>
        </kx-outcome>
      }
      @for (section of form.sections; track $index) {
        <kx-form-section [heading]="section.title">
          <kx-filled-items [items]="section.items" [record]="record()" />
        </kx-form-section>
      }
      @if (isConfirmed) {
        <kx-form-foot
          label="COMMON.BUTTON.DOWNLOAD"
          (pressed)="download()"
          quiet="COMMON.BUTTON.BACK_TO_LOGIN"
          (quietPressed)="goBackLogin()"
        />
      } @else {
        <kx-form-foot
          label="COMMON.BUTTON.CONFIRM"
          (pressed)="open(form.acknowledge)"
          [backTo]="form.input"
        />
      }
    </div>
  `,
})
export class EformReviewComponent {
  private readonly eforms = inject(EformApplicationService);
  private readonly shared = inject(SharedService);
  /**
   * Read once, so `form` and `isConfirmed` stay as they are for the life of the component.
   */
  private readonly route = inject(ActivatedRoute).snapshot.data;

  protected readonly form = this.route['form'] as EForm;
  protected readonly isConfirmed = this.route['isConfirmed'] as boolean;
  protected readonly text = textsOf(this.form.id);
  /**
   * This is the draft's own reader, not a copy of the record, so the template and `download` get
   * what the draft holds when they call it.
   */
  protected readonly record = inject(Drafts).of(FilledForms).of(this.form).record;

  constructor() {
    pageTitle(`PUBLIC.EFORMS_APPLICATION.${this.form.id}_CODE`);
  }

  /**
   * Confirm does no more than change the address; no call goes to the server until the download.
   */
  protected open(page: string): void {
    this.shared.navigate(page);
  }

  /**
   * The draft doesn't outlive this step: afterwards its record is empty, and the acknowledge
   * address leads back to the input screen.
   */
  protected goBackLogin(): void {
    this.open(RouteConstant.PUBLIC_LOGIN);
  }

  /**
   * Sends the record again for printing and leaves the draft as it is, so the user can download
   * more than once.
   */
  protected readonly download = onTap(() => this.eforms.download(this.form, this.record()));
}
