/*
 * Sends requests with fetch and limits the silence between pieces, not the whole duration. Without
 * a reply both methods give null. If the body breaks off, `send` keeps the status with an empty
 * text, while `download` gives null.
 */
import { Http, HttpRequest } from '../types';

export const http: Http = {
  async send(request) {
    const reply = await exchange(request);
    if (!reply) return null;
    return { status: reply.status, text: await reply.text().catch(() => '') };
  },

  async download(request) {
    const reply = await exchange(request);
    const bytes = await reply?.blob().catch(() => null);
    return reply && bytes ? { status: reply.status, bytes } : null;
  },
};

/** A reply whose body breaks off when the server falls silent. */
async function exchange({ url, timeout, ...request }: HttpRequest): Promise<Response | null> {
  const silence = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stopWaiting = () => clearTimeout(timer);
  const waitAnew = () => {
    stopWaiting();
    // With a timeout of 60000 a download may take five minutes, as long as no gap reaches one
    // minute.
    timer = setTimeout(() => silence.abort(), timeout);
  };

  waitAnew();
  const reply = await fetch(url, { ...request, cache: 'no-store', signal: silence.signal }).catch(
    () => null,
  );
  if (!reply?.body) {
    stopWaiting();
    return reply;
  }

  waitAnew();
  const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, body) {
      waitAnew();
      body.enqueue(piece);
    },
  });
  // An abort also breaks `readable`, so whoever reads the body gets an error and doesn't hang.
  reply.body.pipeTo(writable, { signal: silence.signal }).then(stopWaiting, stopWaiting);
  return new Response(readable, reply);
}
