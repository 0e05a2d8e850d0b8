import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Environment } from '../environment';
import { http } from '../platform/abilities';
import { NativeReply } from '../platform/types';
import { CommonModalService } from '../popups/common-modal.service';
import { SessionService } from '../session/session.service';
import { ApiConstant } from '../tables/api.constant';
import { HttpStatus } from '../tables/codes';
import { RouteConstant } from '../tables/route.constant';
import { TranslateService } from '../text/translate.service';
import { patienceFor } from './patience';
import { FailureBody, RequestFailure, isAccepted } from './request-failure';
import { backLocationOf } from './step-up-places';

export type Query = Record<string, string | number | undefined>;

export interface RequestOptions {
  /** Query members; unset ones are left out, empty ones are sent. */
  params?: Query;
  /** False: the call runs without the loader. */
  showLoader?: boolean;
  /** GET only: false sends the app's own credential even while a user is logged in. */
  useSessionAuth?: boolean;
  /** POST and PUT: the body's members stand beside `requestHeader` instead of under `requestBody`. */
  flat?: boolean;
}

const UNEXPECTED =
  "Sorry, we've encountered an unexpected error. Please try again. If this continues, please contact our Call Centre to report this issue.";

/** A server on the way has lost the answer, or has stopped waiting for it. */
const GATEWAY_GAVE_UP = [502, 504];

/** These two go out before, or without, a key that the server knows. */
const UNSIGNED: readonly string[] = [ApiConstant.INIT, ApiConstant.ACK_DOWNLOAD];

/**
 * The app's only road to the server. It shows the loader, stamps and signs the body, adds the headers, and on
 * failure tells the user once, moves him where the failure demands and hands the failure to the caller. Screens
 * handle a failure only where they can act on it.
 */
