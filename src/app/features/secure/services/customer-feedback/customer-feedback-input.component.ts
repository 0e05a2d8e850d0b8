/*
 * Takes the user's feedback, with his particulars filled in from the server, and submits it. The
 * entries live in a draft, so the screen can pick them up again when it is created anew. The
 * opening merges the server's particulars into them once, and the submit joins them with the
 * chosen category.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { Validators } from '@angular/forms';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { formatDate } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { FORM_KIT } from '@shared/form/form-kit';
import { findOption } from '@shared/form/options';
import { NameValidatorDirective, RuleDirective } from '@shared/form/validators';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { CustomerFeedbackModel, KxServicesService } from '../kx-services.service';

/**
 * Each word is both the key of an option and the end of its text's key: `INQUIRY` is shown by
 * `SECURE.CUSTOMER_FEEDBACK.INQUIRY`.
 */
const CATEGORIES = ['INQUIRY', 'COMPLAINT', 'FEEDBACK', 'SUGGESTION'];

class FeedbackDraft {
  readonly feedback: CustomerFeedbackModel = {};
  readonly category = signal<OptionModel | undefined>(undefined);
}

/** The depositor's particulars, and what he wants to tell the fund. */
@Component({
  selector: 'kx-customer-feedback-input',
  imports: [FORM_KIT, NameValidatorDirective, RuleDirective, TranslatePipe],
  templateUrl: './customer-feedback-input.component.html',
  styles: `
    textarea {
      display: block;
      resize: vertical;
    }
  `,
})
export class CustomerFeedbackInputComponent implements OnInit {
  private readonly service = inject(KxServicesService);
  private readonly translate = inject(TranslateService);

  /**
   * Translated once, when the component is created, so the labels keep the language of that
   * moment.
   */
  protected readonly categories: OptionModel[] = CATEGORIES.map((key) => ({
    key,
    label: this.translate.text(`SECURE.CUSTOMER_FEEDBACK.${key}`),
  }));
  protected readonly entries = inject(Drafts).open(FeedbackDraft);
  protected readonly opening = new Opening(async (ask) => {
    const { feedback } = this.entries;
    // A date in the draft marks that the particulars were merged before. It is set only together
    // with them, so after a failed call it is still missing and `tryAgain` asks anew.
    if (feedback.date) return;
    const date = formatDate(new Date(), 'EEE MMM dd yyyy');
    const known = await ask(this.service.retrieveCustomerFeedbackForm());
    // He may have typed before it came.
    const typed = Object.entries(feedback).filter(([, entry]) => entry);
    // Later sources win. A name typed during the call beats the one from the server, an entry left
    // empty takes the server's, and the date from this device beats both.
    Object.assign(feedback, known, Object.fromEntries(typed), { date });
  });
  protected readonly tryAgain = onTap(() => this.opening.run());
  protected readonly telephoneMessages = {
    minlength: 'AT_LEAST_DIGITS_LENGTH',
    maxlength: 'MUST_NOT_BE_MORE_THAN_DIGITS_LENGTH',
  };

  /**
   * A text of 5000 characters passes, one of 5001 does not.
   */
  protected readonly notTooLong = Validators.maxLength(5000);

  constructor() {
    pageTitle('SECURE.CUSTOMER_FEEDBACK.TITLE');
    // The language may have changed at the login.
    this.entries.category.update((chosen) => findOption(chosen, this.categories));
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly submit = finalSubmit({
    send: () => {
      const { feedback, category } = this.entries;
      // The server is sent the label in the user's language, not the key. The spread makes a new
      // object, so the draft's own feedback stays without the category.
      return this.service.submitCustomerFeedback({ ...feedback, category: category()?.label });
    },
    hasEmptyReply: true,
    unanswered: 'FLOW.MAYBE_RECEIVED',
    acknowledgement:
      RouteConstant.SECURE_SERVICES_CUSTOMER_FEEDBACK + RouteConstant.ACKNOWLEDGEMENT,
  });
}
