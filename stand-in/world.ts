/**
 * What all features know. A feature adds its own members to `Depositor` and `Facts` from its file in `operations`,
 * and fills them in its `firstData`.
 */
import { randomBytes } from 'node:crypto';

export type Language = 'en' | 'bm';

export interface Account {
  /** 15 digits. */
  number: string;
  /** The depositor's own, or held in trust for a child. */
  type: 'PA' | 'TA';
  holder: string;
  nickname: string;
  balance: number;
}

export interface Transaction {
  id: string;
  /** Service code, such as "s-sm-o-fn". */
  type: string;
  description: string;
  /** Successful, accepted for processing, failed or unknown. */
  status: 'S' | 'P' | 'F' | 'I';
  at: string;
  reference: string;
  amount: number;
  fromAccount?: string;
  toAccount?: string;
  toName?: string;
  /** What only this kind of transaction has, as the summary at log-out names it. */
  details?: Record<string, unknown>;
  /** The same as the history's details hold it: `{ damHistory: { damName, hajjSeason } }`. */
  history?: Record<string, Record<string, unknown>>;
}

/** Somebody who saves with the fund. */
export interface Person {
  /** None until the first-time registration. */
  userName?: string;
  password?: string;
  /** Key of the security picture. */
  picture?: string;
  /** The password is right, but the login is refused. */
  inactive: boolean;
  fullName: string;
  preferredName: string;
  /** 12 digits. */
  identityNumber: string;
  mobileNumber: string | null;
  email: string;
  accounts: Account[];
  lastLogin: string | null;
  lastFailedLogin: string | null;
}

/** A person with all that the features keep of him. */
export interface Depositor extends Person {
  /** The newest first. */
  transactions: Transaction[];
}

/** One run of the app. */
export interface Device {
  /** The phone's own identifier. */
  key: string;
  /** The run's identifier and the key that signs its requests; both are set by the public init. */
  id?: string;
  hashKey?: string;
}

export interface Session {
  token: string;
  depositor: Depositor;
  /** A quick session came from biometrics and may not do everything. */
  scope: 'full' | 'quick';
  startedAt: number;
  previousLogin: string | null;
  transactions: Transaction[];
}

/** A depositor who proves without a login who he is: by his account, then his mobile number, then a TAC. */
export interface Visitor {
  depositor: Depositor;
  proven: 'account' | 'mobile number' | 'TAC';
}

/** What a test may read and change from outside. */
export interface Facts {
  /** By a short name. */
  depositors: Record<string, Depositor>;
  /** The newest released version of the app. */
  latestVersion: string;
}

/** Everything that the server knows. */
export interface World extends Facts {
  /** By app token. */
  devices: Map<string, Device>;
  /** By access token. */
  sessions: Map<string, Session>;
  /** Logins whose user name is known and whose password is not, by login identifier. */
  openLogins: Map<string, Depositor>;
  /** By the token that goes with them from step to step. */
  visitors: Map<string, Visitor>;
  /** TACs that were sent, by handle: the time that goes with each. */
  tacs: Map<string, string>;
  /** Transactions that wait for their confirmation, by transaction token. */
  openTransactions: Map<string, { timestamp: string; needsTac: boolean; result: unknown }>;
}

/** Seconds that a login lives. */
export const sessionLife = 1800;

const day = 24 * 60 * 60 * 1000;
export const daysAgo = (days: number): string => new Date(Date.now() - days * day).toISOString();

export const newToken = (): string => randomBytes(16).toString('hex');

/** A number as it stands on a slip: "KX4F09A1C2". */
export const newReference = (): string => 'KX' + randomBytes(4).toString('hex').toUpperCase();

export type Patch<T> = T extends unknown[] ? T : { [Key in keyof T]?: Patch<T[Key]> };

/** Writes the members of a patch into a record: records are joined, everything else is replaced. */
export function applyPatch(target: object, patch: object): void {
  for (const [name, value] of Object.entries(patch)) {
    if (name === '__proto__') continue;
    const old = Object.hasOwn(target, name) ? (target as Record<string, unknown>)[name] : undefined;
    if (isRecord(old) && isRecord(value)) applyPatch(old, value);
    else (target as Record<string, unknown>)[name] = value;
  }
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
