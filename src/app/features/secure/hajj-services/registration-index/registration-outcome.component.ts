import { Component, computed, input, viewChild } from '@angular/core';
import { TransactionStatusModel } from '@core/tables/models';
import { Acknowledgement, Receipt } from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { ApplicantsComponent } from '@shared/flow/applicants.component';
import { successOrFailure } from '@shared/flow/outcome';
import { Shown } from '@shared/flow/rows.component';
import { submitted } from '@shared/flow/submitted';
import { HajjApplicantModel } from '../registration/registration.records';
import { applicantsAfter, isRefused } from './applicant-tables';

/** How a kind of registration tells its end. Texts are dictionary keys. */
export interface RegistrationEnding<R> extends Pick<Receipt<R>, 'download' | 'fileName'> {
  title: string;
  messages: { success: string; failed: string };
  reference: (registration: R) => Shown;
  year: (registration: R) => Shown;
  time: (registration: R) => Shown;
  applicants: (registration: R) => readonly HajjApplicantModel[];
}

/** How a registration of either kind ended, for all and for each, with its slip. */
@Component({
  selector: 'kx-registration-outcome',
  imports: [AcknowledgementComponent, ApplicantsComponent],
  template: `
    <kx-acknowledgement [table]="table()" [submitted]="registration" [receipt]="slip()">
      @if (applicants().length) {
        <kx-applicants [table]="applicantTable()" [applicants]="applicants()" />
      }
    </kx-acknowledgement>
  `,
})
export class RegistrationOutcomeComponent<
  R extends { transactionStatus?: TransactionStatusModel },
> {
  readonly ending = input.required<RegistrationEnding<R>>();

  private readonly acknowledgement = viewChild.required(AcknowledgementComponent);
  protected readonly registration = submitted<R>();
  protected readonly applicants = computed(() =>
    this.ending().applicants(this.registration.record),
  );
  protected readonly applicantTable = computed(() =>
    applicantsAfter(this.acknowledgement().outcome()),
  );

  protected readonly table = computed((): Acknowledgement<R> => {
    const { title, messages, reference, year, time } = this.ending();
    const isPartly = this.applicants().some(isRefused);
    return {
      result: ({ transactionStatus }) => transactionStatus,
      outcome: successOrFailure,
      title,
      messages: isPartly
        ? { ...messages, success: 'SECURE.HAJJ_SERVICES.REGISTRATION_ACK_PARTLY' }
        : messages,
      rows: [
        { label: 'SECURE.HAJJ_SERVICES.REFERENCE_NUMBER', value: reference, on: ['success'] },
        { label: 'SECURE.HAJJ_SERVICES.ALLOCATION_YEAR', value: year, on: ['success'] },
        { label: 'SECURE.HAJJ_SERVICES.REGISTRATION_DATE_TIME', value: time, on: ['success'] },
      ],
    };
  });

  protected readonly slip = computed((): Receipt<R> | undefined => {
    const { download, fileName } = this.ending();
    const label = 'COMMON.BUTTON.PRINT_HAJJ_REGISTRATION_SLIP';
    return this.applicants().length ? { download, fileName, label } : undefined;
  });
}
