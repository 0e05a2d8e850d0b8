import { ApplicationRef, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { GatewayInit } from '../../plugins/rk-mobile-gateway-init/gateway-init';
import { CommonModalService } from './common-modal.service';
import { encryptValues } from './encryption';
import { Environment } from './environment';
import { InitService } from './init.service';
import { clearKeystore, findInKeystore } from './keystore';
import { biometrics, device, push } from './platform/abilities';
import { SessionService } from './session.service';
import { SharedService } from './shared.service';
import { KeystoreKey } from './tables/codes';
import { RouteConstant } from './tables/route.constant';
import { TranslateService } from './translate.service';

/** Taken when the code is loaded: the hand-shake sends this time, not that of sending. */
const loadedAt = new Date().toISOString();

/** A frame has been drawn; a page in the background draws none, so the wait has an end. */
const painted = (): Promise<void> =>
  new Promise((resolve) => {
    requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(resolve)));
    setTimeout(resolve, 1000);
  });

/**
 * What runs once per launch. The first screen opens as soon as its texts are there; the hand-shake with the
 * gateway and the public init run beside it, and screens that need their result wait for `InitService`.
 */
@Injectable({ providedIn: 'root' })
export class StartUp {
  private readonly application = inject(ApplicationRef);
  private readonly gateway = inject(GatewayInit);
  private readonly init = inject(InitService);
  private readonly modal = inject(CommonModalService);
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  run(): void {
    const firstScreen = this.openFirstScreen();
    void this.probeBiometrics();
    void this.connect(firstScreen);
  }

  /** Resolves once the screen stands. */
  private async openFirstScreen(): Promise<void> {
    const fpxTxnId = new URLSearchParams(location.search).get('fpxTxnId');
    // The address may be an old one, recorded before a reload: the app always starts from its beginning.
    history.replaceState(null, '', '/' + location.search);
    await this.translate.use(this.translate.language);
    if (fpxTxnId) this.shared.fpxTxnId = fpxTxnId;
    await this.router.navigateByUrl(
      fpxTxnId ? RouteConstant.PUBLIC_TRANSFER_ACK : RouteConstant.PUBLIC_LOGIN,
      { skipLocationChange: true },
    );
    // At once: the framework would wait for the next frame.
    this.application.tick();
    await painted();
  }

  private async probeBiometrics(): Promise<void> {
    try {
      const isFace = (await biometrics.check()) === 'face';
      this.session.fingerprint.set({
        isAvailable: true,
        isReady: true,
        isFace,
        icon: `./assets/icon/biometrics-${isFace ? 'face' : 'fingerprint'}.svg`,
      });
    } catch (error) {
      if (String(error).includes('not ready'))
        this.session.fingerprint.update((state) => ({ ...state, isAvailable: true }));
    }
  }

  private async connect(firstScreen: Promise<void>): Promise<void> {
    try {
      this.session.appAuthToken = await this.handshake();
    } catch (error) {
      console.info('Unexpected error >> ', error);
      // Without a network this comes sooner than the texts.
      await firstScreen;
      this.modal.showErrorPopup(this.translate.text('COMMON.ERROR.SERVER_ERR'));
      return;
    }
    // The sums of the init would hold up the first screen on a slow phone.
    await firstScreen;
    void this.registerForPush();
    await this.initialise();
  }

  private async handshake(): Promise<string | undefined> {
    const { uuid, platform } = await device.data();
    return this.gateway.init({
      gateway: {
        url: Environment.mbgwUrl,
        publicKey: Environment.gatewayPublicKey,
        body: {
          deviceId: uuid,
          channelTimestamp: loadedAt,
          authKey: '',
          platform: platform.toUpperCase(),
          appId: Environment.appId,
        },
      },
      pinning: {
        server: Environment.pinningServer,
        fingerprint: [
          Environment.oldFingerprint,
          Environment.newFingerprint,
          Environment.f5Fingerprint,
        ].map((fingerprint) => fingerprint.replaceAll(':', ' ')),
      },
      iosUpdateUrl: Environment.iosStoreUrl,
    });
  }

  private async registerForPush(): Promise<void> {
    const { uuid, manufacturer, model, osVersion, platform } = await device.data();
    await push.start({
      registration: (token) => {
        this.init.deviceInfo = {
          deviceUuid: uuid,
          pushNotificationToken: token,
          name: manufacturer,
          model,
          os: osVersion,
          platform,
          pushNotificationPermission: true,
        };
        this.gateway
          .registerPush({
            deviceId: uuid,
            pushNotificationToken: token,
            deviceName: manufacturer,
            deviceModel: model,
            deviceOs: osVersion,
            devicePlatform: platform,
          })
          .catch((error: unknown) => console.info('Push registration failed', error));
      },
      error: (message) => {
        if (message.includes('Permission to post notifications'))
          this.init.deviceInfo.pushNotificationPermission = false;
      },
      notification: ({ count }) => void push.setBadge(count ?? 0),
    });
  }

  private async initialise(): Promise<void> {
    this.modal.showLoader(true);
    this.session.deviceId = await this.generateFingerprint();
    // From here on every request is signed with this key, whatever the init's outcome.
    const hashKey = (this.session.hashKey = crypto.randomUUID());
    const pushNotificationToken = this.init.deviceInfo.pushNotificationToken;
    const [{ uuid }, deviceBinded, deviceSecret] = await Promise.all([
      device.data(),
      findInKeystore(KeystoreKey.DEVICE_BINDED),
      findInKeystore(KeystoreKey.DEVICE_SECRET),
    ]);
    const { isValidDevice, isDeviceBinded } = await this.init.performInit({
      hashKey: encryptValues(hashKey),
      pushNotificationToken,
      deviceBinded: deviceBinded === 'true',
      deviceKey: uuid,
      deviceSecret: deviceSecret && encryptValues(deviceSecret),
    });
    if (isValidDevice === false) clearKeystore(KeystoreKey.DEVICE_SECRET);
    if (isDeviceBinded === false) clearKeystore(KeystoreKey.DEVICE_BINDED);
  }

  /** Identifier of this run: a hash of the web view's traits and the last digits of the time. */
  private async generateFingerprint(): Promise<string> {
    const { load } = await import('@fingerprintjs/fingerprintjs');
    const { visitorId } = await (await load({ monitoring: false })).get();
    return visitorId + String(Date.now()).slice(6);
  }
}
