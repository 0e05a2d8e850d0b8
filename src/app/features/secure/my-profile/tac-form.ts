import { Signal, inject, signal } from '@angular/core';
import { OtpService } from '@shared/flow/otp.service';
import { FormReply } from './my-profile.records';

/** The form's reply, once it is there. */
interface TacForm<F> extends Signal<F | undefined> {
  load(): Promise<void>;
}

/** The form of a page that is confirmed by a TAC on the page itself. Call it where the page is constructed. */
export function tacForm<F extends FormReply<unknown>>(get: () => Promise<F>): TacForm<F> {
  const otp = inject(OtpService);
  const form = signal<F | undefined>(undefined);

  async function load(): Promise<void> {
    const reply = await get();
    otp.setActiveTokenList(reply.activeTokenList);
    form.set(reply);
  }

  return Object.assign(form.asReadonly(), { load });
}
