/*
 * Bundles what a buyer can do with a bid into one object for the bid cards. Each asynchronous
 * action runs under the id of its row, so the busy checks can be asked per card. Failures are
 * reported with the texts given to each action, and cancelling also receives the caller's
 * `reload`.
 */
import { useNavigation } from '@react-navigation/native';
import { telUrl } from '@/core/contactUrls';
import { useAction } from '@/core/loading/useAction';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { auctionTarget, getAuction } from '@/data/auctions/auctionsApi';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import type { DealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { useListingChat } from '@/navigation/useListingChat';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { type BuyerBidRow, getDisplayAmount } from './bidRows';
import { cancelBidIfConfirmed } from './cancelBidIfConfirmed';

async function callSeller(auctionId: string): Promise<void> {
  const { listing } = await getAuction(auctionId);
  // A missing listing or seller becomes an empty object and ends in the "No phone number" message.
  const { dealerProfile, ...seller } = listing?.seller ?? {};
  // `||` also skips an empty dealer number in favour of the seller's own.
  const phone = dealerProfile?.phone || seller.phone;
  if (phone) {
    return openUrlOrAlert(telUrl(phone), {
      title: 'Call the seller',
      message: `Their number is ${phone}.`,
    });
  }
  // Reached only without a number: the flag then tells a withheld number from one that was never
  // added.
  const isLocked = dealerProfile?.phoneAvailable || seller.phoneAvailable;
  await alert(
    isLocked
      ? {
          title: 'Contact locked',
          message: 'The seller’s phone number unlocks once your £125 buyer fee is paid.',
        }
      : {
          title: 'No phone number',
          message: 'This seller has not added a phone number. Try messaging them instead.',
        },
  );
}

export function useBidActions(permissions: DealershipPermissions, reload: () => Promise<void>) {
  const navigation = useNavigation();
  const navigateAsync = useAsyncNavigation();
  const opening = useAction({ title: 'Error', fallbackMessage: 'Could not load auction details.' });
  const calling = useAction({
    title: 'Unable to get contact',
    fallbackMessage: 'Please try again in a moment.',
  });
  const chat = useListingChat('Seller');
  const cancelling = useAction({
    title: 'Failed',
    fallbackMessage: 'Could not cancel bid. Please try again.',
    reload,
  });

  return {
    permissions,
    isOpening: opening.isBusy,
    handleViewAuction: ({ id, auctionId }: BuyerBidRow) =>
      void opening.run(() => navigateAsync(async () => auctionTarget(await getAuction(auctionId ?? ''))), id),

    isCalling: calling.isBusy,
    // A listing without an auction has no seller details to fetch, so the tap does nothing.
    handleCallSeller: ({ id, auctionId }: BuyerBidRow) => {
      if (auctionId) void calling.run(() => callSeller(auctionId), id);
    },

    isChatting: chat.isOpening,
    handleChatWithSeller: ({ id, listing, listingId }: BuyerBidRow) =>
      void chat.open(listing.sellerId, listingId, id),

    isCancelling: cancelling.isBusy,
    handleCancelBid: ({ id }: BuyerBidRow) => void cancelling.run(() => cancelBidIfConfirmed(id), id),

    // Charges nothing itself, but passes the details to the next screen. The price is the sale
    // price if known: a bid of 8500 won at 9000 passes 9000.
    handlePayFee(row: BuyerBidRow) {
      haptics.success();
      navigation.navigate('AuctionComplete', {
        listingId: row.listingId,
        auctionId: row.auctionId ?? '',
        hammerPrice: getDisplayAmount(row),
        buyerFee: BUYER_FEE,
        listingTitle: row.listing.title || 'Vehicle',
        listingImage: row.listing.images?.[0],
        paymentDeadline: row.paymentDeadline ?? undefined,
      });
    },
  };
}

/**
 * Derived from the hook, so a handler added there reaches the cards' props without a second
 * declaration.
 */
export type BidActions = ReturnType<typeof useBidActions>;
