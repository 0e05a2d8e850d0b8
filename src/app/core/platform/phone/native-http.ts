import { CapacitorHttp } from '@capacitor/core';
import { NativeHttp } from '../types';

export const nativeHttp: NativeHttp = {
  async get(url, params, headers) {
    const wait = { connectTimeout: 30_000, readTimeout: 30_000 };
    const reply = await CapacitorHttp.get({ url, params, headers, ...wait });
    const data = reply.data as unknown;
    // A JSON reply arrives parsed, whatever was asked for.
    return { status: reply.status, text: typeof data === 'string' ? data : JSON.stringify(data) };
  },
};
