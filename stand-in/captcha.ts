import { randomInt } from 'node:crypto';
import { draw } from './pictures.ts';

/** Characters that nobody mistakes for each other, in seven rows of five dots. */
const GLYPHS: Record<string, string> = {
  A: '.###. #...# #...# ##### #...# #...# #...#',
  C: '.#### #.... #.... #.... #.... #.... .####',
  E: '##### #.... #.... ####. #.... #.... #####',
  H: '#...# #...# #...# ##### #...# #...# #...#',
  K: '#...# #..#. #.#.. ##... #.#.. #..#. #...#',
  P: '####. #...# #...# ####. #.... #.... #....',
  T: '##### ..#.. ..#.. ..#.. ..#.. ..#.. ..#..',
  3: '####. ....# ....# .###. ....# ....# ####.',
  4: '...#. ..##. .#.#. #..#. ##### ...#. ...#.',
  7: '##### ....# ...#. ..#.. .#... .#... .#...',
};
const LENGTH = 5;

/** A few characters on a wave, and what they say. */
export function newCaptcha(): { answer: string; picture: string } {
  const alphabet = Object.keys(GLYPHS);
  const characters = Array.from({ length: LENGTH }, () => alphabet[randomInt(alphabet.length)]);
  const isInk = (x: number, y: number): boolean => {
    // Each character has seven columns: its own five, and a gap.
    const column = Math.floor((x + 1) * (3.5 * LENGTH + 1) - 2);
    const row = Math.floor((y + 1) * 6.5 - 3 + Math.sin(4 * x));
    const rows = GLYPHS[characters[Math.floor(column / 7)]]?.split(' ');
    return rows?.[row]?.[column % 7] === '#';
  };
  return { answer: characters.join(''), picture: draw(0x2e4053, isInk, 176, 60) };
}
