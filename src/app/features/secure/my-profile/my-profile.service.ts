import { Injectable, inject } from '@angular/core';
import { SessionItemsService } from '@core/session/session-items.service';
import { SharedService } from '@core/shared.service';
import { ApiConstant } from '@core/tables/api.constant';
import { TranslateService } from '@core/text/translate.service';
import { BaseService } from '@core/transport/base.service';

@Injectable({ providedIn: 'root' })
export class MyProfileService {
  private readonly base = inject(BaseService);
  private readonly sessionItems = inject(SessionItemsService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  getUpdateProfileForm(): Promise<object> {
    return this.base.get(ApiConstant.MY_PROFILE_UPDATE_PARTICULARS_FORM);
  }

  /** Opens a page of the profile, by its title in the current language. The particulars need their form first. */
  async beforeRoute(title: string, route: string): Promise<void> {
    if (title === this.translate.text('SECURE.MY_PROFILE.UPDATE_PROFILE.TITLE'))
      this.sessionItems.setSessionItem('updateProfileFormModel', await this.getUpdateProfileForm());
    this.shared.navigate(route);
  }
}
