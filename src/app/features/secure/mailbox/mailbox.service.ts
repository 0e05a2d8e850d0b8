import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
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

  getUnreadCount(): Promise<{ unreadCount?: number }> {
    return this.base.get(ApiConstant.MAILBOX_COUNT, {
      needs: ['unreadCount'],
      outlivesScreen: true,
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
