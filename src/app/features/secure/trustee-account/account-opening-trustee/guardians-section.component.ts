import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestFailure } from '@core/transport/request-failure';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { findOption } from '@shared/form/options';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import { onTap } from '@shared/on-tap';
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
export class GuardiansSectionComponent {
  private readonly router = inject(Router);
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

  protected guardian2(): GuardianModel | undefined {
    return this.form().enableGuardian2 ? this.service.guardian2.record() : undefined;
  }

  protected enableGuardian2(isTicked: boolean): void {
    if (isTicked) return;
    this.service.guardian2No.set(undefined);
    this.service.guardian2.clear();
  }

  protected readonly getGuardian = onTap(async () => {
    const { guardian2, guardian2No } = this.service;
    await guardian2.find(() => this.lookUp({ nricNo: guardian2No() }));
    const { salution, relationship } = guardian2.record() ?? {};
    const { titleList, relationList } = this.lists();
    this.chosen().g2Salution = findOption(salution, titleList);
    this.chosen().g2RelationShip = findOption(relationship, relationList);
    this.service.isGuardian2PhoneNoChange = false;
  });

  /** Of one who is not known the number alone comes back, and so it does where the server refuses to look: he is typed. */
  private async lookUp(asked: GuardianModel): Promise<GuardianModel> {
    try {
      const found = await this.service.getGuardianByIC(asked);
      return { ...found, nricNo: found?.nricNo || asked.nricNo };
    } catch (failure) {
      const isRefusal = failure instanceof RequestFailure && !!failure.body;
      // A step-up login comes first, and then the look-up again.
      if (!isRefusal || this.router.currentNavigation()) throw failure;
      return asked;
    }
  }
}
