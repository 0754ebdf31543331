import { keeps } from '../kit/world';
import { sampleMarket } from './sample/market';

/** Listings and auctions are made together, as each tells how the other stands. */
export const marketIn = keeps(sampleMarket);
