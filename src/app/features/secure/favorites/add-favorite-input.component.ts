import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { IconComponent } from '@shared/icon.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { AddFavService } from './add-fav.service';
import { FavoriteDraft } from './favorite-draft';

/** The account that is to become a favourite, and what the user calls it. */
@Component({
  selector: 'kx-add-favorite-input',
  imports: [FORM_KIT, IconComponent, TranslatePipe],
  template: `
    <button type="button" class="link back" (click)="goBack()">
      <kx-icon name="back" />
      {{ 'COMMON.BUTTON.BACK' | translate }}
    </button>
    <form #form="ngForm" class="page">
      <h1 [innerHTML]="'SECURE.FAVORITES.TITLE' | translate"></h1>
      <section class="card">
        <kx-select-field
          label="SECURE.FAVORITES.TRANSACTION_TYPE"
          [placeholder]="
            'COMMON.PLACEHOLDER.PLEASE_ENTER' | translate: ['SECURE.FAVORITES.TRANSACTION_TYPE']
          "
          [record]="favourite"
          member="favType"
          [items]="types()"
          holds="key"
          required
        />
        <kx-text-field
          label="SECURE.FAVORITES.BENE_ACCOUNT_NUMBER"
          [record]="favourite"
          member="holderAccNo"
          kind="number"
          [exactly]="15"
          [messages]="{ minlength: 'MUST_BE_DIGITS_LENGTH' }"
          required
        />
        <kx-text-field
          label="SECURE.FAVORITES.NICKNAME"
          [record]="favourite"
          member="accNickName"
          keep="alphanumeric"
          [max]="60"
          required
        />
      </section>
      <kx-form-foot
        [waitsFor]="opening"
        (pressed)="next()"
        quiet="COMMON.BUTTON.CLEAR"
        (quietPressed)="form.resetForm()"
      />
    </form>
  `,
  styles: `
    @use 'pieces/back';
  `,
})
export class AddFavoriteInputComponent implements OnInit {
  private readonly addFav = inject(AddFavService);
  private readonly otp = inject(OtpService);
  private readonly shared = inject(SharedService);

  private readonly draft = inject(Drafts).open(FavoriteDraft);
  protected readonly favourite = this.draft.entries;
  protected readonly types = signal<OptionModel[] | undefined>(undefined);
  protected readonly opening = new Opening(async (ask) =>
    this.types.set((await ask(this.addFav.getAddFavTxnTypeList())).favTrxType),
  );

  constructor() {
    pageTitle('SECURE.FAVORITES.TITLE');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly next = onTap(async () => {
    const reply = await this.addFav.validateAddFav({ ...this.favourite });
    const { holderAccNo, holderName } = reply.result;
    this.draft.addFavoriteModel = reply;
    this.draft.otpInfo = { toAccountNo: holderAccNo, toAccountName: holderName };
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_FAVORITES_ADD_FAV + RouteConstant.VALIDATION);
  });

  protected goBack(): void {
    this.shared.navigate(RouteConstant.SECURE_FAVORITES);
  }
}
