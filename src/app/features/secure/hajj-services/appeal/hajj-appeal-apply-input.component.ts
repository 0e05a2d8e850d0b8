/*
 * Takes the category and the details that it asks for, and has the server check them before the
 * user reads the appeal over. The form data was put into the draft by the landing page, and the
 * entries live in the same draft. A valid reply is stored there too, and the validation page
 * starts from it.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { LabelledComponent } from '@shared/form/labelled.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { mask } from '@shared/text/format';
import { HajjServicesService } from '../hajj-services.service';
import { TickListFieldComponent } from '../tick-list-field.component';
import { AppealDraft } from './appeal-draft';
import { buildAppeal, categoryLabel } from './appeal-form';
import { HajjAppealCategoryModel, HajjAppealInitFormModel } from './appeal.records';

/** The appeal's category, and whatever the server asks for in that category. */
@Component({
  selector: 'kx-hajj-appeal-apply-input',
  imports: [FORM_KIT, LabelledComponent, RowsComponent, TickListFieldComponent, TranslatePipe],
  templateUrl: './hajj-appeal-apply-input.component.html',
})
export class HajjAppealApplyInputComponent {
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);

  /**
   * Shared with the other pages of the flow. What is entered here outlives this component for as
   * long as the draft does.
   */
  private readonly draft = inject(Drafts).of(AppealDraft);

  /**
   * The cast holds because the route lets nobody in without this form data.
   */
  protected readonly formData = this.draft.hajjAppealInitFormModel as HajjAppealInitFormModel;
  protected readonly entries = this.draft.entries;
  protected readonly messages = { minlength: 'MUST_BE_DIGITS_LENGTH' };
  protected readonly categoryLabel = categoryLabel(this.formData.isUpdate);
  /**
   * A category is shown by a single line, its label.
   */
  protected readonly categoryLines = (category: HajjAppealCategoryModel) => [
    category.categoryLabel,
  ];
  protected readonly currentRows: Row<HajjAppealInitFormModel>[] = [
    {
      label: 'SECURE.HAJJ_SERVICES.CURRENT_HAJJ_APPEAL_APPLY_CATEGORY',
      value: ({ currentCategory }) => currentCategory,
    },
  ];
  /**
   * A template reaches only the members of its component, so the imported function is made one.
   */
  protected readonly mask = mask;

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.HAJJ_APPEAL');
  }

  protected readonly validateForm = onTap(async () => {
    const { draft, formData, entries } = this;
    // A category must have been chosen by now, because buildAppeal takes it apart at once and
    // would throw on null.
    const category = entries.selectedCategory as HajjAppealCategoryModel;
    const reply = await this.service.validateHajjAppealFormInput(
      buildAppeal(formData, category, entries),
    );
    // The reply is looked up among the appeals already answered, and the record found for it
    // becomes the current one.
    draft.appeal = draft.answered.about(reply);
    // Only a record without a form model takes the reply. One that has a model keeps it, along
    // with the answers given in it. Both lines must come before the navigation, since the next
    // route requires the appeal.
    draft.appeal.hajjAppealFormModel ??= reply;
    this.shared.navigate(
      RouteConstant.SECURE_HAJJ_SERVICES_APPEAL_APPLY + RouteConstant.VALIDATION,
    );
  });
}
