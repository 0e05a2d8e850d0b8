/*
 * Keeps entries in local storage under the prefix "kx."; a missing one reads as null.
 */
import { KeyStore } from '../types';

export const keyStore: KeyStore = {
  async get(key) {
    return localStorage.getItem('kx.' + key);
  },
  async set(key, value) {
    localStorage.setItem('kx.' + key, value);
  },
  async remove(key) {
    localStorage.removeItem('kx.' + key);
  },
};
