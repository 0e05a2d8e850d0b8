/*
 * Runs `http.send` on a fake clock against a stubbed `fetch`: the wait grows with the body sent,
 * and a reply may outlast it as long as no single gap between its pieces does.
 */
import { http } from '../platform/abilities';
import { patienceFor } from './patience';

describe('A request gives up on silence, not on slowness', () => {
  beforeEach(() => vi.useFakeTimers());

  const send = (body?: string) =>
    http.send({ method: 'PUT', url: '/', headers: {}, body, timeout: patienceFor(body) });

  // 2,000,000 / 20 adds 100,000 ms to the 60,000; ten characters add floor(0.5) = 0.
  it.each([
    ['a small body', 10, 60],
    ['a body of 2 MB', 2_000_000, 160],
  ])('%s of %s characters: after %s s', async (_, length, seconds) => {
    // Settles only through the abort signal, so nothing but the timeout can end the request.
    vi.stubGlobal(
      'fetch',
      (_: string, { signal }: RequestInit) =>
        new Promise((_, reject) => signal?.addEventListener('abort', reject)),
    );
    const ended = vi.fn();
    void send('x'.repeat(length)).then(ended);
    await vi.advanceTimersByTimeAsync(seconds * 1000 - 1);
    expect(ended).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(ended).toHaveBeenCalledWith(null);
  });

  it.each([
    [59, '{"a":1}'],
    [61, ''],
  ])('a reply that comes in pieces, one each %s s, reads "%s"', async (seconds, text) => {
    const pieces = ['{"a"', ':1', '}'];
    const body = new ReadableStream<Uint8Array>({
      async pull(stream) {
        await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
        stream.enqueue(new TextEncoder().encode(pieces.shift()));
        if (!pieces.length) stream.close();
      },
    });
    vi.stubGlobal('fetch', () => Promise.resolve(new Response(body)));
    const reply = send();
    // Three gaps of 59 s take 177 s, so 200 s covers the whole reply.
    await vi.advanceTimersByTimeAsync(200_000);
    expect(await reply).toEqual({ status: 200, text });
  });
});
