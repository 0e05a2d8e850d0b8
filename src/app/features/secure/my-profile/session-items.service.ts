import { Injectable } from '@angular/core';
import { onNewLogin } from '@core/session/on-new-login';

/** A small store of JSON texts by which screens of one login hand records to each other. */
@Injectable({ providedIn: 'root' })
export class SessionItemsService {
  private readonly sessionItems = new Map<string, string>();

  constructor() {
    onNewLogin(() => this.sessionItems.clear());
  }

  setSessionItem(key: string, value: unknown): void {
    this.sessionItems.set(key, JSON.stringify(value));
  }

  /** A stored item, or with a dotted path of up to five steps a member inside it. Null when there is none. */
  getSessionItem(path: string): unknown {
    const [item, ...members] = path.split('.');
    const text = this.sessionItems.get(item);
    if (text === undefined || members.length > 4) return null;
    try {
      return members.reduce<unknown>((level, member) => {
        const record: unknown = typeof level === 'string' ? JSON.parse(level) : level;
        return (record as Record<string, unknown> | null)?.[member] || null;
      }, JSON.parse(text));
    } catch {
      return null; // the path runs into a text that holds no record
    }
  }
}
