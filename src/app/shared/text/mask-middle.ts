// Apart from the other formats: the first screen loads a file whole, and needs only this.

/** Hides the middle of a remembered name: its first two and last two characters stay. */
export const maskMiddle = (text: string): string =>
  text.length > 4 ? text.slice(0, 2) + '*'.repeat(text.length - 4) + text.slice(-2) : text;
