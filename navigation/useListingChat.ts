import { useAction } from '@/core/loading/useAction';
import { alert } from '@/platform/dialog';
import { openListingChat } from './openChat';

/** Opens the conversation with the other party of an offer, a bid or another record. */
export function useListingChat(otherParty: 'Buyer' | 'Seller') {
  const { busy, isBusy, run } = useAction({
    title: 'Could not open chat',
    fallbackMessage: 'Please try again.',
  });
  return {
    busy,
    isOpening: isBusy,
    async open(
      userId: string | null | undefined,
      listingId: string | null | undefined,
      record?: string,
    ): Promise<boolean> {
      if (userId && listingId) return run(() => openListingChat(userId, listingId), record);
      await alert({ title: 'Unable to open chat', message: `${otherParty} information is not available.` });
      return false;
    },
  };
}
