/*
 * Draws the loader, the popup and the routed screen, and sets the app going as it is constructed:
 * tap guard, start-up, then a document-wide click listener for links. When start-up reports that
 * the app is opened, the reading aid is fetched as a chunk of its own.
 */
import { Component, Injector, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { openTappedLink } from '@core/external';
import { CommonModalService } from '@core/popups/common-modal.service';
import { LoaderComponent } from '@core/popups/loader.component';
import { PopupComponent } from '@core/popups/popup.component';
import { StartUp } from '@core/start/start-up';
import { untilLoaded } from '@core/start/until-loaded';
import { guardTaps } from '@core/taps/tap-guard';

@Component({
  selector: 'kx-root',
  imports: [LoaderComponent, PopupComponent, RouterOutlet],
  template: `
    <!-- These are drawn before a screen that may break. -->
    <kx-loader />
    @if (modal.popup()) {
      <kx-popup />
    }
    <router-outlet />
  `,
})
export class RootComponent {
  protected readonly modal = inject(CommonModalService);

  constructor() {
    guardTaps();
    const startUp = inject(StartUp);
    startUp.run();
    document.addEventListener('click', openTappedLink);
    // Apart from the first bundle: the login stands without it.
    const injector = inject(Injector);
    // `inject` works only while the constructor runs, not after an await, so the injector was
    // taken beforehand. The constructor doesn't wait for this.
    void startUp.whenOpened.then(async () => {
      const { ReadingAid } = await untilLoaded(() => import('@shared/nav/reading-aid'));
      // Asking for it is what creates it; the instance isn't needed here.
      injector.get(ReadingAid);
    });
  }
}
