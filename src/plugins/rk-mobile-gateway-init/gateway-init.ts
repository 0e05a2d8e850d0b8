import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { openExternal } from '@core/external';
import { checkCertificate, device, http } from '@core/platform/abilities';
import { encryptAuthKey } from '@core/platform/encrypt-auth-key';
import { patienceFor } from '@core/transport/patience';
import { DroppedCall, RequestFailure, isAccepted } from '@core/transport/request-failure';

export interface GatewayBody {
  deviceId: string;
  channelTimestamp: string;
  authKey: string;
  platform: string;
  appId: string;
}

export interface GatewayOptions {
  gateway: { url: string; publicKey: string; body: GatewayBody };
  pinning: { server: string; fingerprint: readonly string[] };
  /** The app's page in the iOS store. */
  iosUpdateUrl: string;
  /** Nobody waits for it yet, so it says itself what to do about a refused certificate. */
  isLaunch: boolean;
}

export interface PushRecord {
  deviceId: string;
  pushNotificationToken: string;
  deviceName: string;
  deviceModel: string;
  deviceOs: string;
  devicePlatform: string;
}

interface GatewayReply {
  appAuthToken?: string;
  /** The newest released version, as dotted text. */
  versionNumber?: string | number;
}

const UPDATE_FIRST = 'Please make sure you are using latest version, kindly update before proceed.';
const MAJOR_UPDATE = 'Major update is available, kindly update before proceed';

/**
 * Introduces the app to the fund's mobile gateway, before any call to the API: the server's certificate is checked, the
 * gateway hands out the app token, and a new major version forces an update.
 */
@Injectable({ providedIn: 'root' })
export class GatewayInit {
  private readonly router = inject(Router);
  private url = '';
  private appAuthToken?: string;
  private hasOpenedStore = false;

  /** Resolves with the app token, if the gateway gave one. */
  async init(options: GatewayOptions): Promise<{ appAuthToken?: string }> {
    const { gateway, pinning } = options;
    const { platform, appId } = gateway.body;
    const openStore = (): void => {
      if (platform === 'ANDROID') openExternal(`market://details?id=${appId}`, '_system');
      if (platform === 'IOS') openExternal(options.iosUpdateUrl);
    };

    if (!(await checkCertificate(pinning.server, pinning.fingerprint))) {
      // A hot spot that wants a login first may show a certificate of its own: one visit for each launch is enough.
      if (!this.hasOpenedStore && !document.hidden) {
        this.hasOpenedStore = true;
        if (options.isLaunch) alert(UPDATE_FIRST);
        openStore();
      }
      throw new RequestFailure(0, UPDATE_FIRST);
    }

    const authKey = await encryptAuthKey(
      gateway.body,
      ['deviceId', 'channelTimestamp', 'appId'],
      gateway.publicKey,
    );
    this.url = gateway.url;
    const { body } = await this.post<GatewayReply>('/v1/init', { ...gateway.body, authKey });
    this.appAuthToken = body.appAuthToken || undefined;

    const { appVersion } = await device.data();
    if (isMajorUpdate(body.versionNumber, appVersion)) {
      if (document.hidden) throw new RequestFailure(0, MAJOR_UPDATE);
      alert(MAJOR_UPDATE);
      // No screen stands there yet; the message and the store are what the user sees.
      this.router.navigateByUrl('public/update', { skipLocationChange: true }).catch(() => false);
      openStore();
      throw new DroppedCall();
    }

    sessionStorage.setItem('authenticityToken', this.appAuthToken ?? '');
    return { appAuthToken: this.appAuthToken };
  }

  /** Registers the phone for push messages. Needs a completed `init`. */
  async registerPush(record: PushRecord): Promise<void> {
    const { ok } = await this.post('/v1/push/register', record, {
      'App-Auth-Code': this.appAuthToken ?? '',
    });
    if (!ok) throw new Error('The gateway refused the push registration.');
  }

  private async post<T>(
    path: string,
    record: object,
    headers: Record<string, string> = {},
  ): Promise<{ ok: boolean; body: T }> {
    const reply = await http.send({
      method: 'POST',
      url: this.url + path,
      headers: { 'Content-Type': 'application/json', ...headers },
      body: JSON.stringify(record),
      timeout: patienceFor(),
    });
    if (!reply) throw new Error('The gateway did not answer.');
    // Any reply in JSON counts, whatever its status.
    return { ok: isAccepted(reply.status), body: JSON.parse(reply.text) as T };
  }
}

/** The number before the first dot decides; a version that is absent or can't be read forces nothing. */
export const isMajorUpdate = (latest: string | number | undefined, installed: string): boolean =>
  Number(String(latest).split('.')[0]) > Number(installed.split('.')[0]);
