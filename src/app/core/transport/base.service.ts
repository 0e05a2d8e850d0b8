import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Environment } from '../environment';
import { http } from '../platform/abilities';
import { CommonModalService } from '../popups/common-modal.service';
import { PageHold } from '../popups/page-hold';
import { WaitingPopups } from '../popups/waiting-popups';
import { isSecure } from '../session/login-guards';
import { OauthSession, SessionService } from '../session/session.service';
import { Introduction } from '../start/introduction';
import { ApiConstant } from '../tables/api.constant';
import { HttpStatus } from '../tables/codes';
import { RequestModel } from '../tables/models';
import { RouteConstant } from '../tables/route.constant';
import { TranslateService } from '../text/translate.service';
import { patienceFor } from './patience';
import { readReply, wordsOf } from './reply';
import { DroppedCall, RequestFailure, isAccepted, unexpected } from './request-failure';
import { sign } from './signature';
import { backLocationOf } from './step-up-places';

export type Query = Record<string, string | number | undefined>;

export interface RequestOptions {
  /** Query members; unset ones are left out, empty ones are sent. */
  params?: Query;
  /** False: nobody waits for the answer, so the call leaves the loader alone. */
  showLoader?: boolean;
  /** Goes out with this login in place of the current one. */
  login?: OauthSession | null;
  /** False sends the app's own credential even while a user is logged in, and never introduces the app anew for it. */
  useSessionAuth?: boolean;
  /** A body that only asks: where the server has forgotten this run, it goes out again by itself, like a GET. */
  onlyAsks?: boolean;
  /** The screen tells of every failure itself: the transport says nothing and moves nobody. */
  screenTells?: boolean;
  /** POST and PUT: the body's members stand beside `requestHeader` instead of under `requestBody`. */
  flat?: boolean;
  /** Members that the screen can't do without: a reply that lacks one fails like one that can't be read. */
  needs?: readonly string[];
  /** The body holds documents. Writing and signing it stops the page for seconds, so the loader is drawn first. */
  isLarge?: boolean;
  /** More than the screen that asks goes by the reply, so it is also given out when that screen has been left. */
  outlivesScreen?: boolean;
}

type Outcome = object | RequestFailure;

const isUnauthorized = (outcome: Outcome): boolean =>
  outcome instanceof RequestFailure && (outcome.status as HttpStatus) === HttpStatus.UNAUTHORIZED;

/** Of these the user reads that the service is being maintained. */
const BROKEN: readonly number[] = [HttpStatus.NOT_FOUND, HttpStatus.INTERNAL_ERROR];

/** Milliseconds until the loader has faded in. */
const LOADER_APPEARS = 200;

/** These two go out before, or without, a key that the server knows. */
const UNSIGNED: readonly string[] = [ApiConstant.INIT, ApiConstant.ACK_DOWNLOAD];

/** Operations that need no login: where the server has ended the one that they came with, they go out without it. */
const PUBLIC = /^\/(v1\/(public|captcha)|fpx)\//;

/**
 * The app's only road to the server. It shows the loader, stamps and signs the body, adds the headers, and on
 * failure tells the user once, moves him where the failure demands and hands the failure to the caller. Screens
 * handle a failure only where they can act on it. A call ends with its login or its screen; one without a login goes out
 * once the server knows this run.
 */
@Injectable({ providedIn: 'root' })
export class BaseService {
  private readonly introduction = inject(Introduction);
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private readonly modal = inject(CommonModalService);
  private readonly page = inject(PageHold);
  private readonly popups = inject(WaitingPopups);
  private readonly translate = inject(TranslateService);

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

  /** A document as it stands at a full address. */
  async getResource(
    url: string,
    contentType = 'application/pdf',
    { params, showLoader = true }: Pick<RequestOptions, 'params' | 'showLoader'> = {},
  ): Promise<Blob> {
    if (this.isFromClosedScreen()) throw new DroppedCall();
    if (showLoader) this.modal.showLoader(true);
    const isLeft = this.watchScreen();
    const download = () =>
      http.download({
        method: 'GET',
        url: url + query(params),
        headers: { 'Content-Type': contentType, Accept: contentType },
        timeout: patienceFor(),
      });
    const reply = await this.page.during(() => this.whileLoginLasts(download()), showLoader);
    // The loader is the next screen's by then.
    if (isLeft()) throw new DroppedCall();
    if (showLoader) this.modal.showLoader(false);
    if (reply && isAccepted(reply.status)) return reply.bytes;
    this.modal.showErrorPopup(this.translate.text('COMMON.ERROR.NO_RESOURCE'));
    throw new RequestFailure(reply?.status ?? 0);
  }

