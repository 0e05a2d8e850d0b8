import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';

@Injectable({ providedIn: 'root' })
export class MailboxService {
  private readonly base = inject(BaseService);

  getUnreadCount(): Promise<{ unreadCount?: number }> {
    return this.base.get(ApiConstant.MAILBOX_COUNT);
  }
}
