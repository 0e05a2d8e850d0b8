/*
 * Shows one mailbox message: rows for the sender and the time received, a delete button, the body
 * as HTML, and a picture and a link where the record has them. It makes no calls and keeps no
 * state of its own. The record comes in through an input and a press on delete goes out as an
 * event, so the deleting is left to the parent.
 */
import { Component, input, output } from '@angular/core';
import { openExternal } from '@core/external';
import { showDateTime } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { MailboxMessageModel } from './mailbox.records';

/** What the fund has written, with its picture and its link. */
@Component({
  selector: 'kx-message',
  imports: [RowsComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    @let shown = message();
    <kx-rows [rows]="rows" [record]="shown" />
    <button type="button" class="link" (click)="deleted.emit()">
      {{ 'COMMON.BUTTON.DELETE' | translate }}
    </button>
    <div class="text" [innerHTML]="shown.message ?? ''"></div>
    @if (shown.linkUrl) {
      <img [src]="shown.linkUrl" [alt]="shown.messageHeader" />
    }
    @if (shown.url; as url) {
      <button type="button" class="link" (click)="openExternal(url, '_blank')">{{ url }}</button>
    }
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }

    .text {
      padding-top: var(--space-4);
      border-top: 1px solid var(--line);
      overflow-x: auto;

      /* The paragraphs come with the message, so they bear no mark of this component. */
      ::ng-deep > * + * {
        margin-top: var(--space-3);
      }
    }

    img {
      align-self: start;
      border-radius: var(--radius);
    }

    .link {
      align-self: start;
      padding: 0;
      text-align: start;
    }
  `,
})
export class MessageComponent {
  /**
   * Despite its name, `linkUrl` is the source of the picture; the link button opens `url`. Each is
   * left out when empty, and a missing body is shown as empty text.
   */
  readonly message = input.required<MailboxMessageModel>();
  /**
   * Carries no value: the parent has to know which message it passed in.
   */
  readonly deleted = output();

  /**
   * A template reaches only the members of its class, so the imported function needs this field to
   * be callable from the link button.
   */
  protected readonly openExternal = openExternal;
  /**
   * The value functions get the record as an argument, so the list stays the same when another
   * message comes in.
   */
  protected readonly rows: readonly Row<MailboxMessageModel>[] = [
    { label: 'SECURE.MAILBOX.FROM', value: ({ from }) => from },
    {
      label: 'SECURE.MAILBOX.RECEIVED',
      value: ({ date }) => showDateTime(date),
    },
  ];
}
