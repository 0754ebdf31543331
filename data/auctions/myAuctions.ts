import { rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { fetchAllNumberedPages } from '@/data/fetchAllPages';
import { type Auction, getAuctionsPage } from './auctionsApi';

/**
 * Returns all auctions in which the user or their dealership is the seller ("list") or the winner ("won"). Throws
 * instead of returning an incomplete list.
 */
export const fetchAllMyAuctions = (kind: 'list' | 'won'): Promise<Auction[]> =>
  fetchAllNumberedPages(
    (page, limit) =>
      getAuctionsPage(`/auctions/my/${kind}`, page, limit).catch(
        rethrowInvalidResponseAs('Could not load auctions. Please retry.'),
      ),
    {
      tooMany: 'Auction history is too large to load on this device. Please use the website.',
      changed: 'Auctions changed while loading. Refresh to see the latest status.',
      invalid: 'Invalid auction data.',
      incomplete: 'Incomplete auction history. Please refresh.',
      tooLong: 'Could not load the complete auction history. Please use the website.',
    },
  );
