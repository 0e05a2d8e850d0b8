import { CapacitorHttp, HttpOptions, HttpResponse } from '@capacitor/core';
import { Http, HttpRequest } from '../types';

/**
 * Never through the web view: on iOS it ignores the pins, and on Android it loses a 308. Rejects with what the system says
 * when no reply arrives.
 */
export async function request(options: HttpOptions, timeout: number): Promise<HttpResponse> {
  const waits = { connectTimeout: timeout, readTimeout: timeout };
  let timer: ReturnType<typeof setTimeout> | undefined;
  return Promise.race([
    CapacitorHttp.request({ ...options, ...waits }),
    // Android limits the waits for the connection and for the reply, but not the sending between them.
    new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('The system has not reported back.')), 3 * timeout);
    }),
  ]).finally(() => clearTimeout(timer));
}

const exchange = (
  { body, timeout, ...options }: HttpRequest,
  more: Partial<HttpOptions>,
): Promise<HttpResponse | null> =>
  request({ ...options, data: body, ...more }, timeout).catch(() => null);

/**
 * What calls itself JSON arrives parsed, whatever was asked for. Where it is empty or broken, a text stands in its
 * place that is no JSON either: Android's is the body, iOS's is the parser's complaint.
 */
export const textOf = (data: unknown): string =>
  typeof data === 'string' ? data : (JSON.stringify(data) ?? '');

/** Only a document arrives as Base64 text: a refusal, and JSON, come as they are. */
export function bytesOf({ status, headers, data }: HttpResponse): Blob {
  const type = Object.entries(headers).find(([name]) => /^content-type$/i.test(name))?.[1];
  const text = textOf(data);
  if (status >= 400 || type?.includes('application/json')) return new Blob([text], { type });
  return new Blob([Uint8Array.from(atob(text), (char) => char.charCodeAt(0))], { type });
}

export const http: Http = {
  async send(request) {
    const reply = await exchange(request, { responseType: 'text', disableRedirects: true });
    return reply && { status: reply.status, text: textOf(reply.data) };
  },

  async download(request) {
    const reply = await exchange(request, { responseType: 'blob' });
    return reply && { status: reply.status, bytes: bytesOf(reply) };
  },
};
