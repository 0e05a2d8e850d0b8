import { Injectable, inject } from '@angular/core';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { FavouriteListModel } from '@features/secure/my-accounts/accounts.records';
import { TacDetails } from '@shared/flow/otp.service';
import { AddFavoriteModel, AddFavoriteReply } from './favorites.records';

/** What its screens hand to each other, with the first values. */
class FavouriteFlow {
  /** What the input held at "Next": a limited session is asked for a full login there, and comes back. */
  entered?: AddFavoriteModel;
  addFavoriteModel?: AddFavoriteReply;
  otpInfo: TacDetails = {};
}

/** Adding and deleting favourites. */
@Injectable({ providedIn: 'root' })
export class AddFavService extends FavouriteFlow {
  private readonly base = inject(BaseService);

  constructor() {
    super();
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    Object.assign(this, new FavouriteFlow());
  }

  getAddFavTxnTypeList(): Promise<{ favTrxType?: OptionModel[] }> {
    return this.base.get(ApiConstant.FAVOURITE_ADD_LIST, { needs: ['favTrxType[]'] });
  }

  validateAddFav(request: AddFavoriteModel): Promise<AddFavoriteReply> {
    return this.base.post(ApiConstant.FAVOURITE_INTRABANK, request, { needs: ['result'] });
  }

  submitAddFav(request: AddFavoriteReply): Promise<unknown> {
    return this.base.put(ApiConstant.FAVOURITE_INTRABANK, request);
  }

  deleteAddFav(favorFTAccOtherId: string): Promise<FavouriteListModel> {
    return this.base.post(ApiConstant.FAVOURITE_INTRABANK_DELETE, { favorFTAccOtherId });
  }
}
