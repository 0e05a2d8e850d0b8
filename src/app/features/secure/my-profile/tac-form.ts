import { Signal, inject, signal } from '@angular/core';
import { OtpService } from '@shared/flow/otp.service';
import { Opening } from '@shared/opening';
import { FormReply } from './my-profile.records';

/** The form's reply, once it is there. */
type TacForm<F> = Signal<F | undefined> & { readonly opening: Opening };

/** The form of a page that is confirmed by a TAC on the page itself. Call it where the page is constructed. */
export function tacForm<F extends FormReply<unknown>>(
  get: () => Promise<F>,
  arrived?: (reply: F) => void,
): TacForm<F> {
  const otp = inject(OtpService);
  const form = signal<F | undefined>(undefined);

  const opening = new Opening(async (ask) => {
    const reply = await ask(get());
    otp.setActiveTokenList(reply.activeTokenList);
    arrived?.(reply);
    form.set(reply);
  });

  return Object.assign(form.asReadonly(), { opening });
}
