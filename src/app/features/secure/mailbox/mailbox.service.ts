import { Injectable, inject } from '@angular/core';
import { BaseService } from '../../../core/base.service';
import { ApiConstant } from '../../../core/tables/api.constant';

@Injectable({ providedIn: 'root' })
export class MailboxService {
  private readonly base = inject(BaseService);

  getUnreadCount(): Promise<{ unreadCount?: number }> {
    return this.base.get(ApiConstant.MAILBOX_COUNT);
  }
}
