import type { FirstData, Operations } from '../operation.ts';

declare module '../world.ts' {
  interface Depositor {
    /** Numbers of other people's accounts. */
    favourites: string[];
  }
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  for (const depositor of everybody) depositor.favourites = [];
  depositors.aminah.favourites = ['100200300400601', '100200300400701'];
};

export default {} satisfies Operations;