  private async send<T>(
    method: string,
    operation: string,
    requestBody: unknown,
    options: RequestOptions,
  ): Promise<T> {
    const { showLoader = true, useSessionAuth = true } = options;
    if (this.isFromClosedScreen()) throw new DroppedCall();
    if (showLoader) this.modal.showLoader(true);
    const isTapped = this.page.isActing();
    const isFinalSubmit = method !== 'GET' && this.page.isSubmitting();
    // Everybody waits for the init, so it waits for nobody and belongs to no screen.
    const isInit = operation === `${ApiConstant.INIT}`;
    const isLeft = isInit ? () => false : this.watchScreen();

    let login = options.login ?? (useSessionAuth ? this.session.oauthSession() : null);
    const exchange = () => this.exchange(method, operation, requestBody, login, options);
    const ask = async (isRepeated = false): Promise<Outcome> => {
      const isVisitor = useSessionAuth && !login;
      if (isVisitor) {
        const refusal = await this.whileLoginLasts(this.introduction.ensure());
        if (refusal) return refusal;
        // The end of the init has switched it off.
        if (showLoader && !isLeft()) this.modal.showLoader(true);
      }
      const outcome = await this.whileLoginLasts(exchange());
      if (!isUnauthorized(outcome)) return outcome;
      if (login && PUBLIC.test(operation)) {
        login = null;
        return ask();
      }
      // Whatever she submits goes out again only when she presses again.
      const isRead = method === 'GET' || options.onlyAsks;
      return isVisitor && isRead && !isRepeated ? ask(true) : outcome;
    };
    const outcome = await (isInit ? exchange() : this.page.during(ask, showLoader));
    if (isLeft() && !options.outlivesScreen) throw new DroppedCall();
    if (showLoader && !isLeft()) this.modal.showLoader(false);

    if (outcome instanceof RequestFailure) {
      // What was refused to a limited session is no matter for the full one that has taken its place.
      const isOutdated = isLeft() || (login && login !== this.session.oauthSession());
      const isToldByScreen = options.screenTells || (isFinalSubmit && outcome.isUnanswered);
      if (!isOutdated && !isToldByScreen) this.handleError(outcome, isTapped, login);
      throw outcome;
    }
    return outcome as T;
  }

  /** Stamps, signs, sends, and reads the reply. */
  private async exchange(
    method: string,
    operation: string,
    requestBody: unknown,
    login: OauthSession | null,
    { params, flat, isLarge, needs }: RequestOptions,
  ): Promise<Outcome> {
    if (isLarge) await new Promise((resolve) => setTimeout(resolve, LOADER_APPEARS));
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
      url: Environment.apiUrl + operation + query(params),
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
    const outcome = readReply(reply, wasOnline, needs);
    // A late reply to an earlier run tells nothing about this one.
    if (appAuthToken !== this.session.appAuthToken) return outcome;
    if (!(outcome instanceof RequestFailure)) this.introduction.note('known');
    else if (!login && isUnauthorized(outcome)) this.introduction.note('unknown');
    return outcome;
  }

  /** A secure screen whose login is over is about to be left, and sends nothing more. */
  private isFromClosedScreen(): boolean {
    return isSecure(this.router.url) && !this.session.isAlive();
  }

  /** Tells from now on whether the screen that asks has been left. */
  private watchScreen(): () => boolean {
    const screen = this.router.routerState;
    return () => screen !== this.router.routerState;
  }

  /** Leaves the loader to the move that follows the end of every login. */
  private whileLoginLasts<T>(reply: Promise<T>): Promise<T> {
    return new Promise((resolve, reject) => {
      const watch = this.session.loginEnded.subscribe(() => reject(new DroppedCall()));
      void reply.then(resolve, reject).finally(() => watch.unsubscribe());
    });
  }

  /** Tells the user of a failure, in the server's words where it has any that help him. */
  tell(failure: RequestFailure): void {
    if (failure instanceof DroppedCall) return;
    if (BROKEN.includes(failure.status))
      return this.popups.showGeneralError(this.translate.text('COMMON.ERROR.SERVER_ERR'));
    const words = wordsOf(failure);
    if (words) this.modal.showErrorPopup(words);
    else this.popups.showGeneralError(unexpected());
  }

  /** Tells the user of a failure and moves him where it demands. `login`: the one that the call went out with. */
  private handleError(
    failure: RequestFailure,
    isTapped: boolean,
    login: OauthSession | null,
  ): void {
    const { record } = failure;
    switch (failure.status as HttpStatus) {
      case HttpStatus.UNAUTHORIZED:
        this.tell(failure);
        // Without one the page stays, with all that was entered: a form for visitors, a payment's result, a password.
        if (!login) return;
        this.session.endLogin();
        this.move(RouteConstant.PUBLIC_LOGIN);
        return;

      case HttpStatus.PERMANENT_REDIRECT:
        this.tell(failure);
        if (record.data?.location === 'CHANGE_PASSWORD')
          this.move(RouteConstant.SECURE_MY_PROFILE_CHANGE_PASSWORD);
        return;

      case HttpStatus.SERVICE_UNAVAILABLE:
        this.tell(failure);
        if (isSecure(this.router.url) && (!record.downTime || record.downTime.globalFlag))
          this.move(RouteConstant.SECURE_ACCOUNTS);
        return;

      case HttpStatus.PERMISSION_DENIED:
        if (this.session.isLogin() && login?.scope === 'quick') this.stepUp(isTapped);
        else this.tell(failure);
        return;

      default:
        this.tell(failure);
    }
  }

  /** Asks a limited session for a full login, which returns to the refused page. */
  private stepUp(isTapped: boolean): void {
    const refused = this.router.url;
    // Of several calls that are refused at once, the later ones may find the login screen open already.
    if (!refused.includes(RouteConstant.PUBLIC_LOGIN))
      this.session.authRequiredLocation = {
        backLocation: backLocationOf(refused, isTapped),
        authLocation: refused,
        fingerLocation: isTapped ? refused : undefined,
      };
    void this.router.navigateByUrl(RouteConstant.PUBLIC_LOGIN, { replaceUrl: true });
  }

  private move(address: string): void {
    void this.router.navigateByUrl(address, { skipLocationChange: true });
  }
}

function query(params: Query = {}): string {
  const set = Object.entries(params).filter(([, value]) => value !== undefined);
  if (!set.length) return '';
  return '?' + new URLSearchParams(set.map(([name, value]) => [name, String(value)])).toString();
}
