import { CapacitorHttp } from '@capacitor/core';
import { NativeHttp } from '../types';
import { textOf } from './http';

export const nativeHttp: NativeHttp = {
  async get(url, params, headers) {
    const wait = { connectTimeout: 30_000, readTimeout: 30_000 };
    const reply = await CapacitorHttp.get({ url, params, headers, ...wait });
    return { status: reply.status, text: textOf(reply.data) };
  },
};
