import { NgComponentOutlet } from '@angular/common';
import { Component, Type, computed, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { Introduction } from '@core/start/introduction';
import { StartUp } from '@core/start/start-up';
import { untilLoaded } from '@core/start/until-loaded';
import { NavService, publicLook } from '@shared/nav/nav.service';

/**
 * The frame of every public page. The footer comes apart from the first bundle; the bar, and the view-finder of the
 * QR scanner, once the app has introduced itself. Also if that has failed: without the bar no page could be left.
 */
@Component({
  selector: 'kx-public',
  imports: [NgComponentOutlet, RouterOutlet],
  template: `
    <ng-container [ngComponentOutlet]="cameraView()" />
    <ng-container [ngComponentOutlet]="bar()" />
    <div class="container" [class]="containerClass()" [inert]="nav.menuIsOpen()">
      <main><router-outlet /></main>
      <ng-container [ngComponentOutlet]="footer()" />
    </div>
  `,
})
export class PublicComponent {
  protected readonly nav = inject(NavService);
  protected readonly containerClass = computed(() => publicLook(this.nav.address()));
  protected readonly bar = signal<Type<unknown> | null>(null);
  protected readonly footer = signal<Type<unknown> | null>(null);
  protected readonly cameraView = signal<Type<unknown> | null>(null);

  constructor() {
    void inject(StartUp).whenOpened.then(async () => {
      const { FooterComponent } = await untilLoaded(() => import('@shared/nav/footer.component'));
      this.footer.set(FooterComponent);
    });
    void Promise.resolve(inject(Introduction).current()).then(async () => {
      const { NavComponent } = await untilLoaded(() => import('@shared/nav/nav.component'));
      this.bar.set(NavComponent);
      const { CameraViewComponent } = await untilLoaded(() => import('./camera-view.component'));
      this.cameraView.set(CameraViewComponent);
    });
  }
}
