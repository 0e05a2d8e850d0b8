/** A message as the list names it. */
export interface ConversationModel {
  conversationId: number;
  messageHeader: string;
  from: string;
  date: string | number;
  /** True while it is unread. */
  newFlag?: boolean;
}

export interface MailboxListModel {
  mailboxMessages: { content?: ConversationModel[] | null };
}

export interface MailboxMessageModel extends ConversationModel {
  /** Markup. */
  message?: string;
  /** Address of a picture. */
  linkUrl?: string;
  /** Address of a link. */
  url?: string;
}

export interface MailboxReadFlagModel {
  conversationId: number;
}

export interface MailboxDeleteModel {
  conversationIds: number[];
}
