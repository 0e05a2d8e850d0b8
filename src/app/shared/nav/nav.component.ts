import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { IconComponent } from '../icon.component';
import { LinkDirective } from './link.directive';
import { menuItems } from './menu-items';
import { NavService } from './nav.service';
import { WukufCountdownComponent } from './wukuf-countdown.component';

/** A title with more characters than this, markup included, is set smaller. */
const LONG_TITLE = 55;
/** With more letters than this a title is set closer and takes the room of the logo's word: the bar must not grow. */
const WIDE_TITLE = 24;

/** The bar at the top and the menu at the side of every page. */
@Component({
  selector: 'kx-nav',
  imports: [IconComponent, LinkDirective, NgTemplateOutlet, TranslatePipe, WukufCountdownComponent],
  host: {
    '(document:keydown.escape)': 'leaveMenu($event)',
    '(window:resize)': 'settleMenu(); placeTitle()',
  },
  templateUrl: './nav.component.html',
  styleUrl: './nav.component.scss',
})
export class NavComponent {
  protected readonly address = {
    accessibleServices: RouteConstant.SECURE_ACCESSIBLE_SERVICES,
    dashboard: RouteConstant.SECURE_DASHBOARD,
    login: RouteConstant.PUBLIC_LOGIN,
    logout: RouteConstant.PUBLIC_LOGOUT,
    mailbox: RouteConstant.SECURE_MAILBOX,
    settings: RouteConstant.SECURE_SETTINGS,
    transactionDashboard: RouteConstant.SECURE_TRANSACTION_DASHBOARD,
  };
  protected readonly nav = inject(NavService);
  protected readonly shared = inject(SharedService);
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);
  private readonly menuButton = viewChild<ElementRef<HTMLElement>>('menuButton');
  private readonly title = viewChild<ElementRef<HTMLElement>>('title');

  protected readonly isLongTitle = computed(() => this.nav.navTitle().length > LONG_TITLE);
  protected readonly isWideTitle = computed(
    () => this.nav.navTitle().replace(/<[^>]*>/g, '').length > WIDE_TITLE,
  );
  protected readonly mustUpdateProfile = computed(
    () => this.shared.hajjStatus().forceUpdateProfile,
  );
  protected readonly items = computed(() =>
    menuItems(this.nav.address(), this.shared.isLogin(), this.shared.hajjStatus()),
  );
  protected readonly unreadCount = computed(() => this.nav.countModel()?.unreadCount ?? 0);
  protected readonly currentLang = signal(this.translate.language);

  constructor() {
    afterRenderEffect(() => {
      this.nav.navTitle();
      this.translate.partWords();
      this.placeTitle();
    });
  }

  protected toggleNav(): void {
    this.nav.menuIsOpen.update((open) => !open);
  }

  /** A popup over the menu has the key for itself. */
  protected leaveMenu(key: Event): void {
    if (!this.nav.menuIsOpen() || this.modal.popupIsShown()) return;
    key.preventDefault();
    this.nav.menuIsOpen.set(false);
    this.menuButton()?.nativeElement.focus();
  }

  /** A tablet that is turned has the menu beside the page, and no button to close it and wake the page. */
  protected settleMenu(): void {
    if (!this.menuButton()?.nativeElement.offsetWidth) this.nav.menuIsOpen.set(false);
  }

  /** Three lines would fill the bar: then the page shows its own heading, as with large text. */
  protected placeTitle(): void {
    const title = this.title()?.nativeElement;
    // The open menu has the bar for itself.
    if (this.nav.menuIsOpen()) return;
    const { classList } = document.documentElement;
    classList.remove('title-in-page');
    if (title && title.offsetHeight > 2.5 * parseFloat(getComputedStyle(title).lineHeight))
      classList.add('title-in-page');
  }

  protected toggleLang(): void {
    this.currentLang.update((language) => (language === 'bm' ? 'en' : 'bm'));
    void this.translate.use(this.currentLang());
  }

  protected isActive(href: string): boolean {
    const address = this.nav.address();
    return address === href || address.startsWith(`${href}/`);
  }
}
