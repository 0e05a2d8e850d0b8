import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { OtpService } from '@shared/flow/otp.service';
import { FormReply } from './my-profile.records';

/** The form's reply, once it is there. */
interface TacForm<F> extends Signal<F | undefined> {
  /** Gives nothing when the page was left meanwhile. */
  load(): Promise<F | undefined>;
}

/** The form of a page that is confirmed by a TAC on the page itself. Call it where the page is constructed. */
export function tacForm<F extends FormReply<unknown>>(get: () => Promise<F>): TacForm<F> {
  const destroyRef = inject(DestroyRef);
  const otp = inject(OtpService);
  const form = signal<F | undefined>(undefined);

  async function load(): Promise<F | undefined> {
    const reply = await get();
    // The kinds of TAC may be another flow's by now.
    if (destroyRef.destroyed) return undefined;
    otp.setActiveTokenList(reply.activeTokenList);
    form.set(reply);
    return reply;
  }

  return Object.assign(form.asReadonly(), { load });
}
