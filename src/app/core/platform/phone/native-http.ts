/*
 * Sends a GET through `request`, whose rejection passes through, and turns parsed JSON back into
 * text.
 */
import { NativeHttp } from '../types';
import { request, textOf } from './http';

export const nativeHttp: NativeHttp = {
  async get(url, params, headers) {
    const reply = await request({ method: 'GET', url, params, headers }, 30_000);
    return { status: reply.status, text: textOf(reply.data) };
  },
};
