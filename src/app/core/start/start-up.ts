import { ApplicationRef, ErrorHandler, Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import firstTexts from '../../../first-texts.json';
import { shell } from '../platform/abilities';
import { CommonModalService } from '../popups/common-modal.service';
import { SharedService } from '../shared.service';
import { RouteConstant } from '../tables/route.constant';
import { TranslateService } from '../text/translate.service';
import { Introduction } from './introduction';

/** A frame has been drawn; a page in the background draws none, so the wait has an end. */
const painted = (): Promise<void> =>
  new Promise((resolve) => {
    requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(resolve)));
    setTimeout(resolve, 1000);
  });

/**
 * What runs once per launch. The login opens at once, with the few texts that it brings along; the dictionary and the
 * app's introduction to the server follow while the user types.
 */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly application = inject(ApplicationRef);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly introduction = inject(Introduction);
  private readonly modal = inject(CommonModalService);
  private readonly router = inject(Router);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  private noteOpened?: () => void;
  /** Resolves once the first screen can be seen and all texts are there. What it can do without is loaded only then. */
  readonly whenOpened = new Promise<void>((resolve) => (this.noteOpened = resolve));

  run(): void {
    this.drawScreensAtOnce();
    // The first screen waits for it too, and tells its failure.
    void this.introduction
      .make(this.openFirstScreen())
      .then((failure) => failure && this.errorHandler.handleError(failure));
    void shell.start();
  }

  /** As soon as everybody has heard of the move. The framework would wait, and the browser lay out an empty screen. */
  private drawScreensAtOnce(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) queueMicrotask(() => this.application.tick());
    });
  }

  /** Resolves once the screen stands and the dictionary is there. */
  private async openFirstScreen(): Promise<void> {
    // The address may be an old one, recorded before a reload: the app always starts from its beginning.
    const address = '/' + location.search;
    history.replaceState(null, '', address);
    const fpxTxnId = new URLSearchParams(location.search).get('fpxTxnId');
    const { language } = this.translate;
    this.translate.data.set(firstTexts[language]);
    if (fpxTxnId) {
      this.shared.fpxTxnId = fpxTxnId;
      await this.translate.use(language);
      while ((await this.open(RouteConstant.PUBLIC_TRANSFER_ACK).catch(() => 'lost')) === 'lost') {
        // The router has emptied it, and a page that is loaded anew looks for the payment there.
        history.replaceState(null, '', address);
        const content = this.translate.text('FLOW.MAYBE_PAID');
        await this.modal.ask({ content, buttons: { primary: 'OK' } });
      }
    } else await this.open(RouteConstant.PUBLIC_LOGIN);
    await painted();
    await this.translate.use(language);
    this.noteOpened?.();
  }

  private open(screen: string): Promise<boolean> {
    return this.router.navigateByUrl(screen, { skipLocationChange: true });
  }
}
