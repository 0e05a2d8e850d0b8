import { readFileSync, writeFileSync } from 'node:fs';

/** Changes a file of Capacitor's template. A place that a newer template no longer has is a failure, never skipped. */
export function edit(file: string, ...changes: [place: string | RegExp, text: string][]): void {
  let content = readFileSync(file, 'utf8');
  for (const [place, text] of changes) {
    if (content.split(place).length < 2) throw new Error(`${file} no longer holds ${place}.`);
    content = content.replace(place, text);
  }
  writeFileSync(file, content);
}