@Injectable({ providedIn: 'root' })
export class BaseService {
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);

  private isFinalSubmit = false;

  get<T>(operation: string, options: RequestOptions = {}): Promise<T> {
    return this.send('GET', operation, undefined, options);
  }

  post<T>(operation: string, requestBody?: unknown, options: RequestOptions = {}): Promise<T> {
    return this.send('POST', operation, requestBody, options);
  }

  put<T>(operation: string, requestBody?: unknown, options: RequestOptions = {}): Promise<T> {
    return this.send('PUT', operation, requestBody, options);
  }

  delete<T>(operation: string, options: RequestOptions = {}): Promise<T> {
    return this.send('DELETE', operation, undefined, options);
  }

  /** When a call that `start` starts stays unanswered, its sender tells the user, who must not try again. */
  asFinalSubmit<T>(start: () => T): T {
    this.isFinalSubmit = true;
    try {
      return start();
    } finally {
      this.isFinalSubmit = false;
    }
  }

  /** A document as it stands at a full address. */
  async getResource(
    url: string,
    contentType = 'application/pdf',
    { params, showLoader = true }: Pick<RequestOptions, 'params' | 'showLoader'> = {},
  ): Promise<Blob> {
    if (showLoader) this.modal.showLoader(true);
    try {
      const reply = await http.download({
        method: 'GET',
        url: url + query(params),
        headers: { 'Content-Type': contentType, Accept: contentType },
        timeout: patienceFor(),
      });
      if (!reply || !isAccepted(reply.status)) throw new RequestFailure(reply?.status ?? 0);
      return reply.bytes;
    } catch (failure) {
      this.modal.showErrorPopup('Resource not found');
      throw failure;
    } finally {
      if (showLoader) this.modal.showLoader(false);
    }
  }

  private async send<T>(
    method: string,
    operation: string,
    requestBody: unknown,
    { params, showLoader = true, useSessionAuth = true, flat = false }: RequestOptions,
  ): Promise<T> {
    this.modal.showLoader(showLoader);
    const { isFinalSubmit } = this;
    const { oauthSession, appAuthToken, deviceId, hashKey } = this.session;
    const login = useSessionAuth ? oauthSession() : null;
    const channelTime = new Date().toISOString();

    // Serialised once: the server checks the signature against exactly the text that it receives.
    const text =
      method === 'POST' || method === 'PUT'
        ? JSON.stringify(
            flat
              ? { ...(requestBody as object), requestHeader: { deviceId, channelTime } }
              : { requestHeader: { deviceId, channelTime }, requestBody },
          )
        : undefined;

    try {
      const headers = {
        'Content-Type': 'application/json',
        Authorization: login
          ? `${login.token_type} ${login.access_token}`
          : Environment.authorization,
        'Channel-Auth-Code':
          text && hashKey && !UNSIGNED.includes(operation)
            ? await sign(text + channelTime, hashKey)
            : '',
        'App-Auth-Code': appAuthToken ?? '',
        'accept-language': this.translate.language === 'en' ? 'en-US' : 'ms-MY',
      };
      const wasOnline = navigator.onLine;
      const reply = await http.send({
        method,
        url: Environment.apiUrl + operation + query(params),
        headers,
        body: text,
        timeout: patienceFor(text),
      });
      const body = read(reply, wasOnline);
      this.modal.showLoader(false);
      return body as T;
    } catch (failure) {
      this.modal.showLoader(false);
      if (failure instanceof RequestFailure && !(isFinalSubmit && failure.isUnanswered))
        this.handleError(failure);
      throw failure;
    }
  }

  /** Tells the user of a failure and moves him where it demands. */
  private handleError(failure: RequestFailure): void {
    const { record } = failure;
    switch (failure.status as HttpStatus) {
      case HttpStatus.UNAUTHORIZED:
        this.showErrorPopup(failure);
        this.session.oauthSession.set(null);
        this.move(RouteConstant.PUBLIC_LOGIN);
        return;

      case HttpStatus.PERMANENT_REDIRECT:
        this.showErrorPopup(failure);
        if (record.data?.location === 'CHANGE_PASSWORD')
          this.move(RouteConstant.SECURE_MY_PROFILE_CHANGE_PASSWORD);
        return;

      case HttpStatus.NOT_FOUND:
      case HttpStatus.INTERNAL_ERROR:
        this.modal.showErrorPopup(this.translate.text('COMMON.ERROR.SERVER_ERR'));
        return;

      case HttpStatus.SERVICE_UNAVAILABLE:
        this.showErrorPopup(failure);
        if (
          this.router.url.includes(RouteConstant.SECURE) &&
          (!record.downTime || record.downTime.globalFlag)
        )
          this.move(RouteConstant.SECURE_ACCOUNTS);
        return;

      case HttpStatus.PERMISSION_DENIED:
        if (this.session.oauthSession()?.scope === 'quick') this.stepUp();
        else this.showErrorPopup(failure);
        return;

      default:
        this.showErrorPopup(failure);
    }
  }

  /** Asks a limited session for a full login, which returns to the refused page. */
  private stepUp(): void {
    const refused = this.router.url;
    // Of several calls that are refused at once, the later ones may find the login screen open already.
    if (!refused.includes(RouteConstant.PUBLIC_LOGIN))
      this.session.authRequiredLocation = {
        backLocation: backLocationOf(refused),
        authLocation: refused,
      };
    void this.router.navigateByUrl(RouteConstant.PUBLIC_LOGIN, { replaceUrl: true });
  }

  private move(address: string): void {
    void this.router.navigateByUrl(address, { skipLocationChange: true });
  }

  /** The server's own words where it has any that a person can read. */
  private showErrorPopup({ status, body, record }: RequestFailure): void {
    const { error, error_description } = record;
    // An accepted reply that carries an error needs both, or its code would stand there alone.
    const worded = status ? error || error_description : error && error_description;
    // An accepted reply that is no record is broken, not worded.
    const plain = typeof body === 'string' && status >= 300 && !body.includes('<') && body;
    this.modal.showErrorPopup(worded ? record : plain || UNEXPECTED);
  }
}

/** The reply's record. Everything else is a failure: no reply, a refusing status, no JSON, or an `error` inside. */
function read(reply: NativeReply | null, wasOnline: boolean): FailureBody {
  if (!reply) throw new RequestFailure(0, undefined, wasOnline);
  const { text } = reply;
  const body = parse(text);
  if (!isAccepted(reply.status))
    throw new RequestFailure(
      reply.status,
      body === undefined ? text : (body ?? undefined),
      GATEWAY_GAVE_UP.includes(reply.status),
    );
  if (body === undefined || body === null)
    throw new RequestFailure(text && body === undefined ? reply.status : 0, undefined, true);
  if (body.error) throw new RequestFailure(Number(body.status) || 0, body);
  return body;
}

function parse(text: string): FailureBody | null | undefined {
  try {
    return JSON.parse(text) as FailureBody | null;
  } catch {
    return undefined;
  }
}

/** Base64 of the HMAC-SHA256 of a text. */
async function sign(text: string, key: string): Promise<string> {
  const encoder = new TextEncoder();
  const secret = await crypto.subtle.importKey(
    'raw',
    encoder.encode(key),
    { name: 'HMAC', hash: 'SHA-256' },
    false,
    ['sign'],
  );
  const mac = await crypto.subtle.sign('HMAC', secret, encoder.encode(text));
  return btoa(String.fromCharCode(...new Uint8Array(mac)));
}

function query(params: Query = {}): string {
  const set = Object.entries(params).filter(([, value]) => value !== undefined);
  if (!set.length) return '';
  return '?' + new URLSearchParams(set.map(([name, value]) => [name, String(value)])).toString();
}
