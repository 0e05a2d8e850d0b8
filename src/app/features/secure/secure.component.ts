import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { FooterComponent } from '../../shared/nav/footer.component';
import { NavComponent } from '../../shared/nav/nav.component';

/** The frame of every screen behind the login. */
@Component({
  selector: 'kx-secure',
  imports: [FooterComponent, NavComponent, RouterOutlet],
  template: `
    <kx-nav />
    <div class="container">
      <main><router-outlet /></main>
      <kx-footer />
    </div>
  `,
})
export class SecureComponent {}
