import { Routes } from '@angular/router';
import { MailboxComponent } from './mailbox.component';

export class MailboxModule {
  static readonly routes: Routes = [{ path: '', component: MailboxComponent }];
}
