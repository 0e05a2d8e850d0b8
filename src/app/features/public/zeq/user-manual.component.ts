import { Component } from '@angular/core';
import { pageTitle } from '@shared/nav/page-title';

@Component({
  selector: 'kx-user-manual',
  template: `<section class="card"></section>`,
})
export class UserManualComponent {
  constructor() {
    pageTitle('User Manual');
  }
}
