import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { AddFavService } from './add-fav.service';
import { FavoriteDraft } from './favorite-draft';
import { FAVORITE_ROWS } from './favorite-rows';
import { AddFavoriteReply } from './favorites.records';

/** Whose account it is, and the TAC: later transfers to a favourite need none. */
@Component({
  selector: 'kx-add-favorite-validation',
  imports: [FormFootComponent, FormsModule, OtpComponent, RowsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1 [innerHTML]="'SECURE.FAVORITES.TITLE' | translate"></h1>
      <kx-rows class="card" [rows]="rows" [record]="validation.result" />
      <kx-otp [details]="draft.otpInfo" />
      <kx-form-foot label="COMMON.BUTTON.SUBMIT" [backTo]="input" (pressed)="submit()" />
    </form>
  `,
})
export class AddFavoriteValidationComponent {
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(AddFavService);
  protected readonly draft = this.drafts.of(FavoriteDraft);

  protected readonly input = RouteConstant.SECURE_FAVORITES_ADD_FAV;
  protected readonly rows = FAVORITE_ROWS;
  protected readonly validation = this.draft.addFavoriteModel as AddFavoriteReply;

  constructor() {
    pageTitle('SECURE.FAVORITES.TITLE');
  }

  protected readonly submit = finalSubmit({
    send: async () => {
      const authContext = this.otp.getAuthContextModel(this.draft.otpInfo);
      await this.service.submitAddFav({ ...this.validation, authContext });
      return this.validation.result;
    },
    hasEmptyReply: true,
    done: () => this.drafts.end(FavoriteDraft),
    acknowledgement: this.input + RouteConstant.ACKNOWLEDGEMENT,
  });
}
