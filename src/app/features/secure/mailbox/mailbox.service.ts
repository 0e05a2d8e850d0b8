import { Injectable, inject } from '@angular/core';
import { showAppBadge } from '@core/app-badge';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { NavService } from '@shared/nav/nav.service';
import { newestOnly } from '@shared/newest';
import {
  MailboxDeleteModel,
  MailboxListModel,
  MailboxMessageModel,
  MailboxReadFlagModel,
} from './mailbox.records';

/** The mailbox's calls. */
@Injectable({ providedIn: 'root' })
export class MailboxService {
  private readonly base = inject(BaseService);
  private readonly nav = inject(NavService);
  private readonly newest = newestOnly();

  /** On the bar, on the dashboard and on the app's icon. */
  async showUnreadCount(): Promise<void> {
    const reply = await this.newest(this.getUnreadCount());
    this.nav.countModel.set(reply);
    await showAppBadge(reply.unreadCount);
  }

  getUnreadCount(): Promise<{ unreadCount?: number }> {
    return this.base.get(ApiConstant.MAILBOX_COUNT, {
      needs: ['unreadCount'],
      outlivesScreen: true,
      showLoader: false,
    });
  }

  getMailboxList(page = 1): Promise<MailboxListModel> {
    return this.base.get(ApiConstant.MAILBOX, { params: { page }, needs: ['mailboxMessages'] });
  }

  getMailMessage(conversationId: number): Promise<MailboxMessageModel> {
    return this.base.get(`${ApiConstant.MAILBOX}/${encodeURIComponent(conversationId)}/messages`, {
      needs: ['conversationId'],
    });
  }

  updateReadflag(body: MailboxReadFlagModel): Promise<unknown> {
    return this.base.post(ApiConstant.MAILBOX_UPDATE_READ_FLAG, body, {
      flat: true,
      params: { ...body },
    });
  }

  deleteConversation(body: MailboxDeleteModel): Promise<unknown> {
    return this.base.post(ApiConstant.MAILBOX_REMOVE_CONVERSATION, body, { flat: true });
  }
}
