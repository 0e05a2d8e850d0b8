import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { IconComponent } from '../icon.component';
import { NavService } from '../nav/nav.service';
import { pageTitle } from '../nav/page-title';
import { submitOnce } from '../submit-once';

export interface MenuEntry {
  /** Dictionary key, or a fixed text. */
  name: string;
  address: string;
  /** A word of help behind an "(info)" mark. */
  info?: string;
  /** Runs before the entry opens; the menu stays when it fails. */
  first?: () => Promise<unknown>;
}

/** The frame of an area: its menu, and below the menu's address the pages that the menu leads to. */
export interface MenuFrame {
  address: string;
  title: string;
  entries: readonly MenuEntry[];
  /** Text of the line that leads back from a page to the menu; without it pages stand alone. */
  back?: string;
  /** The services need a mobile number: without one the user is told so and the entries do nothing. */
  needsMobileNumber?: boolean;
}

@Component({
  selector: 'kx-menu-frame',
  imports: [IconComponent, RouterOutlet, TranslatePipe],
  template: `
    @let menu = frame();
    @if (isMenu()) {
      <div class="page">
        <h1 [innerHTML]="menu.title | translate"></h1>
        <ul class="card entries">
          @for (entry of menu.entries; track entry.address) {
            <li>
              <button type="button" [attr.aria-disabled]="isInert()" (click)="choose(entry)">
                <span [innerHTML]="entry.name | translate"></span>
                <kx-icon name="chevron-right" />
              </button>
              @if (entry.info; as info) {
                <details name="info">
                  <summary>(info)</summary>
                  <p [innerHTML]="info | translate"></p>
                </details>
              }
            </li>
          }
        </ul>
      </div>
    } @else if (menu.back) {
      <button type="button" class="link back" (click)="goBack()">
        <kx-icon name="back" />
        <span [innerHTML]="menu.back | translate"></span>
      </button>
    }
    <router-outlet />
  `,
  styles: `
    .entries {
      padding-inline: 0;
    }

    li > button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
      width: 100%;
      min-height: 3.5rem;
      padding: var(--space-2) var(--space-4);
      border: 0;
      background: none;
      font-weight: 600;
      text-align: start;

      kx-icon {
        color: var(--brand);
      }

      &[aria-disabled='true'] {
        color: var(--ink-soft);
        cursor: not-allowed;
      }
    }

    summary {
      display: flex;
      align-items: center;
      width: fit-content;
      min-height: var(--touch);
      /* Close to its entry, whose last line keeps clear of it. */
      margin-top: calc(-1 * var(--space-3));
      padding: 0 var(--space-4);
      color: var(--brand);
      font-size: var(--text-small);
      cursor: pointer;
    }

    details p {
      padding: 0 var(--space-4) var(--space-3);
      color: var(--ink-soft);
      font-size: var(--text-small);
    }

    .back {
      display: flex;
      align-items: center;
      gap: var(--space-1);
      margin-bottom: var(--space-2);
      text-decoration: none;
    }
  `,
})
export class MenuFrameComponent implements OnInit {
  private readonly nav = inject(NavService);
  private readonly shared = inject(SharedService);

  readonly frame = input.required<MenuFrame>();
  protected readonly isMenu = computed(() => this.nav.address() === this.frame().address);
  protected readonly isInert = signal(false);

  constructor() {
    pageTitle(() => {
      // Back at the menu, the bar would keep the title of the page that was left.
      this.isMenu();
      return this.frame().title;
    });
  }

  ngOnInit(): void {
    if (this.frame().needsMobileNumber) this.isInert.set(!this.shared.validateUserMobileNo());
  }

  protected readonly choose = submitOnce(async ({ first, address }: MenuEntry) => {
    if (this.isInert()) return;
    await first?.();
    this.shared.navigate(address);
  });

  protected goBack(): void {
    this.shared.navigate(this.frame().address);
  }
}
