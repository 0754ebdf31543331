import { numberFrom } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { AUCTION_SUBMITTED } from '@/data/auctions/auctionTexts';
import type { ApiListing } from '@/data/listings/apiListing';
import { alsoAuction } from '@/data/listings/listingsApi';
import { listingTitle } from '@/data/listings/vehicleName';
import { AuctionTermsFields, useAuctionTerms } from '@/features/auctions/offered/AuctionTermsFields';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { Words } from '@/ui/Words';

interface AlsoAuctionSheetProps {
  visible: boolean;
  listing: ApiListing;
  onClose: () => void;
  reload: () => void;
}

/** Puts a vehicle that is on Retail up for auction as well. Each opening needs a `key` of its own. */
export function AlsoAuctionSheet({ visible, listing, onClose, reload }: AlsoAuctionSheetProps) {
  const creating = useAction({ failure: 'Could not create auction. Please try again.', reload });
  const form = useAuctionTerms({ askingPrice: numberFrom(listing.price) ?? 0, isBidTyped: true }, () =>
    creating.setError(null),
  );

  async function create() {
    if (!form.check()) return;
    if (!(await creating.run(() => alsoAuction(listing.id, form.schedule())))) return;
    haptics.success();
    onClose();
    void alert(AUCTION_SUBMITTED);
  }

  return (
    <BottomSheet
      avoidKeyboard
      scroll
      title="Also Put in Auction"
      visible={visible}
      busy={creating.busy}
      onClose={onClose}
      footer={
        <>
          {creating.error ? <Words kind="fault">{creating.error}</Words> : null}
          <Button fullWidth label="Create Auction" loading={creating.busy} onPress={create} />
        </>
      }
    >
      <Words kind="note">{`${listingTitle(listing)} · stays on sale simultaneously`}</Words>
      <AuctionTermsFields form={form} listing={listing} />
    </BottomSheet>
  );
}
