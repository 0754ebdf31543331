import type { Auction } from './auctionsApi';

/** How long a seller may accept the highest bid of an auction that ended below its reserve. */
export const PROVISIONAL_WINDOW_MS = 72 * 3_600_000;

/** No number where there is no such offer. */
export const provisionalUntil = ({ provisionalOfferedAt }: Auction): number =>
  Date.parse(provisionalOfferedAt ?? '') + PROVISIONAL_WINDOW_MS;
