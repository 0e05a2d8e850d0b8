/*
 * Lets the user pick a plan, its operator and the charity option, then checks the limit before
 * moving on. The picks gather in `choice`, which the draft keeps, and reach the application only
 * at Next. The list of plans is loaded on opening unless an earlier visit left both a picked plan
 * and its list. Picking another plan has its infaq amount written again.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { limitOf, writeInfaqAmount } from '../application';
import { TakafulInfaqComponent } from '../blocks/takaful-infaq.component';
import { AMOUNTS } from '../blocks/takaful-rows';
import { TakafulDraft } from '../takaful-draft';
import { REGISTRATION } from '../takaful-flows';
import { TakafulProviderModel, TakafulTypeModel } from '../takaful.records';
import { TakafulService } from '../takaful.service';

/** Which plan, with which operator. */
@Component({
  selector: 'kx-takaful-saving-plan-registration-input2',
  imports: [FORM_KIT, RowsComponent, TakafulInfaqComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.TAKAFUL.REGISTRATION' | translate }}</h1>
      <kx-form-section heading="SECURE.TAKAFUL.TITLE_PRODUCT_DETAILS">
        <kx-select-field
          label="SECURE.TAKAFUL.TAKAFUL_TYPE"
          [record]="choice"
          member="selectedTakaful"
          [items]="types()"
          identifiedBy="id"
          [lines]="typeLines"
          required
          [perChoice]="['selectedProvider', 'infaqOptFlag']"
          (changed)="writeInfaqAmount(choice.selectedTakaful)"
        />
        @if (choice.selectedTakaful; as type) {
          <kx-rows [rows]="amounts" [record]="type" />
          <kx-select-field
            label="SECURE.TAKAFUL.TAKAFUL_PROVIDER"
            [record]="choice"
            member="selectedProvider"
            [items]="type.infaqProviders"
            identifiedBy="id"
            [lines]="providerLines"
            required
          />
          <kx-takaful-infaq [application]="choice" [amount]="type.infaqOptAmountDisplay" />
        }
      </kx-form-section>
      <kx-form-foot [waitsFor]="opening" [backTo]="input1" (pressed)="gotoInput3()" />
    </form>
  `,
})
export class TakafulSavingPlanRegistrationInput2Component implements OnInit {
  private readonly service = inject(TakafulService);
  private readonly shared = inject(SharedService);
  private readonly draft = inject(Drafts).of(TakafulDraft);
  /**
   * The draft's own object, so what Next writes to it is what the following steps read. Field
   * initializers run from top to bottom, so it must stay above `choice`, which needs its `accNo`.
   */
  private readonly model = this.draft.takafulRegistrationModel;
  private readonly offered = this.draft.takafulQueryResultModel;

  protected readonly input1 = REGISTRATION.input1;
  protected readonly amounts = AMOUNTS;
  /** The application gets it at Next. For another account it is made anew. */
  protected readonly choice = this.draft.product.about(this.model.accNo);
  /**
   * The stored list is reused only if a plan was already picked, so that the pick and the items
   * come from the same load. Otherwise this starts as undefined and `loadTypes` fetches the list.
   */
  protected readonly types = signal(this.choice.selectedTakaful && this.offered.takafulList);
  /**
   * A member only so that the template can call it.
   */
  protected readonly writeInfaqAmount = writeInfaqAmount;

  /**
   * The form foot waits for this too, through `waitsFor`.
   */
  protected readonly opening = new Opening((ask) => this.loadTypes(ask));

  protected readonly typeLines = ({ takafulType }: TakafulTypeModel) => [takafulType];
  protected readonly providerLines = ({ takafulProvider }: TakafulProviderModel) => [
    takafulProvider,
  ];

  constructor() {
    pageTitle(REGISTRATION.title);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  /**
   * The picks are copied before the check because `limitOf` reads them from the application. If
   * the check rejects, they stay there but the user doesn't move on. The next route's guard asks
   * for `takafulTypeModel`, so that must be set before the navigation.
   */
  protected readonly gotoInput3 = onTap(async () => {
    const { selectedTakaful, selectedProvider, infaqOptFlag } = this.choice;
    this.model.takafulTypeModel = selectedTakaful;
    this.model.takafulProviderModel = selectedProvider;
    this.model.infaqOptFlag = infaqOptFlag;
    // Keeps the operators in step with the picked plan, since the third step attaches this query
    // result to the application.
    this.offered.providerList = selectedTakaful?.infaqProviders;
    await this.service.checkRegLimit(limitOf(this.model));
    this.shared.navigate(REGISTRATION.input3);
  });

  private async loadTypes(ask: Ask): Promise<void> {
    // An empty list is truthy, so it counts as loaded.
    if (this.types()) return;
    const { takafulList } = await ask(this.service.getTakafulList(REGISTRATION.type));
    // Stored in the draft as well as in the signal: the signal ends with this component, while the
    // draft can hand the list back on a later visit.
    this.offered.takafulList = takafulList;
    this.types.set(takafulList);
  }
}
