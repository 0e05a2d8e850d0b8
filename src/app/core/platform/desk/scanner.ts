/*
 * Stands in for the scanner with a field on the page. `scan` stays pending until Enter resolves it
 * or `release` rejects it through `end`, which belongs to the latest scan.
 */
import { Scanner } from '../types';

let end: () => void = () => {};

/** A text field in the place of the camera: what is typed there counts as scanned. */
export const scanner: Scanner = {
  async prepare() {
    return 'authorized';
  },

  async show() {},

  scan() {
    const label = document.createElement('label');
    const field = document.createElement('input');
    label.append('Scanned text ', field);
    label.style.cssText =
      'position: fixed; z-index: 5000; top: calc(50% + 116px); left: 50%; translate: -50%; background: white';
    document.body.append(label);
    field.focus();
    return new Promise((resolve, reject) => {
      // Enter leaves the field standing; `release` removes it, and its reject then changes
      // nothing.
      field.addEventListener('keydown', ({ key }) => key === 'Enter' && resolve(field.value));
      end = () => {
        label.remove();
        reject(new Error('The scan was ended.'));
      };
    });
  },

  async release() {
    end();
  },
};
