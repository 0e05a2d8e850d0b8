/*
 * Lists the phones bound to the user and unbinds one on request. The Opening fetches the list,
 * puts this phone first and publishes it in deviceListing, which the template reads in three
 * states: undefined while it is awaited, empty, or filled. A tap on a switch asks the user first;
 * unbind then calls the server, drops the phone from the list shown, updates this phone's own
 * binding state if it was the one, and opens the list anew.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { push } from '@core/platform/abilities';
import { keystoreSet } from '@core/session/keystore';
import { scrollToTop } from '@core/shared.service';
import { InitService } from '@core/start/init.service';
import { KeystoreKey } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { SwitchComponent } from '@shared/form/switch.component';
import { NavService } from '@shared/nav/nav.service';
import { pageTitle } from '@shared/nav/page-title';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { DateTimePipe } from '@shared/text/pipes';
import { SettingsService, UserDeviceBindingModel } from '../settings.service';

/** The phones that get the user's messages. A phone that is listed is bound, so its switch is always on. */
@Component({
  selector: 'kx-device-listing',
  imports: [DateTimePipe, AskAgainComponent, SwitchComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ title | translate }}</h1>
      @if (deviceListing()?.length) {
        <ul class="card entries">
          @for (phone of deviceListing(); track $index) {
            <li>
              <kx-switch [on]="true" (asked)="toggleUnbind(phone)">
                <b>
                  {{ phone.name }} {{ phone.model }}
                  {{ isCurrent(phone) ? ('PUBLIC.LOGIN.CURRENT' | translate) : '' }}
                </b>
                <span class="soft small">
                  {{ phone.modifiedOn || phone.createdOn | kxDateTime }}
                </span>
              </kx-switch>
            </li>
          }
        </ul>
      } @else if (deviceListing()) {
        <p class="card soft">{{ 'SECURE.SETTINGS.NO_DEVICES' | translate }}</p>
      }
      <kx-ask-again [opening]="opening" />
    </div>
  `,
  styles: `
    b {
      display: block;
    }
  `,
})
export class DeviceListingComponent implements OnInit {
  private readonly init = inject(InitService);
  private readonly nav = inject(NavService);
  private readonly popups = inject(PopupsService);
  private readonly service = inject(SettingsService);

  protected readonly title = 'SECURE.SETTINGS.DEVICE_LISTING';
  /** Nothing while they are on their way. */
  protected readonly deviceListing = signal<UserDeviceBindingModel[] | undefined>(undefined);

  /** This phone changes places with the first. */
  protected readonly opening = new Opening(async (ask) => {
    // The reply is copied, so that the swap below doesn't reorder the array that the service
    // handed over.
    const phones = [...(await ask(this.service.retrieveDeviceListing()))];
    const at = phones.findIndex((phone) => this.isCurrent(phone));
    // An index of -1 means that this phone isn't listed, and 0 that it is already first; both
    // leave the order alone. With this phone at 2, the list A, B, C becomes C, B, A.
    if (at > 0) [phones[0], phones[at]] = [phones[at], phones[0]];
    this.deviceListing.set(phones);
  });

  constructor() {
    pageTitle(this.title);
  }

  ngOnInit(): void {
    this.open();
  }

  /** A phone that takes no messages doesn't know its identifier. */
  protected isCurrent({ deviceUuid }: UserDeviceBindingModel): boolean {
    // Without the first test two missing identifiers would be equal, and a listed phone without
    // one would pass for this phone.
    return !!deviceUuid && deviceUuid === this.init.deviceInfo.deviceUuid;
  }

  protected toggleUnbind(phone: UserDeviceBindingModel): void {
    this.popups.ask(
      'SECURE.SETTINGS.UNBIND_DEVICE_MESSAGE',
      () => void this.unbind(phone),
      scrollToTop,
    );
  }

  private open(): void {
    void this.opening.run();
    // Its refusal tells the user that he has as many phones as he may.
    void this.service.validateMaxDeviceAllowed();
  }

  /**
   * The phone must be the very object from the list shown, since it is taken out by identity; a
   * copy would stay there until the new list comes.
   */
  private async unbind(phone: UserDeviceBindingModel): Promise<void> {
    // If this call rejects, nothing below runs and the phone stays listed.
    await this.service.unbindDevice(phone);
    scrollToTop();
    // The new list may fail to come.
    this.deviceListing.update((phones) => phones?.filter((other) => other !== phone));
    this.nav.tellRemoved(`${phone.name} ${phone.model}`);
    if (this.isCurrent(phone)) {
      // The loss of the binding is noted both in the init reply held in memory and in the
      // keystore, there as text. allSettled keeps a failed write or badge call from ending as an
      // unhandled rejection, and the list is reopened without waiting for either.
      this.init.initResModel.update((reply) => ({ ...reply, isDeviceBinded: false }));
      void Promise.allSettled([keystoreSet(KeystoreKey.DEVICE_BINDED, 'false'), push.clearBadge()]);
    }
    this.open();
  }
}
