/*
 * Plays the phone's cache with object addresses, which hold until the cache is cleared; sharing is
 * a download.
 */
import { Files } from '../types';

/** Object addresses by file name. */
const cache = new Map<string, string>();

export const files: Files = {
  async writeToCache(name, content) {
    const address = URL.createObjectURL(content);
    cache.set(name, address);
    return address;
  },

  async clearCache() {
    for (const address of cache.values()) URL.revokeObjectURL(address);
    cache.clear();
  },

  async share(address) {
    const link = document.createElement('a');
    link.href = address;
    // The caller has only the address, so the name is looked up by it.
    link.download = [...cache].find((file) => file[1] === address)?.[0] ?? '';
    link.click();
  },
};
