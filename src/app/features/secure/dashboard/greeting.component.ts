/*
 * Greets the depositor from the user input and lets him change the name he is called by. The entry
 * signal separates showing from typing: changeName fills it with the current name, and save sends
 * it and clears it. The input itself is not altered; a copy with the new name is emitted, and the
 * greeting follows when the parent passes that back in.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { UserInquiryModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { ShownFieldsDirective } from '@shared/form/kept-entries';
import { TextFieldComponent } from '@shared/form/text-field.component';
import { IconComponent } from '@shared/icon.component';
import { onTap } from '@shared/on-tap';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { DateTimePipe } from '@shared/text/pipes';
import { DashboardService } from './dashboard.service';

/** The depositor by the name that he likes, his last logins and his mail. */
@Component({
  selector: 'kx-greeting',
  imports: [
    DateTimePipe,
    FormsModule,
    ShownFieldsDirective,
    IconComponent,
    TakeFocusDirective,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './greeting.component.html',
  styleUrl: './greeting.component.scss',
})
export class GreetingComponent {
  private readonly dashboard = inject(DashboardService);
  private readonly shared = inject(SharedService);

  readonly user = input.required<UserInquiryModel>();
  readonly renamed = output<UserInquiryModel>();
  readonly unreadCount = input<number>();

  /** What is being typed; nothing while the name stands as it is. */
  protected readonly entry = signal<{ preferedName: string } | null>(null);
  /**
   * Unlike the entry, this is not reset by saving.
   */
  protected readonly wasEdited = signal(false);

  /**
   * A missing count is taken as 0; 0 and 1 give the singular key, 2 and more the plural.
   */
  protected readonly unreadMessages = computed(() =>
    (this.unreadCount() ?? 0) > 1 ? 'UNREAD_MESSAGES' : 'UNREAD_MESSAGE',
  );
  /**
   * A login without a date is left out, so a user with no failed login gets one row.
   */
  protected readonly logins = computed(() => {
    const { lastLogin, lastFailedLogin } = this.user();
    return [
      { label: 'LAST_SUCCESS_LOGIN', date: lastLogin },
      { label: 'LAST_FAILED_LOGIN', date: lastFailedLogin },
    ].filter(({ date }) => date);
  });

  protected changeName(): void {
    this.wasEdited.set(true);
    // A new object each time: typing changes this one and not the user's record.
    this.entry.set({ preferedName: this.user().displayName ?? '' });
  }

  protected readonly save = onTap(async () => {
    const { preferedName } = await this.dashboard.updatePreferedName(
      this.entry()?.preferedName ?? '',
    );
    // The name comes from the server's answer, not from the typed text. If the call fails, neither
    // this line nor the next runs, and the entry keeps what was typed.
    this.renamed.emit({ ...this.user(), displayName: preferedName });
    this.entry.set(null);
  });

  protected openMailbox(): void {
    this.shared.navigate(RouteConstant.SECURE_MAILBOX);
  }
}
