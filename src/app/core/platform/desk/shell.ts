/*
 * Resolves at once, since a browser tab has nothing to start.
 */
import { Shell } from '../types';

export const shell: Shell = { async start() {} };
