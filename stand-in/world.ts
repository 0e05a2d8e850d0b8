import { randomBytes } from 'node:crypto';
import { makeDepositors } from './depositors.ts';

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
  /** What only this kind of transaction has. */
  details?: Record<string, unknown>;
}

export interface ScheduledTransfer {
  id: string;
  fromAccount: string;
  toAccount: string;
  toName: string;
  amount: number;
  /** Weekly, fortnightly or monthly. */
  frequency: 'w' | 'f' | 'm';
  nextOn: string;
  total: number;
  remaining: number;
  cancelled: boolean;
}

/** A phone that receives the depositor's messages. */
export interface BoundDevice {
  deviceUuid: string;
  name: string;
  model: string;
  createdOn: string;
  modifiedOn: string;
}

export interface Depositor {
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
  /** Numbers of other people's accounts. */
  favourites: string[];
  hajj: {
    /** "00" not registered, "01" registered, "90" done. */
    statusCode: '00' | '01' | '90';
    registrationYear: string | null;
  };
  forceUpdateProfile: boolean;
  unreadMail: number;
  /** Which services the depositor has left open, by service code. */
  access: Record<string, boolean>;
  /** The day ("2026-05-31") on which he last closed some; he may do so once a day. */
  accessChangedOn: string | null;
  /** Numbers of the two accounts that his dashboard shows. */
  topAccounts: [string | null, string | null];
  boundDevices: BoundDevice[];
  /** Secrets of the phones that may log in by biometrics, by the phone's identifier. */
  deviceSecrets: Record<string, string>;
  transactions: Transaction[];
  scheduledTransfers: ScheduledTransfer[];
  lastLogin: string | null;
  lastFailedLogin: string | null;
}

/** One run of the app. */
export interface Device {
  appToken: string;
  /** The phone's own identifier. */
  key: string;
  /** The run's identifier and the key that signs its requests; both are set by the public init. */
  id?: string;
  hashKey?: string;
  pushToken?: string;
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
  /** Services that are closed, by service code. A global downtime closes the whole app. */
  downtime: Record<string, { global: boolean }>;
  /** Address of the picture that comes up over the dashboard. */
  promotion: string | null;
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

const worlds = new Map<string, World>();

/** Each state has a world of its own, so that tests can run side by side. */
export function worldOf(state: string): World {
  let world = worlds.get(state);
  if (!world) {
    world = {
      depositors: makeDepositors(),
      downtime: {},
      promotion: null,
      latestVersion: '1.0.0',
      devices: new Map(),
      sessions: new Map(),
      openLogins: new Map(),
      visitors: new Map(),
      tacs: new Map(),
      openTransactions: new Map(),
    };
    worlds.set(state, world);
  }
  return world;
}

export const newToken = (): string => randomBytes(16).toString('hex');

/** A number as it stands on a slip: "KX4F09A1C2". */
export const newReference = (): string => 'KX' + randomBytes(4).toString('hex').toUpperCase();

/** Adds to a balance, or takes from it, without the traces of binary fractions. */
export function changeBalance(account: Account, amount: number): void {
  account.balance = Math.round((account.balance + amount) * 100) / 100;
}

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
