import { Component, DestroyRef, OnInit, computed, inject, input, signal } from '@angular/core';
import { Router, RouterOutlet } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { HintComponent } from '../form/hint.component';
import { IconComponent } from '../icon.component';
import { LinkDirective } from '../nav/link.directive';
import { NavService } from '../nav/nav.service';
import { pageTitle } from '../nav/page-title';
import { onTap } from '../on-tap';
import { AccessibleService, EntryNeeds } from './accessible.service';
import { LeaveQuestion, askBeforeLeaving } from './leaving';

export interface MenuEntry {
  /** Dictionary key, or a fixed text. */
  name: string;
  /** The page that it opens; without one the entry only acts. */
  address?: string;
  /** A word of help behind an "(info)" mark. */
  info?: string;
  /** Runs on the tap. The page opens afterwards, unless this has failed or has moved the user. */
  run?: () => unknown;
}

/** The frame of an area: its menu, and below the menu's address the pages that the menu leads to. */
export interface MenuFrame {
  address: string;
  title: string;
  entries: readonly MenuEntry[];
  /** A link under the menu, to a neighbouring area that the side menu doesn't name. */
  seeAlso?: { name: string; address: string };
  /** Text of the line that leads back from a page to the menu. Of frames within frames the innermost shows its own. */
  back?: string;
  leaving?: readonly LeaveQuestion[];
  /**
   * Without a mobile number the user is told so and the entries do nothing. A "notice" waits for its OK, and the
   * question for downtime with it.
   */
  needsMobileNumber?: EntryNeeds['needsMobileNumber'];
  /** While this service is down a tap on an entry only asks for it again. */
  downtime?: ServiceCode;
}

@Component({
  selector: 'kx-menu-frame',
  imports: [HintComponent, IconComponent, LinkDirective, RouterOutlet, TranslatePipe],
  template: `
    @let menu = frame();
    @if (isMenu()) {
      <div class="page">
        <h1 [innerHTML]="menu.title | translate"></h1>
        <ul class="card entries">
          @for (entry of menu.entries; track entry.name) {
            <li>
              <button type="button" [attr.aria-disabled]="isInert()" (click)="choose(entry)">
                <span [innerHTML]="entry.name | translate"></span>
                <kx-icon name="chevron-right" />
              </button>
              @if (entry.info; as info) {
                <kx-hint sign="(info)" [text]="info" [about]="entry.name" />
              }
            </li>
          }
        </ul>
        @if (menu.seeAlso; as link) {
          <a class="secondary" [kxLink]="link.address">
            {{ link.name | translate }}
          </a>
        }
      </div>
    } @else if (showsBack()) {
      <button type="button" class="link back" (click)="goBack()">
        <kx-icon name="back" />
        <span [innerHTML]="menu.back | translate"></span>
      </button>
    }
    <router-outlet />
  `,
  styles: `
    @use 'pieces/back';

    @use 'pieces/menu';

    kx-hint {
      display: block;
      /* Close to its entry, whose last line keeps clear of it. */
      margin-top: calc(-1 * var(--space-3));
    }
  `,
})
export class MenuFrameComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);
  private readonly shared = inject(SharedService);
  private readonly outer = inject(MenuFrameComponent, { optional: true, skipSelf: true });
  private readonly inner = signal<MenuFrameComponent | null>(null);
  private readonly lacksNumber = signal(false);
  private readonly isDown = signal(false);

  readonly frame = input.required<MenuFrame>();
  protected readonly isMenu = computed(() => this.nav.address() === this.frame().address);
  protected readonly isInert = computed(() => this.lacksNumber() || this.isDown());
  protected readonly showsBack = computed(
    (): boolean => !!this.frame().back && !this.isMenu() && !this.inner()?.showsBack(),
  );

  constructor() {
    pageTitle(() => this.frame().title);
    askBeforeLeaving(() => this.frame().leaving ?? []);
    inject(DestroyRef).onDestroy(() => this.outer?.inner.set(null));
  }

  ngOnInit(): void {
    const { needsMobileNumber } = this.frame();
    this.outer?.inner.set(this);
    this.lacksNumber.set(!!needsMobileNumber && this.shared.isMobileNoEmpty());
    void this.accessible.enter({ needsMobileNumber }).then((hasNumber) => {
      this.lacksNumber.set(!hasNumber);
      return this.checkDowntime(false);
    });
  }

  protected readonly choose = onTap(async ({ run, address }: MenuEntry) => {
    // The check may have failed unseen, while the user was on a page. Now he is told.
    if (this.isDown() && !this.lacksNumber()) await this.checkDowntime();
    if (this.isInert()) return;
    await run?.();
    const isMoved = !this.isMenu() || this.router.currentNavigation();
    if (address && !isMoved) this.shared.navigate(address);
  });

  protected goBack(): void {
    this.nav.leave(() => this.shared.navigate(this.frame().address));
  }

  /** `showLoader`: somebody waits for the answer. */
  private async checkDowntime(showLoader = true): Promise<void> {
    const { downtime } = this.frame();
    if (!downtime) return;
    const check = this.shared.validateDowntime(downtime, { outlivesScreen: true, showLoader });
    this.isDown.set(
      await check.then(
        () => false,
        () => true,
      ),
    );
  }
}
