/*
 * Turns login by biometrics on or off through one switch. On opening, the screen asks whether
 * biometrics are available and whether a secret is stored, and the two answers set their signals
 * independently. A tap probes the phone again and then, by whether a secret is stored, either
 * registers a new random secret with the server and keeps it in the keystore, or sends the stored
 * one to be deactivated and clears it. In both directions the server is called first, so a call
 * that fails leaves the keystore and the switch as they were.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { device } from '@core/platform/abilities';
import { confirmByBiometrics, probeBiometrics } from '@core/session/biometric-prompt';
import { encryptValues } from '@core/session/encryption';
import { clearKeystore, findInKeystore, getKeystore, keystoreSet } from '@core/session/keystore';
import { SessionService } from '@core/session/session.service';
import { KeystoreKey } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { SwitchComponent } from '@shared/form/switch.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { PopupsService } from '@shared/popups.service';
import { DeviceKeyModel, SettingsService } from '../settings.service';

/**
 * Builds the body that turning on and turning off share. The secret is passed in as it is kept in
 * the keystore and is encrypted here for each call.
 */
const credential = async (secret: string): Promise<DeviceKeyModel> => ({
  deviceKey: (await device.data()).uuid,
  deviceSecret: encryptValues(secret),
});

/** Login by finger or face: it stands on a secret that only this phone and the server know. */
@Component({
  selector: 'kx-biometrics-settings',
  imports: [SwitchComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ title | translate }}</h1>
      <section class="card entries">
        <kx-switch
          [on]="isFingerprintBinded()"
          [disabled]="!isFingerprintAvailable()"
          (asked)="toggleFingerprint()"
        >
          <b>{{ 'SECURE.SETTINGS.FINGERPRINT_LOGIN' | translate }}</b>
        </kx-switch>
      </section>
    </div>
  `,
})
export class BiometricsSettingsComponent implements OnInit {
  private readonly popups = inject(PopupsService);
  private readonly service = inject(SettingsService);
  private readonly session = inject(SessionService);

  protected readonly title = 'SECURE.SETTINGS.BIOMETRICS_SETTINGS';
  protected readonly isFingerprintAvailable = signal(false);
  /** A secret is stored on this phone. */
  protected readonly isFingerprintBinded = signal(false);

  constructor() {
    pageTitle(this.title);
  }

  ngOnInit(): void {
    void probeBiometrics().then(({ isAvailable }) => this.isFingerprintAvailable.set(isAvailable));
    void findInKeystore(KeystoreKey.DEVICE_SECRET).then((secret) =>
      this.isFingerprintBinded.set(!!secret),
    );
  }

  protected readonly toggleFingerprint = onTap(async () => {
    // The probe is repeated at each tap, since the phone's setup may have changed after the screen
    // opened. isAvailable enables the switch, while isReady lets a tap go on, for turning off as
    // well as on.
    if (!(await probeBiometrics()).isReady)
      this.popups.showError('SECURE.SETTINGS.FINGERPRINT_NO_SETUP');
    else if (this.isFingerprintBinded()) await this.deactivateBiometric();
    else await this.activateBiometric();
  });

  private async activateBiometric(): Promise<void> {
    if ((await confirmByBiometrics()) !== 'confirmed')
      return console.info('Identification failed.');
    const secret = crypto.randomUUID();
    const { username } = this.session;
    await this.service.activateBiometric(await credential(secret));
    // allSettled waits for both writes and doesn't throw when one fails. Only the first result,
    // that of the secret, decides the switch, because the secret is also what the screen looks for
    // when it opens.
    const [stored] = await Promise.allSettled([
      keystoreSet(KeystoreKey.DEVICE_SECRET, secret),
      keystoreSet(KeystoreKey.USER_IDENTIFIER, username),
    ]);
    this.isFingerprintBinded.set(stored.status === 'fulfilled');
  }

  private async deactivateBiometric(): Promise<void> {
    // A failed read is logged and yields undefined, which ends the turning off before the server
    // is called, with the switch still on.
    const secret = await getKeystore(KeystoreKey.DEVICE_SECRET).catch((reason: unknown) =>
      console.info(`Failed to get device secret : ${String(reason)}`),
    );
    if (!secret) return;
    await this.service.deActivateBiometric(await credential(secret));
    clearKeystore(KeystoreKey.DEVICE_SECRET);
    this.isFingerprintBinded.set(false);
  }
}
