/*
 * Offers the actions for one auction, with one set for a live auction and another for a scheduled
 * one. It only starts things: each entry opens a sheet or form, navigates, or calls a function
 * from `actions`. The Retail entry exists only for live auctions and depends on the linked
 * listing.
 */
import { useNavigation } from '@react-navigation/native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { ActionSheet, type SheetAction } from '@/ui/ActionSheet';
import type { AuctionActions } from './useAuctionActions';

export function AuctionMenu({ auction, actions }: { auction: Auction; actions: AuctionActions }) {
  const navigation = useNavigation();
  // Every status other than `ACTIVE` gets the entries and title of a scheduled auction, so the
  // menu should be opened only for these two.
  const isLive = auction.status === 'ACTIVE';
  // An auction without listing data is treated like one without a linked listing.
  const { linkedListingId, linkedListing } = auction.listing ?? {};

  const digest: SheetAction = {
    icon: 'star-outline',
    label: 'Set Digest',
    onPress: () => actions.digest.open(auction),
  };
  // There are three cases. Without a linked listing the seller can create one, with a linked draft
  // they can complete it, and with a linked listing in any other status, such as `ACTIVE`, there
  // is no entry.
  const retail: SheetAction[] = linkedListingId
    ? linkedListing?.status === 'DRAFT'
      ? [
          {
            icon: 'pricetag-outline',
            label: 'Complete linked retail listing',
            onPress: () => navigation.navigate('SellCarFlow', { listingId: linkedListingId }),
          },
        ]
      : []
    : [
        {
          icon: 'pricetag-outline',
          label: 'Also List for Sale',
          // Passes no price or tier, so the sheet starts with an empty price.
          onPress: () => actions.retail.open({ auction }),
        },
      ];

  // `menu.record` is the auction as it was when the menu opened, while `auction` may come from a
  // later reload. Comparing the two shows a change of status.
  return (
    <ActionSheet
      // Close the menu if the auction's status changes, since another action could appear where the user is about to
      // press.
      visible={actions.menu.visible && auction.status === actions.menu.record?.status}
      title={isLive ? 'Auction Options' : 'Manage Auction'}
      message={auctionTitle(auction, isLive ? 'Live Auction' : 'Scheduled Auction')}
      cancelLabel="Dismiss"
      actions={
        isLive
          ? [
              ...retail,
              digest,
              {
                icon: 'hammer-outline',
                label: 'Close Bids',
                destructive: true,
                onPress: () => void actions.closeBids(auction),
              },
            ]
          : [
              { icon: 'pencil-outline', label: 'Edit Auction', onPress: () => actions.openEditForm(auction) },
              digest,
              {
                icon: 'close-circle-outline',
                label: 'Cancel Auction',
                destructive: true,
                onPress: () => void actions.confirmCancelAuction(auction),
              },
            ]
      }
      onClose={actions.menu.close}
    />
  );
}
