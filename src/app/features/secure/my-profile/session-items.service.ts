import { Injectable } from '@angular/core';
import { onNewLogin } from '@core/session/on-new-login';

/** Copies of records, as JSON texts, by which screens of one login go back to what they began with. */
@Injectable({ providedIn: 'root' })
export class SessionItemsService {
  private readonly sessionItems = new Map<string, string>();

  constructor() {
    onNewLogin(() => this.sessionItems.clear());
  }

  setSessionItem(key: string, value: unknown): void {
    this.sessionItems.set(key, JSON.stringify(value));
  }

  /** Null when there is none. */
  getSessionItem(key: string): unknown {
    return JSON.parse(this.sessionItems.get(key) ?? 'null');
  }
}
