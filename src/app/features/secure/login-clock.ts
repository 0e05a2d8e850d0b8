/** Seconds before the end for want of input at which the user is warned. */
const WARNING = 30;

/** Asked once a second: nothing to say, the seconds left for an answer, or why the login is over. */
export type LoginState = 'running' | { secondsLeft: number } | 'expired' | 'idle';

/** When a login ends: with its token, or after a period without input. */
export class LoginClock {
  private readonly expiresAt: number;
  private readonly idlePeriod: number;
  private idleAt = 0;

  /** Both periods in seconds; the usual ones stand in for what the server left out. */
  constructor(tokenLife: number | undefined, idlePeriod: number | undefined) {
    // A second early, so that no call goes out with a dead token.
    this.expiresAt = Date.now() + ((tokenLife || 1800) - 1) * 1000;
    this.idlePeriod = idlePeriod || 300;
    this.noteInput();
  }

  noteInput(): void {
    this.idleAt = Date.now() + this.idlePeriod * 1000;
  }

  state(): LoginState {
    const now = Date.now();
    if (now >= this.expiresAt) return 'expired';
    if (now > this.idleAt) return 'idle';
    const secondsLeft = Math.ceil((this.idleAt - now) / 1000);
    return secondsLeft <= WARNING ? { secondsLeft } : 'running';
  }
}
