import { inject } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { PageHold } from '@core/taps/page-hold';
import { TranslateService } from '@core/text/translate.service';
import { DroppedCall, RequestFailure } from '@core/transport/request-failure';
import { Tap, onTap } from '../on-tap';
import { Drafts } from './drafts';
import { Submitted } from './submitted';

interface Submit<R> {
  /** Sends, and gives the record of the reply. */
  send: () => Promise<R | null | undefined>;
  /** The flow is over: its records are dropped here. */
  done?: (record: R) => void;
  /** Address of the screen that follows. It finds the record with `submitted()`. */
  acknowledgement?: string;
  /** What is true when no answer comes, where nothing shows what became of it. Dictionary key. */
  unanswered?: string;
  /** The operation's reply has nothing to read: being accepted is all its answer. */
  hasEmptyReply?: boolean;
  payment?: never;
}

interface PaymentSubmit<R> extends Pick<Submit<R>, 'send' | 'done'> {
  /** Money moves. Gives the record as it was confirmed, in the form in which the reply brings it back. */
  payment: () => R;
  acknowledgement: string;
  unanswered?: never;
  hasEmptyReply?: never;
}

const isRecord = (reply: unknown): boolean =>
  typeof reply === 'object' && !!reply && Object.keys(reply).length > 0;

/**
 * What the last button of a flow does, once however often it is pressed. A submit without an answer may have been
 * carried out, so the user is never asked to try again: a payment ends with an unknown outcome; anything else says
 * so in a popup and keeps its entries. A refusal is an ordinary failure. Call it where the component is constructed.
 */
export function finalSubmit<R>(flow: Submit<R> | PaymentSubmit<R>): Tap<[]> {
  const modal = inject(CommonModalService);
  const page = inject(PageHold);
  const shared = inject(SharedService);
  const translate = inject(TranslateService);
  const drafts = inject(Drafts);
  /** The screen outlives its flow for a moment, while the next one opens. */
  let isOver = false;

  const tellUnanswered = (): void => {
    const general = flow.payment ? 'FLOW.MAYBE_PAID' : 'FLOW.MAYBE_CARRIED_OUT';
    modal.showErrorPopup(translate.text(flow.unanswered ?? general), true);
  };

  /** The reply's record; nothing for a submit without an answer. */
  async function answer(): Promise<R | undefined> {
    try {
      const reply = await page.act(flow.send, 'submit');
      return flow.hasEmptyReply || isRecord(reply) ? (reply as R) : undefined;
    } catch (failure) {
      if (failure instanceof RequestFailure && !failure.isUnanswered) throw failure;
      if (failure instanceof DroppedCall) {
        // He has been led away, as from a phone that slept. No screen of the flow is there to show it.
        tellUnanswered();
        throw failure;
      }
      // A reply on which `send` broke is no answer either.
      console.info('A final submit has no answer.', failure);
      return undefined;
    }
  }

  return onTap(async () => {
    if (isOver) return;
    const confirmed = flow.payment?.();
    const reply = await answer();
    const record = reply ?? confirmed;
    if (record === undefined) {
      drafts.isMaybeSubmitted = true;
      tellUnanswered();
      return;
    }
    isOver = !!flow.acknowledgement;
    flow.done?.(record);
    if (flow.acknowledgement)
      shared.navigate(flow.acknowledgement, new Submitted(record, !!reply, confirmed));
  });
}
