import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { FavouriteListModel } from '@features/secure/my-accounts/accounts.records';
import { AddFavoriteModel, AddFavoriteReply } from './favorites.records';

/** Adding and deleting favourites. */
@Injectable({ providedIn: 'root' })
export class AddFavService {
  private readonly base = inject(BaseService);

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
