import { Component, ElementRef, afterNextRender, inject, viewChild } from '@angular/core';
import { ActivatedRoute, Route } from '@angular/router';
import { Environment } from '@core/environment';
import { browser, device } from '@core/platform/abilities';
import { clearKeystore, keystoreSet } from '@core/session/keystore';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { KeystoreKey } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { needsRecord } from '@shared/flow/needs-record';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';
import { formFields, postingPage } from './fpx-message';
import { HandOff } from './hand-offs';

const PHONES = ['ANDROID', 'IOS'];

/** Hands a payment or a mandate to the FPX network, where the user deals with his own bank. */
@Component({
  selector: 'kx-fpx-submit',
  imports: [TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1 [innerHTML]="handOff.title | translate"></h1>
    <p class="card" role="status" lang="en">redirecting to fpx page</p>
    <form #form method="post" hidden [id]="handOff.formId" [action]="receiver">
      @for (field of fields; track field[0]) {
        <input type="hidden" [name]="field[0]" [value]="field[1]" />
      }
    </form>
  `,
})
export class FpxSubmitComponent {
  private readonly popups = inject(PopupsService);
  private readonly session = inject(SessionService);
  private readonly shared = inject(SharedService);
  private readonly form = viewChild.required<ElementRef<HTMLFormElement>>('form');

  protected readonly handOff = inject(ActivatedRoute).snapshot.data['handOff'] as HandOff;
  protected readonly receiver = Environment.fpxArAdMessageUrl;
  protected readonly fields = formFields(this.handOff.layout, this.handOff.message() ?? {});

  constructor() {
    this.handOff.taken?.();
    // Only an id that this hand-off brings back counts.
    this.shared.fpxTxnId = undefined;
    pageTitle(this.handOff.title);
    afterNextRender(() => void this.post());
  }

  /** In a plain browser the network's pages replace the app, and the return starts it anew. */
  private async post(): Promise<void> {
    const { platform } = await device.data();
    if (PHONES.includes(platform.toUpperCase())) this.postInsideApp();
    else this.form().nativeElement.submit();
  }

  /** The handlers outlive this screen: the login may end while the user is at his bank. */
  private postInsideApp(): void {
    const { formId, untold } = this.handOff;
    // The phone may end the app while he is in his bank's own. Then the next start tells him.
    void Promise.allSettled([keystoreSet(KeystoreKey.UNTOLD, untold)]);
    const page = browser.follow(postingPage(formId, this.receiver, this.fields));
    page.onAddress((address) => {
      if (!address.includes('fpxTxnId')) return;
      this.shared.fpxTxnId = new URL(address).searchParams.get('fpxTxnId') ?? undefined;
      page.close();
    });
    page.onExit(() => this.comeBack());
  }

  private comeBack(): void {
    const { fallback, untold } = this.handOff;
    clearKeystore(KeystoreKey.UNTOLD);
    // He is here again. Too late, this prolongs nothing.
    this.session.clock()?.noteInput();
    if (this.shared.fpxTxnId !== undefined || !this.session.isAlive())
      return this.shared.navigate(RouteConstant.PUBLIC_TRANSFER_ACK, { untold });
    // In his form he could pay a second time: he reads this first.
    this.popups.showError(untold, true);
    this.shared.navigate(fallback, 'back');
  }
}

export const handOffRoute = (path: string, handOff: HandOff): Route => ({
  path,
  component: FpxSubmitComponent,
  data: { handOff },
  canActivate: [needsRecord(handOff.message, handOff.fallback)],
});
