import { HttpStatus } from '../tables/codes';

/** The general error, unless the phone itself knows what is wrong. It may be needed before any dictionary is there. */
export const unexpected = (): string => {
  const [english, malay] = navigator.onLine
    ? [
        "Sorry, we've encountered an unexpected error. Please try again. If this continues, please contact our Call Centre to report this issue.",
        'Maaf, kami menghadapi ralat yang tidak dijangka. Sila cuba lagi. Jika ia berterusan, sila hubungi Pusat Panggilan kami untuk melaporkannya.',
      ]
    : [
        'No internet connection. Please check your Wi-Fi or mobile data, then try again.',
        'Tiada sambungan internet. Sila semak Wi-Fi atau data mudah alih, kemudian cuba lagi.',
      ];
  return document.documentElement.lang === 'ms' ? malay : english;
};

/** What the server says of a failed call. */
export interface FailureBody {
  title?: string;
  /** A code. */
  error?: string;
  error_description?: string;
  /** A text that holds codes in square brackets. */
  internal_description?: string;
  status?: number;
  data?: { location?: string };
  downTime?: { globalFlag?: boolean };
}

/** A failed call, as every caller receives it once the user has been told. */
export class RequestFailure extends Error {
  constructor(
    /** The HTTP status; 0 when no reply arrived or when an accepted reply carried an error. */
    readonly status: number,
    /** The reply's JSON record, or its text. */
    readonly body?: FailureBody | string,
    /** The request left the phone and no usable answer came back: the server may have carried it out. */
    readonly isUnanswered = false,
  ) {
    super(`Request failed with status ${status}`);
    this.name = 'RequestFailure';
  }

  get record(): FailureBody {
    return (typeof this.body === 'object' && this.body) || {};
  }
}

/**
 * The login has ended before the reply came, or the screen that asked has been left. The call fails without a word, so
 * that every guard is free again. To its caller it is a 401: the user has been moved, and nothing is left to do.
 */
export class DroppedCall extends RequestFailure {
  constructor(isUnanswered = false) {
    super(HttpStatus.UNAUTHORIZED, undefined, isUnanswered);
  }
}

export const isAccepted = (status: number): boolean => status >= 200 && status < 300;
