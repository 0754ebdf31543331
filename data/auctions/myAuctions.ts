import { type ApiEnvelope, apiClient } from '@/core/requests/apiClient';
import { readCountedCollection } from '@/data/wholeCollection';
import type { Auction } from './auctionsApi';

/** Every auction that the account sells in ("list") or has won ("won"), or a failure: never a part of them. */
export const fetchAllMyAuctions = (kind: 'list' | 'won'): Promise<Auction[]> =>
  readCountedCollection(
    async (page, limit) => {
      const reply: ApiEnvelope<{ data: Auction[]; total: number }> = await apiClient(
        `/auctions/my/${kind}?page=${page}&limit=${limit}`,
      );
      if (!reply?.success || !Array.isArray(reply.data?.data)) {
        throw new Error('Could not load auctions. Please retry.');
      }
      return reply.data;
    },
    {
      tooMany: 'Auction history is too large to load on this device. Please use the website.',
      changed: 'Auctions changed while loading. Refresh to see the latest status.',
      invalid: 'Invalid auction data.',
      incomplete: 'Incomplete auction history. Please refresh.',
      tooLong: 'Could not load the complete auction history. Please use the website.',
    },
  );
