import { Component, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { Drafts } from '@shared/flow/drafts';
import { FORM_KIT } from '@shared/form/form-kit';
import { LabelledComponent } from '@shared/form/labelled.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { mask } from '@shared/text/format';
import { HajjServicesService } from '../hajj-services.service';
import { TickListFieldComponent } from '../tick-list-field.component';
import { HajjAppealCategoryModel, HajjAppealInitFormModel } from './appeal.records';
import { AppealEntries, buildAppeal, categoryLabel } from './appeal-form';

class AppealDraft {
  readonly choice = { selectedCategory: signal<HajjAppealCategoryModel | null>(null) };
  readonly entries: AppealEntries = {};
}

/** The appeal's category, and whatever the server asks for in that category. */
@Component({
  selector: 'kx-hajj-appeal-apply-input',
  imports: [FORM_KIT, LabelledComponent, RowsComponent, TickListFieldComponent, TranslatePipe],
  templateUrl: './hajj-appeal-apply-input.component.html',
})
export class HajjAppealApplyInputComponent {
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);

  protected readonly formData = this.service.hajjAppealInitFormModel as HajjAppealInitFormModel;
  private readonly held = inject(Drafts).open(AppealDraft);
  protected readonly choice = this.held.choice;
  protected readonly entries: AppealEntries = this.held.entries;

  protected readonly messages = { minlength: 'MUST_BE_DIGITS_LENGTH' };
  protected readonly categoryLabel = categoryLabel(this.formData.isUpdate);
  protected readonly categoryLines = (category: HajjAppealCategoryModel) => [
    category.categoryLabel,
  ];
  protected readonly currentRows: Row<HajjAppealInitFormModel>[] = [
    {
      label: 'SECURE.HAJJ_SERVICES.CURRENT_HAJJ_APPEAL_APPLY_CATEGORY',
      value: ({ currentCategory }) => currentCategory,
    },
  ];
  protected readonly maskedNric = computed(() =>
    mask(this.choice.selectedCategory()?.nricDisplay?.value),
  );

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.HAJJ_APPEAL');
  }

  /** The reasons were given for the category before. */
  protected categoryChanged(
    category: HajjAppealCategoryModel | null,
    former: HajjAppealCategoryModel | null,
  ): void {
    if (category !== former) this.entries.selectedAppealReasonList = [];
  }

  protected readonly validateForm = onTap(async () => {
    const category = this.choice.selectedCategory() as HajjAppealCategoryModel;
    const appeal = buildAppeal(this.formData, category, this.entries);
    this.service.hajjAppealFormModel = await this.service.validateHajjAppealFormInput(appeal);
    this.shared.navigate(
      RouteConstant.SECURE_HAJJ_SERVICES_APPEAL_APPLY + RouteConstant.VALIDATION,
    );
  });
}
