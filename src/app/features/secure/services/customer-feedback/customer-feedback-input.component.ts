import { Component, OnInit, inject, signal } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { formatDate } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { findOption } from '@shared/form/options';
import { NameValidatorDirective } from '@shared/form/validators';
import { pageTitle } from '@shared/nav/page-title';
import { CustomerFeedbackModel, KxServicesService } from '../kx-services.service';
import { CustomerFeedbackDraft } from './customer-feedback-draft';

const CATEGORIES = ['INQUIRY', 'COMPLAINT', 'FEEDBACK', 'SUGGESTION'];

/** The depositor's particulars, and what he wants to tell the fund. */
@Component({
  selector: 'kx-customer-feedback-input',
  imports: [FORM_KIT, NameValidatorDirective, TranslatePipe],
  templateUrl: './customer-feedback-input.component.html',
  styles: `
    textarea {
      display: block;
      resize: vertical;
    }
  `,
})
export class CustomerFeedbackInputComponent implements OnInit {
  private readonly draft = inject(CustomerFeedbackDraft);
  private readonly service = inject(KxServicesService);
  private readonly translate = inject(TranslateService);
  private readonly unsent = isOpenedByStepUp() ? this.draft.unsent : undefined;

  protected readonly categories: OptionModel[] = CATEGORIES.map((key) => ({
    key,
    label: this.translate.text(`SECURE.CUSTOMER_FEEDBACK.${key}`),
  }));
  protected readonly feedback = signal<CustomerFeedbackModel>({ ...this.unsent?.feedback });
  protected readonly choice = {
    category: signal(findOption(this.unsent?.categoryKey, this.categories)),
  };
  protected readonly telephoneMessages = {
    minlength: 'AT_LEAST_DIGITS_LENGTH',
    maxlength: 'MUST_NOT_BE_MORE_THAN_DIGITS_LENGTH',
  };

  constructor() {
    pageTitle('SECURE.CUSTOMER_FEEDBACK.TITLE');
    this.draft.unsent = this.unsent;
  }

  ngOnInit(): void {
    if (!this.unsent) void this.load();
  }

  private async load(): Promise<void> {
    const date = formatDate(new Date(), 'EEE MMM dd yyyy');
    this.feedback.set({ ...(await this.service.retrieveCustomerFeedbackForm()), date });
  }

  protected readonly submit = finalSubmit({
    send: () => {
      const category = this.choice.category();
      const feedback = { ...this.feedback(), category: category?.label };
      this.draft.unsent = { feedback, categoryKey: category?.key };
      return this.service.submitCustomerFeedback(feedback);
    },
    hasEmptyReply: true,
    done: () => (this.draft.unsent = undefined),
    acknowledgement:
      RouteConstant.SECURE_SERVICES_CUSTOMER_FEEDBACK + RouteConstant.ACKNOWLEDGEMENT,
  });
}
