import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '../../../core/shared.service';
import { RouteConstant } from '../../../core/tables/route.constant';
import { TranslatePipe } from '../../../core/translate.service';
import { KEEP } from '../../../shared/form/patterns';
import { TextField, TextFieldComponent } from '../../../shared/form/text-field.component';
import { pageTitle } from '../../../shared/nav/page-title';
import { submitOnce } from '../../../shared/submit-once';
import { RegistrationModel, RegistrationService } from './registration.service';

/** First step: who the depositor is. */
@Component({
  selector: 'kx-registration1',
  imports: [FormsModule, TextFieldComponent, TranslatePipe],
  template: `
    <form #form="ngForm" class="page" (ngSubmit)="gotoRegistration2()">
      <h1>{{ 'PUBLIC.REGISTRATION.TITLE' | translate }}</h1>
      <h2>{{ 'PUBLIC.REGISTRATION.CUSTOMER_DETAILS' | translate }}</h2>
      <section class="card">
        @for (field of fields; track field.name) {
          <kx-text-field [field]="field" [record]="regModel" />
        }
      </section>
      <div class="buttons">
        <button type="button" class="secondary" (click)="form.resetForm()">
          {{ 'COMMON.BUTTON.CLEAR' | translate }}
        </button>
        <button class="primary" [disabled]="form.invalid">
          {{ 'COMMON.BUTTON.NEXT' | translate }}
        </button>
      </div>
    </form>
  `,
})
export class Registration1Component {
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);

  protected readonly regModel: RegistrationModel = {};
  protected readonly fields: readonly TextField[] = [
    { name: 'idNo', label: 'PUBLIC.REGISTRATION.ID_NUMBER', required: true, max: 12 },
    {
      name: 'accountNo',
      label: 'PUBLIC.REGISTRATION.KX_ACCOUNT_NUMBER',
      required: true,
      min: 15,
      max: 15,
      keep: KEEP.digits,
      kind: 'number',
      messages: { minlength: 'MUST_BE_CHARS_LENGTH' },
    },
  ];

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }

  protected readonly gotoRegistration2 = submitOnce(async () => {
    const { tokenId } = await this.registration.submitRegInput(this.regModel);
    this.registration.RegDisplayModel = { ...this.regModel, tokenId };
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION2);
  });
}
