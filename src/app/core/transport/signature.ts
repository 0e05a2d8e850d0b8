/** Bytes for the time, and for the few characters of a body that take more than one. */
const SPARE = 4096;

const encoder = new TextEncoder();

/** Base64 of the HMAC-SHA256 of a body followed by its time. */
export async function sign(body: string, channelTime: string, key: string): Promise<string> {
  const secret = await crypto.subtle.importKey(
    'raw',
    encoder.encode(key),
    { name: 'HMAC', hash: 'SHA-256' },
    false,
    ['sign'],
  );
  const mac = await crypto.subtle.sign('HMAC', secret, bytesOf(body, channelTime));
  return btoa(String.fromCharCode(...new Uint8Array(mac)));
}

/** Joining the two texts first would copy the body, which with its pictures may have 100 MB. */
function bytesOf(body: string, channelTime: string): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(body.length + SPARE);
  const first = encoder.encodeInto(body, bytes);
  const second = encoder.encodeInto(channelTime, bytes.subarray(first.written));
  return first.read + second.read === body.length + channelTime.length
    ? bytes.subarray(0, first.written + second.written)
    : encoder.encode(body + channelTime);
}
