import type { Depositor, Device, Language, Session, Transaction, World } from './world.ts';

export interface Call<Body = unknown> {
  requestHeader: { deviceId: string; channelTime: string };
  requestBody: Body;
  /** Values of the path's ":name" segments. */
  path: Record<string, string>;
  query: URLSearchParams;
  language: Language;
  world: World;
  device: Device;
  session?: Session;
  depositor?: Depositor;
  /** The plain text of a field that the app encrypts. */
  decrypt: (hex: string | undefined) => string;
  /** The one of two texts that is in the user's language. */
  text: (english: string, malay: string) => string;
  /** What to throw when the call can't be done: `throw refusal(400, 'TAC', 'Wrong TAC.', 'TAC salah.')`. */
  refusal: Refuse;
}

/** A text without a Malay form reads the same in both languages. */
export type Refuse = (
  status: number,
  error: string,
  english: string,
  malay?: string,
  more?: Record<string, unknown>,
) => Refusal;

export interface DepositorCall<Body = unknown> extends Call<Body> {
  session: Session;
  depositor: Depositor;
  /** Keeps a transaction for the history and for the summary at log-out. */
  record: (transaction: Omit<Transaction, 'id' | 'at' | 'reference'>) => Transaction;
}

export interface Operation {
  needs: 'nothing' | 'login' | 'full login';
  handle: (call: DepositorCall<never>) => unknown;
}

/** Operations by verb and path: "GET /v1/tnc/general/:code". */
export type Operations = Record<string, Operation>;

/** Fills a new world with what a feature keeps. */
export type FirstData = (world: World, everybody: Depositor[]) => void;

/** An operation that needs no login. */
export const anyone = <Body = unknown>(handle: (call: Call<Body>) => unknown): Operation => ({
  needs: 'nothing',
  handle,
});

/** An operation for depositors, also for those who came in by biometrics. */
export const loggedIn = <Body = unknown>(
  handle: (call: DepositorCall<Body>) => unknown,
): Operation => ({ needs: 'login', handle });

/** An operation that asks for the password first. */
export const fullyLoggedIn = <Body = unknown>(
  handle: (call: DepositorCall<Body>) => unknown,
): Operation => ({ needs: 'full login', handle });

/** A reply that the app shows as a failure. */
export class Refusal extends Error {
  readonly status: number;
  readonly body: { error: string; error_description: string; [member: string]: unknown };

  constructor(status: number, body: Refusal['body']) {
    super(body.error_description);
    this.status = status;
    this.body = body;
  }
}

export const refusalIn =
  (language: Language): Refuse =>
  (status, error, english, malay = english, more = {}) =>
    new Refusal(status, {
      error,
      error_description: language === 'en' ? english : malay,
      ...more,
    });
