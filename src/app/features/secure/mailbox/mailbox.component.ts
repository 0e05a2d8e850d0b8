import { NgTemplateOutlet } from '@angular/common';
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { Period, categorize } from '@core/text/periods';
import { TranslatePipe } from '@core/text/translate.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { Opening } from '@shared/form/opening';
import { LayerComponent } from '@shared/layer.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { DateTimePipe } from '@shared/text/pipes';
import { ConversationModel, MailboxMessageModel } from './mailbox.records';
import { MailboxService } from './mailbox.service';
import { MessageComponent } from './message.component';

/** From this width on a message stands beside the list; below it, over the list. */
const WIDE = 768;

/** The fund's messages by period, to read and to delete. */
@Component({
  selector: 'kx-mailbox',
  imports: [
    DateTimePipe,
    AskAgainComponent,
    LayerComponent,
    MessageComponent,
    NgTemplateOutlet,
    TakeFocusDirective,
    TranslatePipe,
  ],
  templateUrl: './mailbox.component.html',
  styleUrl: './mailbox.component.scss',
  host: { '(window:resize)': 'measure()' },
})
export class MailboxComponent implements OnInit {
  private readonly mailbox = inject(MailboxService);
  private readonly shared = inject(SharedService);

  /** Nothing while the first list is on its way. */
  protected readonly messageList = signal<readonly Period<ConversationModel>[] | undefined>(
    undefined,
  );
  protected readonly opening = new Opening(async (ask) => {
    const { mailboxMessages } = await ask(this.mailbox.getMailboxList());
    this.messageList.set(categorize(mailboxMessages.content ?? []));
    void this.mailbox.showUnreadCount();
  });
  /** The row that is open, and its message once that has come. */
  protected readonly opened = signal<
    { row: ConversationModel; message?: MailboxMessageModel } | undefined
  >(undefined);
  protected readonly isWide = signal(innerWidth >= WIDE);

  constructor() {
    pageTitle('SECURE.MAILBOX.TITLE');
  }

  ngOnInit(): void {
    if (this.shared.validateUserMobileNo()) void this.opening.run();
    else this.messageList.set([]);
  }

  protected measure(): void {
    this.isWide.set(innerWidth >= WIDE);
  }

  protected isOpen({ conversationId }: ConversationModel): boolean {
    return this.opened()?.row.conversationId === conversationId;
  }

  protected readonly toggle = onTap(async (row: ConversationModel) => {
    if (this.isOpen(row)) return this.opened.set(undefined);
    this.opened.set({ row });
    const conversationId = Number(row.conversationId);
    await this.mailbox.updateReadflag({ conversationId });
    const message = await this.mailbox.getMailMessage(conversationId);
    if (this.isOpen(row)) this.opened.set({ row, message });
    void this.opening.run();
  });

  protected readonly delete = onTap(
    async (row: ConversationModel, message: MailboxMessageModel) => {
      await this.mailbox.deleteConversation({ conversationIds: [Number(message.conversationId)] });
      if (this.isOpen(row)) this.opened.set(undefined);
      // Not waited for: the next message may be deleted meanwhile.
      void this.opening.run();
    },
  );
}
