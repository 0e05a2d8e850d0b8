import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { http } from '../platform/abilities';
import { CommonModalService } from '../popups/common-modal.service';
import { isSecure } from '../session/login-guards';
import { OauthSession, SessionService } from '../session/session.service';
import { Introduction } from '../start/introduction';
import { HttpStatus } from '../tables/codes';
import { RouteConstant } from '../tables/route.constant';
import { PageHold, ShowsLoader } from '../taps/page-hold';
import { TranslateService } from '../text/translate.service';
import { patienceFor } from './patience';
import { wordsOf } from './reply';
import { DroppedCall, RequestFailure, isAccepted, unexpected } from './request-failure';
import { backLocationOf } from './step-up-places';
import { Message, Wire, queryOf } from './wire';

export interface RequestOptions extends Pick<Message, 'flat' | 'needs' | 'params'> {
  showLoader?: ShowsLoader;
  /** Goes out with this login in place of the current one. */
  login?: OauthSession | null;
  /** False sends the app's own credential even while a user is logged in, and never introduces the app anew for it. */
  useSessionAuth?: boolean;
  /** A body that only asks: where the server has forgotten this run, it goes out again by itself, like a GET. */
  onlyAsks?: boolean;
  /** Waits for no introduction of the app. A read that the server refuses for want of one goes out again after that. */
  atOnce?: boolean;
  /** The screen tells of every failure itself: the transport says nothing and moves nobody. */
  screenTells?: boolean;
  /** The body holds documents. Writing and signing it stops the page for seconds, so the loader is drawn first. */
  isLarge?: boolean;
  /** More than the screen that asks goes by the reply, so it is also given out when that screen has been left. */
  outlivesScreen?: boolean;
}

type Outcome = object | RequestFailure;

/** A reply has come, and not the one that was asked for. */
const isOtherReply = (outcome: Outcome): boolean =>
  outcome instanceof RequestFailure && !!(outcome.status || outcome.body);

const isUnauthorized = (outcome: Outcome): boolean =>
  outcome instanceof RequestFailure && (outcome.status as HttpStatus) === HttpStatus.UNAUTHORIZED;

/** Of these the user reads that the service is being maintained. */
const BROKEN: readonly number[] = [HttpStatus.NOT_FOUND, HttpStatus.INTERNAL_ERROR];

/** Milliseconds until the loader has faded in. */
const LOADER_APPEARS = 200;

/** Operations that need no login: where the server has ended the one that they came with, they go out without it. */
const PUBLIC = /^\/(v1\/(public|captcha)|fpx)\//;

/**
 * The road on which all screens reach the server. On failure it tells the user once, moves him where the failure demands
 * and hands the failure to the caller: screens handle one only where they can act on it. A call ends with its login or
 * its screen; one without a login goes out once the server knows this run.
 */
@Injectable({ providedIn: 'root' })
export class BaseService {
  private readonly introduction = inject(Introduction);
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private readonly modal = inject(CommonModalService);
  private readonly page = inject(PageHold);
  private readonly translate = inject(TranslateService);
  private readonly wire = inject(Wire);

  get<T>(operation: string, options?: RequestOptions): Promise<T> {
    return this.send({ method: 'GET', operation, ...options });
  }

  post<T>(operation: string, requestBody?: unknown, options?: RequestOptions): Promise<T> {
    return this.send({ method: 'POST', operation, requestBody, ...options });
  }

  put<T>(operation: string, requestBody?: unknown, options?: RequestOptions): Promise<T> {
    return this.send({ method: 'PUT', operation, requestBody, ...options });
  }

  delete<T>(operation: string, options?: RequestOptions): Promise<T> {
    return this.send({ method: 'DELETE', operation, ...options });
  }

  /** A document as it stands at a full address. */
  async getResource(
    url: string,
    contentType = 'application/pdf',
    { params, showLoader }: Pick<RequestOptions, 'params' | 'showLoader'> = {},
  ): Promise<Blob> {
    if (this.isFromClosedScreen()) throw new DroppedCall();
    const screen = this.router.routerState;
    const download = () =>
      http.download({
        method: 'GET',
        url: url + queryOf(params),
        headers: { 'Content-Type': contentType, Accept: contentType },
        timeout: patienceFor(),
      });
    const reply = await this.page.during(() => this.whileLoginLasts(download()), showLoader);
    if (screen !== this.router.routerState) throw new DroppedCall();
    if (reply && isAccepted(reply.status)) return reply.bytes;
    this.modal.showErrorPopup(
      reply || navigator.onLine ? this.translate.text('COMMON.ERROR.NO_RESOURCE') : unexpected(),
    );
    throw new RequestFailure(reply?.status ?? 0);
  }

