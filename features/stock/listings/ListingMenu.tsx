/*
 * Renders what `useListingMenu` controls: the action sheet, the auction and sale forms, the boost
 * and the toast. Choosing an action goes back to the hook through `runAction`, which may then make
 * one of the forms visible. The hook owns the state, and this component keeps none.
 */
import { numberFrom } from '@/core/formats';
import { getActionsForListing } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import { FeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { MarkSoldSheet } from '@/features/stock/shared/MarkSoldSheet';
import { ActionSheet } from '@/ui/ActionSheet';
import { Toast } from '@/ui/Toast';
import { AlsoAuctionSheet } from './AlsoAuctionSheet';
import type { useListingMenu } from './useListingMenu';

/**
 * `listing` is taken out and the rest keeps the name `menu`, so `menu.menu` is the action sheet's
 * own state.
 */
export function ListingMenu({ menu: { listing, ...menu } }: { menu: ReturnType<typeof useListingMenu> }) {
  // The sheets need a listing, so they are mounted only once one has been selected. A new
  // `openCount` changes the key and remounts the form, which drops earlier input. The 'auction'
  // and 'sale' prefixes keep the sibling keys different when both counts are equal.
  return (
    <>
      {listing ? (
        <>
          <ActionSheet
            visible={menu.menu.visible}
            title={listingTitle(listing)}
            actions={getActionsForListing(listing).map(({ key, icon, label, isDestructive }) => ({
              icon,
              label,
              destructive: isDestructive,
              onPress: () => menu.runAction(key, listing),
            }))}
            onClose={menu.menu.close}
          />
          <AlsoAuctionSheet
            key={`auction ${menu.auction.openCount}`}
            visible={menu.auction.visible}
            listing={listing}
            onClose={menu.auction.close}
            reload={menu.reload}
          />
          <MarkSoldSheet
            key={`sale ${menu.sale.openCount}`}
            visible={menu.sale.visible}
            listingId={listing.id}
            price={numberFrom(listing.price)}
            vehicle={listingTitle(listing)}
            message="Enter the final sale price for this vehicle."
            action="Confirm Sale"
            invalidPriceMessage="Please enter a valid sold price."
            fallbackMessage="Could not mark as sold."
            onClose={menu.sale.close}
            onSold={menu.finishSale}
            reload={menu.reload}
          />
        </>
      ) : null}
      <FeaturedBoost boost={menu.boost} />
      <Toast {...menu.notice.toast} onHide={menu.notice.hide} />
    </>
  );
}
