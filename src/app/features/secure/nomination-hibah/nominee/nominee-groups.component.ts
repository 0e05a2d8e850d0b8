/*
 * Prepares what the template needs to draw nominees that are already grouped: row descriptions,
 * column headings and the blocks of the table. Only the blocks depend on the input and are
 * computed again when it changes; the rest is fixed. The identity number is masked inside its row
 * description, and the template gets the same mask function for places where it reads the number
 * directly.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { mask } from '@shared/text/format';
import { Nominee, NomineeGroups } from './nominees';

const SHARE: Row<Nominee> = {
  label: 'SECURE.NOMINEE.PERCENTAGE',
  value: ({ percentage }) => percentage,
};

const PERSON: readonly Row<Nominee>[] = [
  { label: 'SECURE.NOMINEE.NAME', value: ({ name }) => name },
  { label: 'SECURE.NOMINEE.IC_NO', value: ({ idNo }) => mask(idNo) },
  { label: 'SECURE.NOMINEE.RELATIONSHIP', value: ({ relationShip }) => relationShip },
];

/** The nominees of an account: a table where there is room, cards on a phone. */
@Component({
  selector: 'kx-nominee-groups',
  imports: [RowsComponent, TranslatePipe],
  templateUrl: './nominee-groups.component.html',
  styles: `
    @use 'pieces/table';

    /* Those who have one share between them stand together. */
    tbody tr + tr {
      border-top: 0;
    }

    .member {
      display: grid;
      grid-template-columns: auto 1fr;
      align-items: baseline;
      gap: var(--space-3);
      padding-top: var(--space-3);
      border-top: 1px solid var(--line);
    }
  `,
})
export class NomineeGroupsComponent {
  readonly groups = input.required<NomineeGroups>();

  protected readonly mask = mask;
  /**
   * Share and person are kept apart so that one share can stand above several persons; all puts
   * the share first, for somebody who has his own.
   */
  protected readonly rows = { share: [SHARE], person: PERSON, all: [SHARE, ...PERSON] };
  protected readonly columns = [
    'COMMON.LABEL.NO',
    'COMMON.LABEL.NAME',
    'SECURE.NOMINEE.IC_NO',
    'SECURE.NOMINEE.RELATIONSHIP',
    'SECURE.NOMINEE.PERCENTAGE',
    'SECURE.NOMINEE.CATEGORY',
  ];
  /** The rows that the table draws as one: each of the first group by itself, then all of the second. */
  protected readonly blocks = computed(() => {
    const { group1, group2 } = this.groups();
    // A first group of A and B with a second of C and D gives [[A], [B], [C, D]]. An empty second
    // group would leave an empty block, which the filter drops because its length of 0 is falsy;
    // without nominees the result is an empty list.
    return [...group1.map((nominee) => [nominee]), group2].filter(({ length }) => length);
  });
}
