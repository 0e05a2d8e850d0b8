import { Component, inject, input } from '@angular/core';
import { Environment } from '@core/environment';
import { openExternal } from '@core/external';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { WukufCountdownComponent } from '@shared/nav/wukuf-countdown.component';

/** Under the login: what a visitor can do without one. */
@Component({
  selector: 'kx-login-links',
  imports: [TranslatePipe, WukufCountdownComponent],
  template: `
    @if (offersRegistration()) {
      <p>
        {{ 'PUBLIC.LOGIN.NEW_USER' | translate }}
        <button type="button" class="link" (click)="openRegistration()">
          {{ 'PUBLIC.LOGIN.REGISTER_NOW' | translate }}
        </button>
      </p>
    }
    <p>
      <button type="button" class="link" (click)="forgotDetails()">
        {{ 'PUBLIC.LOGIN.FORGOT_LOGIN_DETAILS' | translate }}
      </button>
      <span class="bar" aria-hidden="true"> | </span>
      <button type="button" class="link" (click)="open(page.eforms)">
        {{ 'PUBLIC.LOGIN.EFORMS_APPLICATION' | translate }}
      </button>
    </p>
    <p>
      <button
        type="button"
        class="link"
        [innerHTML]="'PUBLIC.LOGIN.TAKAFUL_SAVING_PLAN' | translate"
        (click)="open(page.takafulClaims)"
      ></button>
    </p>
    <p>
      <span [innerHTML]="'PUBLIC.LOGIN.ACCOUNT_OPENING_1' | translate"></span>
      <button
        type="button"
        class="link"
        [innerHTML]="'PUBLIC.LOGIN.ACCOUNT_OPENING_2' | translate"
        (click)="open(page.accountOpening)"
      ></button>
    </p>
    <kx-wukuf-countdown />
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-4);
      text-align: center;
    }

    /* Each link takes several lines there: a gap tells them apart. */
    :host-context(.large-text) {
      p {
        margin-top: var(--space-6);
      }

      .bar {
        display: block;
        height: var(--space-6);
        visibility: hidden;
      }
    }
  `,
})
export class LoginLinksComponent {
  private readonly shared = inject(SharedService);

  readonly offersRegistration = input.required<boolean>();

  protected readonly page = {
    accountOpening: RouteConstant.PUBLIC_ACCOUNT_OPENING_INPUT,
    eforms: RouteConstant.PUBLIC_EFORMS_APPLICATION,
    takafulClaims: RouteConstant.PUBLIC_TAKAFUL_SAVING_PLAN_CLAIM,
  };

  protected open(page: string): void {
    this.shared.navigate(page);
  }

  protected openRegistration(): void {
    openExternal(Environment.registerUrl);
  }

  protected forgotDetails(): void {
    this.shared.navigate(RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT);
  }
}
