/*
 * Shows the depositor as first guardian and lets a second one be looked up by identity number.
 * What is found, or an empty record to type into, goes into the draft, where the second step picks
 * it up for validation. A failed look-up is marked in the draft, and typing can go on meanwhile.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { askIfMoved } from '@shared/flow/is-moved';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { findOption } from '@shared/form/options';
import { onTap } from '@shared/on-tap';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import {
  GuardianModel,
  TEXTS,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningSelectModel,
} from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { TrusteeDraft } from './trustee-draft';
import { PHONE_ROWS, guardianIdentityRows } from './trustee-rows';

/** Section E: the depositor as the first guardian, and a second one, who is looked up or typed. */
@Component({
  selector: 'kx-guardians-section',
  imports: [FORM_KIT, OtherPhonesComponent, RowsComponent, TranslatePipe],
  // The records change in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './guardians-section.component.html',
  styles: `
    @use 'pieces/subheading';
  `,
})
export class GuardiansSectionComponent {
  private readonly isMoved = askIfMoved();
  private readonly service = inject(TrusteeAccountOpeningService);
  protected readonly draft = inject(Drafts).of(TrusteeDraft);

  readonly form = input.required<TrusteeAccountOpeningModel>();
  readonly chosen = input.required<TrusteeAccountOpeningSelectModel>();

  protected readonly texts = TEXTS;
  protected readonly phoneRows = PHONE_ROWS;
  /**
   * `as const` keeps the member names as literals, so they can serve as keys of a guardian's
   * record.
   */
  protected readonly otherNumbers = [
    { label: 'OLDNRIC', member: 'oldNricNo' },
    { label: 'ARMYID', member: 'armyIdNo' },
    { label: 'POLICEID', member: 'policeIdNo' },
  ] as const;
  protected readonly lists = this.service.formOptionModel;
  protected readonly guardian1 = computed(() => this.form().guardian1 ?? {});
  /**
   * The salution is stored as a code. Its label is missing until the title list has arrived, and
   * the rows are then worked out again, because the list is read from a signal.
   */
  protected readonly guardian1Rows = computed(() =>
    guardianIdentityRows(1, findOption(this.guardian1().salution, this.lists().titleList)?.label),
  );

  /**
   * A method and not a computed value, since the tick is a plain property and changes without a
   * signal. Without the tick the record is hidden here but stays in the draft.
   */
  protected guardian2(): GuardianModel | undefined {
    return this.form().enableGuardian2 ? this.draft.guardian2.record() : undefined;
  }

  /** Whoever is not known is typed. So is he whose look-up got lost, but that can be asked for again. */
  protected readonly getGuardian = onTap(async () => {
    const { draft } = this;
    // The number and the record are read before the wait, so the outcome is joined to the number
    // that was asked for.
    const nricNo = draft.guardian2No();
    const typed = draft.guardian2.record();
    try {
      const found = await this.service.getGuardianByIC({ nricNo });
      draft.isGuardian2Lost.set(false);
      // Nobody was found, so a record that is already there stays as it is. Without one, the code
      // goes on and sets up a record to type into.
      if (typed && !found.name) return;
      // `||` also covers an empty number in the reply, so the record keeps the one that was
      // entered.
      draft.guardian2.set({ ...found, nricNo: found.nricNo || nricNo });
      draft.isGuardian2PhoneNoChange = false;
    } catch (failure) {
      // A step-up login comes first, and then the look-up again.
      if (this.isMoved(failure)) throw failure;
      draft.isGuardian2Lost.set(true);
      // Keeps what was typed before the failure, or starts a record with nothing but the number.
      draft.guardian2.set(typed ?? { nricNo });
    }
  });
}
