import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { findOption } from '@shared/form/options';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import { submitOnce } from '@shared/submit-once';
import {
  GuardianModel,
  TEXTS,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningSelectModel,
} from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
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
export class GuardiansSectionComponent implements OnInit {
  protected readonly service = inject(TrusteeAccountOpeningService);

  readonly form = input.required<TrusteeAccountOpeningModel>();
  readonly chosen = input.required<TrusteeAccountOpeningSelectModel>();

  protected readonly texts = TEXTS;
  protected readonly phoneRows = PHONE_ROWS;
  protected readonly otherNumbers = [
    { label: 'OLDNRIC', member: 'oldNricNo' },
    { label: 'ARMYID', member: 'armyIdNo' },
    { label: 'POLICEID', member: 'policeIdNo' },
  ] as const;
  protected readonly lists = this.service.formOptionModel;
  protected readonly guardian1 = computed(() => this.form().guardian1 ?? {});
  protected readonly guardian1Rows = computed(() =>
    guardianIdentityRows(1, findOption(this.guardian1().salution, this.lists().titleList)?.label),
  );
  protected readonly guardian2 = signal<GuardianModel>({});

  ngOnInit(): void {
    this.guardian2.set((this.form().guardian2 ??= {}));
  }

  protected enableGuardian2(isTicked: boolean): void {
    if (!isTicked) this.replaceGuardian2({});
  }

  protected readonly getGuardian = submitOnce(async () => {
    const { nricNo } = this.guardian2();
    const found = await this.service.getGuardianByIC({ nricNo });
    if (this.form().enableGuardian2)
      this.replaceGuardian2({ ...found, nricNo: found?.nricNo || nricNo });
  });

  private replaceGuardian2(guardian: GuardianModel): void {
    const { titleList, relationList } = this.lists();
    this.guardian2.set((this.form().guardian2 = guardian));
    this.service.isGuardian2PhoneNoChange = false;
    this.chosen().g2Salution = findOption(guardian.salution, titleList);
    this.chosen().g2RelationShip = findOption(guardian.relationship, relationList);
  }
}
