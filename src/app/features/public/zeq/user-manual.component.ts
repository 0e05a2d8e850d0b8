/*
 * A static page with a heading and an empty card, which sets the page title when it is created.
 */
import { Component } from '@angular/core';
import { pageTitle } from '@shared/nav/page-title';

@Component({
  selector: 'kx-user-manual',
  template: `
    <div class="page">
      <h1>User Manual</h1>
      <section class="card"></section>
    </div>
  `,
})
export class UserManualComponent {
  constructor() {
    pageTitle('User Manual');
  }
}
