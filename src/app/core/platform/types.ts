/**
 * What the app needs of the phone. Each ability has two versions that keep to the type given here: one on
 * the phone's plug-ins (phone/) and one that works in a plain browser (desk/). `abilities.ts` picks the set.
 */

/** The native app around the page. */
export interface Shell {
  /** Once per launch: takes over the Back key and removes the documents that the last run left. */
  start(): Promise<void>;
}

export interface DeviceData {
  /** The phone's own unique identifier. */
  uuid: string;
  /** Platform name as the phone reports it: "android", "ios" or "web". */
  platform: string;
  manufacturer: string;
  model: string;
  osVersion: string;
  /** The app's package identifier: one store may know it by another than the other. */
  appId: string;
  /** Version name of the installed app, as in "1.4.0". */
  appVersion: string;
}

export interface Device {
  data(): Promise<DeviceData>;
}

/** Secure key-value storage. */
export interface KeyStore {
  /** The stored text, or null when there is none. */
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

export type BiometricKind = 'face' | 'fingerprint';

export interface Biometrics {
  /**
   * The kind that the user has set up, also while it is locked. Rejects with a message; one that holds "not ready"
   * means that the phone could do it, but has no finger or face.
   */
  check(): Promise<BiometricKind>;
  /**
   * Shows the prompt, without a way around it by the phone's passcode. Rejects when the user cancels or is not
   * recognised, or is "not ready" as in `check`. Today's plug-in reads neither of the two values.
   */
  confirm(client: { clientId: string; clientSecret: string }): Promise<void>;
}

export interface PushHandlers {
  registration(token: string): void;
  error(message: string): void;
  notification(notification: { count?: number }): void;
}

export interface Push {
  /**
   * Registers the phone, if its owner allows messages, and reports to these handlers from now on. `asks`: who has not
   * said yet is asked.
   */
  start(handlers: PushHandlers, asks: boolean): Promise<void>;
  setBadge(count: number): Promise<void>;
  clearBadge(): Promise<void>;
}

export interface Files {
  /** Writes the whole file into the cache directory, in place of an older one; gives its native address. */
  writeToCache(name: string, content: Blob): Promise<string>;
  /** Removes all that was written, in earlier runs too. Never rejects. */
  clearCache(): Promise<void>;
  /** Opens the share sheet with one file. Resolves when it is done, whatever the user did in it. */
  share(address: string): Promise<void>;
}

/** A page shown inside the app. */
export interface BrowserHandle {
  /** Called with every address that the page is about to load. */
  onAddress(handler: (address: string) => void): void;
  /** Called once, when the page is closed by the user or by `close`. */
  onExit(handler: () => void): void;
  close(): void;
}

export interface Browser {
  /**
   * "_blank" opens the address inside the app, if it is a page that can be shown there; "_system" hands it to the
   * phone's browser, dialler, store ...
   */
  open(address: string, target: '_blank' | '_system'): void;
  /** Closes the page that `open` has shown inside the app, if it is still there. */
  close(): void;
  /** Shows a page that its "data:" address holds, and tells where it leads. `close` leaves it alone. */
  follow(address: string): BrowserHandle;
}

export interface Scanner {
  /** Asks for the camera: "denied" was refused for good, "other" only this time. Rejects when there is none. */
  prepare(): Promise<'authorized' | 'denied' | 'other'>;
  /** Shows the camera preview behind the page. */
  show(): Promise<void>;
  /** One scan: the text that was read. Rejects when the scan fails or is ended by `release`. */
  scan(): Promise<string>;
  /** Ends the scan and the preview. */
  release(): Promise<void>;
}

export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** The user keeps the phone's location off, or keeps it from the app: he should not be asked again at once. */
export type LocationRefusal = 'GPS_IS_OFF' | 'NOT_ALLOWED';

export interface Location {
  isOn(): Promise<boolean>;
  current(): Promise<Coordinates | LocationRefusal>;
  /** Reports the heading (degrees clockwise from true north) once a second; gives the function that ends it. */
  watchHeading(reading: (degrees: number) => void, failure: (error: unknown) => void): () => void;
}

export interface Maps {
  /** Starts a map app at a place: the one that the user picks, where several are installed. */
  open(place: Coordinates & { name: string }): Promise<void>;
}

export interface NativeReply {
  status: number;
  text: string;
}

export interface HttpRequest {
  method: string;
  url: string;
  /** Sent as they stand, empty ones too. */
  headers: Record<string, string>;
  /** Sent byte for byte: it is signed. It may have 100 MB. */
  body?: string;
  /** Milliseconds of silence after which the request is given up. */
  timeout: number;
}

/** The road to the fund's servers. Neither call rejects: null says that no reply arrived, or none in time. */
export interface Http {
  /** Any status is a reply. The text is empty where the body broke off. */
  send(request: HttpRequest): Promise<NativeReply | null>;
  /** The same for a document; one that broke off is no reply. */
  download(request: HttpRequest): Promise<{ status: number; bytes: Blob } | null>;
}

export interface NativeHttp {
  /** A GET past the web view's rules for foreign servers. Rejects only when no reply arrived. */
  get(
    address: string,
    query: Record<string, string>,
    headers: Record<string, string>,
  ): Promise<NativeReply>;
}

/**
 * Whether the server has a certificate that the app accepts. Rejects when it can't be reached. `fingerprints` is for a
 * plug-in that compares them: today's phones know the accepted keys from their project.
 */
export type CertificateCheck = (
  server: string,
  fingerprints: readonly string[],
) => Promise<boolean>;
