import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { CommonModalService } from '@core/popups/common-modal.service';
import { LoaderComponent } from '@core/popups/loader.component';
import { PopupComponent } from '@core/popups/popup.component';
import { StartUp } from '@core/start/start-up';

@Component({
  selector: 'kx-root',
  imports: [LoaderComponent, PopupComponent, RouterOutlet],
  template: `
    <router-outlet />
    <!-- Each comes into being with its first use. -->
    @if (modal.loaderWasUsed()) {
      <kx-loader />
    }
    @if (modal.popup()) {
      <kx-popup />
    }
  `,
})
export class RootComponent {
  protected readonly modal = inject(CommonModalService);

  constructor() {
    inject(StartUp).run();
  }
}
