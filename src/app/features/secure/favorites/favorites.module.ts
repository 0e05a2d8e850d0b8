import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { AddFavoriteAcknowledgementComponent } from './add-favorite-acknowledgement.component';
import { AddFavoriteInputComponent } from './add-favorite-input.component';
import { AddFavoriteValidationComponent } from './add-favorite-validation.component';
import { FavoriteDraft } from './favorite-draft';
import { FavoritesListingComponent } from './favorites-listing.component';

const INPUT = RouteConstant.SECURE_FAVORITES_ADD_FAV;

export class FavoritesModule {
  static readonly routes: Routes = [
    { path: '', component: FavoritesListingComponent },
    { path: 'add-fav', component: AddFavoriteInputComponent },
    {
      path: 'add-fav/validation',
      component: AddFavoriteValidationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(FavoriteDraft).addFavoriteModel, INPUT)],
    },
    {
      path: 'add-fav/acknowledgement',
      component: AddFavoriteAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
