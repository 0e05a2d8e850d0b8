import { Injectable, inject } from '@angular/core';
import { Environment } from '../environment';
import { http } from '../platform/abilities';
import { OauthSession, SessionService } from '../session/session.service';
import { ApiConstant } from '../tables/api.constant';
import { RequestModel } from '../tables/models';
import { TranslateService } from '../text/translate.service';
import { patienceFor } from './patience';
import { readReply } from './reply';
import { RequestFailure } from './request-failure';
import { sign } from './signature';

export type Query = Record<string, string | number | undefined>;

export interface Message {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  operation: string;
  /** POST and PUT. */
  requestBody?: unknown;
  /** The body's members stand beside `requestHeader` instead of under `requestBody`. */
  flat?: boolean;
  /** Query members; unset ones are left out, empty ones are sent. */
  params?: Query;
  /** Members that the screen can't do without: a reply that lacks one fails like one that can't be read. */
  needs?: readonly string[];
}

/** These two go out before, or without, a key that the server knows. */
const UNSIGNED: readonly string[] = [ApiConstant.INIT, ApiConstant.ACK_DOWNLOAD];

/** Stamps, signs and sends one message, and reads its reply. What follows from that is the matter of whoever sends it. */
@Injectable({ providedIn: 'root' })
export class Wire {
  private readonly session = inject(SessionService);
  private readonly translate = inject(TranslateService);

  /** Without a login the message carries the app's own credential. */
  async send(message: Message, login?: OauthSession | null): Promise<object | RequestFailure> {
    const { method, operation, requestBody, flat, params, needs } = message;
    const { appAuthToken, deviceId, hashKey } = this.session;
    const channelTime = new Date().toISOString();

    // Serialised once: the server checks the signature against exactly the text that it receives.
    const body =
      method === 'POST' || method === 'PUT'
        ? JSON.stringify(
            flat
              ? { ...(requestBody as object), requestHeader: { deviceId, channelTime } }
              : ({ requestHeader: { deviceId, channelTime }, requestBody } satisfies RequestModel),
          )
        : undefined;

    const wasOnline = navigator.onLine;
    const reply = await http.send({
      method,
      url: Environment.apiUrl + operation + queryOf(params),
      headers: {
        'Content-Type': 'application/json',
        Authorization: login
          ? `${login.token_type} ${login.access_token}`
          : Environment.authorization,
        'Channel-Auth-Code':
          body && hashKey && !UNSIGNED.includes(operation)
            ? await sign(body, channelTime, hashKey)
            : '',
        'App-Auth-Code': appAuthToken ?? '',
        'accept-language': this.translate.language === 'en' ? 'en-US' : 'ms-MY',
      },
      body,
      timeout: patienceFor(body),
    });
    // One that was offline only for a moment may have sent it.
    return readReply(reply, wasOnline || navigator.onLine, needs);
  }
}

export function queryOf(params: Query = {}): string {
  const set = Object.entries(params).filter(([, value]) => value !== undefined);
  if (!set.length) return '';
  return '?' + new URLSearchParams(set.map(([name, value]) => [name, String(value)])).toString();
}
