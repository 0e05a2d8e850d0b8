/*
 * A form without knowledge of its step: the parent hands in the fields, the record and the key of
 * the button's text, and hears when the form is submitted.
 */
import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { TextField, TextFieldComponent } from '@shared/form/text-field.component';
import { pageTitle } from '@shared/nav/page-title';

/** The form of the first two steps. */
@Component({
  selector: 'kx-customer-details',
  imports: [FormsModule, TextFieldComponent, TranslatePipe],
  template: `
    <form #form="ngForm" class="page" (ngSubmit)="completed.emit()">
      <h1>{{ 'PUBLIC.REGISTRATION.TITLE' | translate }}</h1>
      <h2>{{ 'PUBLIC.REGISTRATION.CUSTOMER_DETAILS' | translate }}</h2>
      <section class="card">
        @for (field of fields(); track field.name) {
          <kx-text-field [field]="field" [record]="record()" />
        }
      </section>
      <div class="buttons">
        <button type="button" class="secondary" (click)="form.resetForm()">
          {{ 'COMMON.BUTTON.CLEAR' | translate }}
        </button>
        <button class="primary" [disabled]="form.invalid">{{ button() | translate }}</button>
      </div>
    </form>
  `,
})
export class CustomerDetailsComponent {
  /**
   * The name identifies a field when the list is drawn again, so it must be unique within the
   * list.
   */
  readonly fields = input.required<readonly TextField[]>();
  /**
   * Every field gets this same object.
   */
  readonly record = input.required<object>();
  /** Dictionary key of the button that leads on. */
  readonly button = input.required<string>();
  /**
   * Carries no values, since the parent has the record itself. The submit button is disabled while
   * the form is invalid, and a browser then doesn't submit on Enter either.
   */
  readonly completed = output();

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }
}
