const SILENCE = 60_000;

/** Characters that a poor mobile network still sends in a millisecond: a megabyte in 50 s. */
const SLOW_UPLOAD = 20;

/** Milliseconds that a request waits for a sign of the server, which can give none before it has the whole body. */
export const patienceFor = (body = ''): number => SILENCE + Math.floor(body.length / SLOW_UPLOAD);