  private async send<T>(call: Message & RequestOptions): Promise<T> {
    const { method, operation, useSessionAuth = true } = call;
    if (this.isFromClosedScreen()) throw new DroppedCall();
    const isTapped = this.page.isActing();
    const isFinalSubmit = method !== 'GET' && this.page.isActing('submit');
    const screen = this.router.routerState;

    let login = call.login ?? (useSessionAuth ? this.session.oauthSession() : null);
    const ask = async (isRepeated = false): Promise<Outcome> => {
      const isVisitor = useSessionAuth && !login;
      const needsKnownRun = isVisitor && (isRepeated || !call.atOnce);
      const refusal = needsKnownRun && (await this.whileLoginLasts(this.introduction.ensure()));
      if (refusal) return refusal;
      if (call.isLarge)
        await this.whileLoginLasts(new Promise((drawn) => setTimeout(drawn, LOADER_APPEARS)));
      // Whom it doesn't know the server may refuse in any way.
      const isStranger = isVisitor && !this.introduction.isKnown();
      const outcome = await this.whileLoginLasts(this.exchange(call, login), true);
      if (!isUnauthorized(outcome) && !(isStranger && isOtherReply(outcome))) return outcome;
      if (login && PUBLIC.test(operation)) {
        login = null;
        return ask();
      }
      // Whatever she submits goes out again only when she presses again.
      const isRead = method === 'GET' || call.onlyAsks;
      return isVisitor && isRead && !isRepeated ? ask(true) : outcome;
    };
    const outcome = await this.page.during(ask, call.showLoader);
    const isLeft = screen !== this.router.routerState;
    const isRefused = outcome instanceof RequestFailure && !outcome.isUnanswered;
    if (isLeft && !call.outlivesScreen) throw new DroppedCall(!isRefused);

    if (outcome instanceof RequestFailure) {
      // What was refused to a limited session is no matter for the full one that has taken its place.
      const isOutdated = isLeft || (login && login !== this.session.oauthSession());
      const isToldByScreen = call.screenTells || (isFinalSubmit && outcome.isUnanswered);
      if (!isOutdated && !isToldByScreen) this.handleError(outcome, isTapped, login);
      throw outcome;
    }
    return outcome as T;
  }

  /** Every reply also tells whether the server knows this run. One that needed no introduction makes up for none. */
  private async exchange(message: Message, login: OauthSession | null): Promise<Outcome> {
    const { appAuthToken } = this.session;
    const outcome = await this.wire.send(message, login);
    // A late one to an earlier run tells nothing about this one.
    if (appAuthToken !== this.session.appAuthToken) return outcome;
    if (!login && isUnauthorized(outcome)) this.introduction.note('unknown');
    else if (!(outcome instanceof RequestFailure) && (login || this.introduction.isKnown()))
      this.introduction.note('known');
    return outcome;
  }

  /** A secure screen whose login is over is about to be left, and sends nothing more. */
  private isFromClosedScreen(): boolean {
    return isSecure(this.router.url) && !this.session.isAlive();
  }

  private whileLoginLasts<T>(reply: Promise<T>, isSent = false): Promise<T> {
    return new Promise((resolve, reject) => {
      const watch = this.session.loginEnded.subscribe(() => reject(new DroppedCall(isSent)));
      void reply.then(resolve, reject).finally(() => watch.unsubscribe());
    });
  }

  /** Tells the user of a failure, in the server's words where it has any that help him. */
  tell(failure: RequestFailure): void {
    if (failure instanceof DroppedCall) return;
    this.modal.showErrorPopup(
      BROKEN.includes(failure.status)
        ? this.translate.text('COMMON.ERROR.SERVER_ERR')
        : wordsOf(failure) || unexpected(),
    );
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
        // Without one the page stays, with all that was entered: a form for visitors, a payment's result, a password.
        if (login) {
          this.session.endLogin();
          this.move(RouteConstant.PUBLIC_LOGIN);
        }
        this.tell(failure);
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
