import { Injectable, inject } from '@angular/core';
import { GatewayInit } from '@plugins/rk-mobile-gateway-init/gateway-init';
import { Environment } from '../environment';
import { device, push } from '../platform/abilities';
import { DeviceData, PushHandlers } from '../platform/types';
import { CommonModalService } from '../popups/common-modal.service';
import { encryptValues } from '../session/encryption';
import { clearKeystore, findInKeystore } from '../session/keystore';
import { SessionService } from '../session/session.service';
import { ApiConstant } from '../tables/api.constant';
import { HttpStatus, KeystoreKey } from '../tables/codes';
import { PageHold } from '../taps/page-hold';
import { TranslateService } from '../text/translate.service';
import { DroppedCall, RequestFailure } from '../transport/request-failure';
import { Wire } from '../transport/wire';
import { InitResponseModel, InitService } from './init.service';

/** Body of the public init; secrets leave the phone only encrypted. */
interface InitRequestBody {
  hashKey: string;
  pushNotificationToken?: string;
  deviceBinded: boolean;
  deviceKey: string;
  deviceSecret?: string;
}

/** Taken when the code is loaded: the launch sends this time, not that of sending. */
const loadedAt = new Date().toISOString();

/** The steps of the app's introduction to the fund's servers. `Introduction` knows when it is due. */
@Injectable({ providedIn: 'root' })
export class Connection {
  private readonly gateway = inject(GatewayInit);
  private readonly init = inject(InitService);
  private readonly modal = inject(CommonModalService);
  private readonly page = inject(PageHold);
  private readonly session = inject(SessionService);
  private readonly translate = inject(TranslateService);
  private readonly wire = inject(Wire);

  private isLaunch = true;
  /** Who has not said yet whether he wants messages is asked once in a run, when the server has answered. */
  private asksForPush = true;

  /** Fails with what the user is to be told, by whoever needed it. */
  async introduce(): Promise<void> {
    const { isLaunch } = this;
    this.isLaunch = false;
    if (isLaunch) void this.tellUntold();
    await this.shakeHands(isLaunch).catch((error: unknown) => {
      // At the launch everything but an update reads as maintenance, unless the phone has no network.
      throw isLaunch && navigator.onLine && !(error instanceof DroppedCall)
        ? new RequestFailure(HttpStatus.INTERNAL_ERROR)
        : error;
    });
    void this.registerForPush(this.asksForPush);
    this.asksForPush = false;
    await this.page.showLoader(() => this.performInit());
  }

  /** For whoever finds the app started anew, because the phone has ended it while he was at his bank. */
  private async tellUntold(): Promise<void> {
    const untold = await findInKeystore(KeystoreKey.UNTOLD);
    if (!untold) return;
    clearKeystore(KeystoreKey.UNTOLD);
    // His finger may have logged him in before he has read it.
    this.modal.showErrorPopup(this.translate.text(untold), true);
  }

  private async shakeHands(isLaunch: boolean): Promise<void> {
    const { uuid, platform, appId } = await device.data();
    const { appAuthToken } = await this.gateway.init({
      gateway: {
        url: Environment.mbgwUrl,
        publicKey: Environment.gatewayPublicKey,
        body: {
          deviceId: uuid,
          channelTimestamp: isLaunch ? loadedAt : new Date().toISOString(),
          authKey: '',
          platform: platform.toUpperCase(),
          appId,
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
      isLaunch,
    });
    this.session.appAuthToken = appAuthToken;
  }

  /** Resolves with the phone's answer: a token, or a no. `asks`: who has not said yet is asked. */
  async registerForPush(asks: boolean): Promise<void> {
    const phone = await device.data();
    await new Promise<void>((answered, failed) => {
      const handlers: PushHandlers = {
        registration: (token) => answered(this.takePushToken(token, phone)),
        error: (message) => {
          if (message.includes('Permission to post notifications'))
            this.init.deviceInfo.pushNotificationPermission = false;
          answered();
        },
        notification: ({ count }) => void push.setBadge(count ?? 0).catch(() => undefined),
      };
      push.start(handlers, asks).catch(failed);
    }).catch((error: unknown) => console.info('No push messages', error));
  }

  private async performInit(): Promise<void> {
    // Both belong to the run: with others the server would take its next calls for those of another phone.
    this.session.deviceId ??= await this.generateFingerprint();
    // From here on every request is signed with this key, whatever the init's outcome.
    const hashKey = (this.session.hashKey ??= crypto.randomUUID());
    const pushNotificationToken = this.init.deviceInfo.pushNotificationToken;
    const [{ uuid }, deviceBinded, deviceSecret] = await Promise.all([
      device.data(),
      findInKeystore(KeystoreKey.DEVICE_BINDED),
      findInKeystore(KeystoreKey.DEVICE_SECRET),
    ]);
    const requestBody: InitRequestBody = {
      hashKey: encryptValues(hashKey),
      pushNotificationToken,
      deviceBinded: deviceBinded === 'true',
      deviceKey: uuid,
      deviceSecret: deviceSecret && encryptValues(deviceSecret),
    };
    const reply = await this.wire.send({
      method: 'POST',
      operation: ApiConstant.INIT,
      requestBody,
    });
    if (reply instanceof RequestFailure) throw reply;
    const { isValidDevice, isDeviceBinded } = reply as InitResponseModel;
    this.init.initResModel.set(reply);
    if (isValidDevice === false) clearKeystore(KeystoreKey.DEVICE_SECRET);
    if (isDeviceBinded === false) clearKeystore(KeystoreKey.DEVICE_BINDED);
  }

  private takePushToken(pushNotificationToken: string, phone: DeviceData): void {
    const { uuid, manufacturer, model, osVersion, platform } = phone;
    this.init.deviceInfo = {
      deviceUuid: uuid,
      pushNotificationToken,
      name: manufacturer,
      model,
      os: osVersion,
      platform,
      pushNotificationPermission: true,
    };
    this.gateway
      .registerPush({
        deviceId: uuid,
        pushNotificationToken,
        deviceName: manufacturer,
        deviceModel: model,
        deviceOs: osVersion,
        devicePlatform: platform,
      })
      .catch((error: unknown) => console.info('Push registration failed', error));
  }

  /** Identifier of this run: a hash of the web view's traits and the last digits of the time. */
  private async generateFingerprint(): Promise<string> {
    const { load } = await import('@fingerprintjs/fingerprintjs');
    const { visitorId } = await (await load({ monitoring: false })).get();
    return visitorId + String(Date.now()).slice(6);
  }
}
