import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { categorize } from '@core/text/periods';
import { TranslatePipe } from '@core/text/translate.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { LayerComponent } from '@shared/layer.component';
import { NavService } from '@shared/nav/nav.service';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { DateTimePipe } from '@shared/text/pipes';
import { ConversationModel, MailboxMessageModel } from './mailbox.records';
import { MailboxService } from './mailbox.service';
import { MessageComponent } from './message.component';

/** From this width on a message stands beside the list; below it, over the list. */
const WIDE = 768;

type Numbered = Pick<ConversationModel, 'conversationId'>;

const isSame = (one: Numbered, other?: Numbered): boolean =>
  Number(one.conversationId) === Number(other?.conversationId);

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
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly mailbox = inject(MailboxService);
  private readonly nav = inject(NavService);
  private readonly shared = inject(SharedService);

  /** Nothing while the first list is on its way. */
  private readonly messages = signal<readonly ConversationModel[] | undefined>(undefined);
  protected readonly messageList = computed(() => {
    const messages = this.messages();
    return messages && categorize(messages);
  });
  protected readonly opening = new Opening(async (ask) => {
    const { mailboxMessages } = await ask(this.mailbox.getMailboxList());
    this.messages.set(mailboxMessages.content ?? []);
    void this.mailbox.showUnreadCount();
  });
  protected readonly opened = signal<MailboxMessageModel | undefined>(undefined);
  protected readonly isWide = signal(innerWidth >= WIDE);

  constructor() {
    pageTitle('SECURE.MAILBOX.TITLE');
  }

  ngOnInit(): void {
    if (this.shared.validateUserMobileNo()) void this.opening.run();
    else this.messages.set([]);
  }

  protected measure(): void {
    this.isWide.set(innerWidth >= WIDE);
  }

  protected isOpen(row: ConversationModel): boolean {
    return isSame(row, this.opened());
  }

  /**
   * The new list comes after the tap, not within it: nobody waits for that to read, or to delete the next. It also comes
   * after a failure: the message may be gone.
   */
  protected async toggle(row: ConversationModel): Promise<void> {
    if (this.isOpen(row)) return this.opened.set(undefined);
    await this.read(row).finally(() => this.opening.run());
  }

  protected async delete(message: MailboxMessageModel): Promise<void> {
    await this.remove(message).finally(() => this.opening.run());
  }

  private readonly read = onTap(async (row: ConversationModel) => {
    const conversationId = Number(row.conversationId);
    await this.mailbox.updateReadflag({ conversationId });
    this.opened.set(await this.mailbox.getMailMessage(conversationId));
  });

  private readonly remove = onTap(async (message: MailboxMessageModel) => {
    // Beside the list, the message takes the focus with it.
    this.host.querySelector<HTMLElement>('[aria-expanded=true]')?.focus({ preventScroll: true });
    this.opened.set(undefined);
    await this.mailbox.deleteConversation({ conversationIds: [Number(message.conversationId)] });
    this.messages.update((all) => all?.filter((row) => !isSame(row, message)));
    this.nav.tellRemoved(message.messageHeader);
  });
}
