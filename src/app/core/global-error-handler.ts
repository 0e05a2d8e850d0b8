import { ErrorHandler, Injectable, inject } from '@angular/core';
import { SessionService } from './session/session.service';
import { RequestFailure } from './transport/request-failure';

/**
 * Errors that nothing else handled. The user has seen what concerns him; here they join the log of this run,
 * which is written out with its history.
 */
@Injectable()
export class GlobalErrorHandler implements ErrorHandler {
  private readonly session = inject(SessionService);

  handleError(error: unknown): void {
    const failed = error instanceof RequestFailure;
    for (const line of failed ? this.requestLines(error) : this.clientLines(error))
      this.session.appendLog(line);
    // A refused request is part of life; anything else is a fault of ours and shows as one.
    const write = failed ? console.info : console.error;
    for (const entry of this.session.logArr) write(entry);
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
