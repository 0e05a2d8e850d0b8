import { readdirSync } from 'node:fs';
import type { FirstData, Operations } from './operation.ts';
import type { Person } from './world.ts';

/** What a file in `operations` may export. */
interface Feature {
  default: Operations;
  /** Depositors whom only this feature needs, by a short name. */
  people?: () => Record<string, Person>;
  firstData?: FirstData;
}

const folder = new URL('operations/', import.meta.url);
const files = readdirSync(folder).filter((name) => /(?<!\.test)\.ts$/.test(name));

export const features = await Promise.all(
  files.map(async (file) => ({ file, ...((await import(new URL(file, folder).href)) as Feature) })),
);
