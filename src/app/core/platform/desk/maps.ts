/*
 * Hands a place to a map program through a "geo:" address in a new tab.
 */
import { Maps } from '../types';

export const maps: Maps = {
  async open({ latitude, longitude, name }) {
    const place = `${latitude},${longitude}`;
    window.open(`geo:${place}?q=${place}(${encodeURIComponent(name)})`, '_blank', 'noopener');
  },
};
