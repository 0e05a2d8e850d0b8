/*
 * Sends a GET with fetch; an error status is returned, a network failure rejects.
 */
import { NativeHttp } from '../types';

export const nativeHttp: NativeHttp = {
  async get(address, query, headers) {
    const reply = await fetch(`${address}?${new URLSearchParams(query)}`, { headers });
    return { status: reply.status, text: await reply.text() };
  },
};
