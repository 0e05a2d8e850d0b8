/** Seconds before the end for want of input at which the user is warned. */
const WARNING = 30;

/** The token's life has run out, or the period without input. */
export type Deadline = 'expired' | 'idle';

/** When a login ends: with its token, or after a period without input. */
export class LoginClock {
  private readonly expiresAt: number;
  private readonly idlePeriod: number;
  private idleAt: number;
  /** How far the phone's clock has been set back since, in milliseconds. */
  private setBack = 0;
  private readonly startedAt = Date.now() - performance.now();

  /** Both periods in seconds; the usual ones stand in for what the server left out. */
  constructor(tokenLife?: number, idlePeriod?: number) {
    // A second early, so that no call goes out with a dead token.
    this.expiresAt = this.now() + ((tokenLife || 1800) - 1) * 1000;
    this.idlePeriod = (idlePeriod || 300) * 1000;
    this.idleAt = this.now() + this.idlePeriod;
  }

  /** An input that comes too late changes nothing: it may be the first touch of whoever found the phone. */
  noteInput(): void {
    if (!this.passed()) this.idleAt = this.now() + this.idlePeriod;
  }

  passed(): Deadline | undefined {
    const now = this.now();
    if (now >= this.expiresAt) return 'expired';
    return now > this.idleAt ? 'idle' : undefined;
  }

  /** The seconds left for an input, once they are few enough to warn the user. */
  warning(): number | undefined {
    const secondsLeft = Math.ceil((this.idleAt - this.now()) / 1000);
    return secondsLeft <= WARNING ? secondsLeft : undefined;
  }

  /** The page's own clock can't be set, but may stand still while the phone sleeps. */
  private now(): number {
    const lead = this.startedAt + performance.now() - Date.now();
    this.setBack = Math.max(this.setBack, Math.floor(lead));
    return Date.now() + this.setBack;
  }
}
