import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { InitService } from '../../core/init.service';
import { FooterComponent } from '../../shared/nav/footer.component';
import { NavComponent } from '../../shared/nav/nav.component';
import { NavService, publicLook } from '../../shared/nav/nav.service';

/** The frame of every public page. The bar joins it once the public init has answered. */
@Component({
  selector: 'kx-public',
  imports: [FooterComponent, NavComponent, RouterOutlet],
  template: `
    @defer (when init.appHasInit()) {
      <kx-nav />
    }
    <div class="container" [class]="containerClass()">
      <main><router-outlet /></main>
      <kx-footer />
    </div>
  `,
})
export class PublicComponent {
  protected readonly init = inject(InitService);
  private readonly nav = inject(NavService);
  protected readonly containerClass = computed(() => publicLook(this.nav.address()));
}
