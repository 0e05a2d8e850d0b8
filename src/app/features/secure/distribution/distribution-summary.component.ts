import { Component, input } from '@angular/core';
import { ApplicantTable, ApplicantsComponent } from '@shared/flow/applicants.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { maskEmail, ringgit } from '@shared/text/format';
import { APPLICANTS, FIXED_ROWS } from './distribution-rows';
import { Applicant, DistributionModel } from './distribution.records';

const moneyRow = <R>(label: string, amount: (record: R) => number | null | undefined): Row<R> => ({
  label,
  value: (record) => ringgit(amount(record)),
});

const totalRow = (label: string) =>
  moneyRow<DistributionModel>(label, ({ totalAmount }) => totalAmount);

const SUMMARY: readonly Row<DistributionModel>[] = [
  totalRow('SECURE.DISTRIBUTION.SD_AMOUNT'),
  ...FIXED_ROWS,
  {
    label: 'SECURE.DISTRIBUTION.ADMINISTRATOR_NAME',
    value: ({ kxAdminName }) => kxAdminName,
    dash: true,
  },
  {
    label: 'SECURE.DISTRIBUTION.EMAIL',
    value: ({ kxAdminEmail }) => maskEmail(kxAdminEmail),
    dash: true,
  },
];

const SHARES: ApplicantTable<Applicant> = {
  ...APPLICANTS,
  rows: [...APPLICANTS.rows, moneyRow('SECURE.DISTRIBUTION.AMOUNT', ({ amount }) => amount)],
};

/** A distribution to read: the deduction, the shares and their total. */
@Component({
  selector: 'kx-distribution-summary',
  imports: [ApplicantsComponent, RowsComponent],
  host: { class: 'page' },
  template: `
    <kx-rows class="card" [rows]="summary" [record]="model()" />
    <kx-applicants [table]="shares" [applicants]="model().applicants ?? []" />
    <kx-rows class="card" [rows]="total" [record]="model()" />
  `,
})
export class DistributionSummaryComponent {
  readonly model = input.required<DistributionModel>();

  protected readonly summary = SUMMARY;
  protected readonly shares = SHARES;
  protected readonly total = [{ ...totalRow('SECURE.DISTRIBUTION.TOTAL'), isTotal: true }];
}
