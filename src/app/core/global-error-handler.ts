import { ErrorHandler, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { CommonModalService } from './popups/common-modal.service';
import { SessionService } from './session/session.service';
import { DroppedCall, RequestFailure, unexpected } from './transport/request-failure';

/**
 * Errors that nothing else handled. Of a failed request the user has been told. Anything else broke an action or a
 * screen, mostly on a reply that lacks what was read from it: he gets the general error here, so that no screen
 * has to check its replies. Both join the log of this run, which is written out with its history.
 */
@Injectable()
export class GlobalErrorHandler implements ErrorHandler {
  private readonly modal = inject(CommonModalService);
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);

  private lastFault?: string;
  private standingFault?: string;

  handleError(error: unknown): void {
    if (error instanceof DroppedCall) return;
    const failed = error instanceof RequestFailure;
    for (const line of failed ? this.requestLines(error) : this.clientLines(error))
      this.session.appendLog(line);
    // A refused request is part of life; anything else is a fault of ours and shows as one.
    const write = failed ? console.info : console.error;
    for (const entry of this.session.logArr) write(entry);
    // After the redraw that may have broken: what changes during one sets off no other.
    if (!failed && !isBrowserRemark(error)) queueMicrotask(() => this.tell(error));
  }

  private tell(error: unknown): void {
    const fault = `${this.router.lastSuccessfulNavigation()?.id} ${String(error)}`;
    // A screen that can't be drawn breaks anew with every redraw, and each popup that opens or closes is one.
    if (this.modal.popupIsShown() && fault === this.lastFault) this.standingFault = fault;
    this.lastFault = fault;
    if (fault !== this.standingFault) this.modal.showErrorPopup(unexpected());
  }

  private requestLines({ status, message }: RequestFailure): string[] {
    const lines = navigator.onLine
      ? ['[HTTP Error]', `[HTTP Status] ${status}`, `[HTTP Message] ${message}`]
      : ['[HTTP offline]'];
    return ['[Server or Connection Error]', ...lines];
  }

  private clientLines(error: unknown): string[] {
    const { message, stack } =
      error instanceof Error ? error : { message: String(error), stack: '' };
    return ['[Client Error]', `[Error Message] ${message}`, `[Error Stack] ${stack}`];
  }
}

/** Reported by the browser though nothing was thrown, such as a layout that took one round more. */
const isBrowserRemark = (error: unknown): boolean =>
  error instanceof Error && error.cause instanceof ErrorEvent;
