/*
 * Shows the auction terms form for a listing and sends the terms to `alsoAuction`. `useAction`
 * supplies the busy state and the error for the footer, while the form hook owns the input and its
 * validation. After success the sheet closes and a notice follows.
 */
import { numberFrom } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { AUCTION_SUBMITTED_NOTICE } from '@/data/auctions/auctionTexts';
import type { ApiListing } from '@/data/listings/apiListing';
import { alsoAuction } from '@/data/listings/listingsApi';
import { listingTitle } from '@/data/listings/vehicleName';
import { AuctionTermsFields, useAuctionTermsForm } from '@/features/auctions/shared/AuctionTermsFields';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';

interface AlsoAuctionSheetProps {
  visible: boolean;
  listing: ApiListing;
  onClose: () => void;
  reload: () => void;
}

/** Puts a retail vehicle up for auction as well. Use a new `key` for each opening, which resets the form. */
export function AlsoAuctionSheet({ visible, listing, onClose, reload }: AlsoAuctionSheetProps) {
  const creating = useAction({ fallbackMessage: 'Could not create auction. Please try again.', reload });
  // A price that cannot be read as a number becomes an asking price of 0. The callback lets the
  // form clear the error of an earlier request.
  const form = useAuctionTermsForm(
    { askingPrice: numberFrom(listing.price) ?? 0, hasCustomStartingBid: true },
    () => creating.setError(null),
  );

  async function create() {
    // Invalid terms stop here, before a request is made.
    if (!form.validate()) return;
    // After a failure the sheet stays open with the input kept, and the footer shows
    // `creating.error`.
    if (!(await creating.run(() => alsoAuction(listing.id, form.toNewAuction())))) return;
    haptics.success();
    onClose();
    // The notice comes after `onClose`, so it does not appear while the sheet is still meant to be
    // open.
    void alert(AUCTION_SUBMITTED_NOTICE);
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
          {creating.error ? <AppText kind="error">{creating.error}</AppText> : null}
          <Button fullWidth label="Create Auction" loading={creating.busy} onPress={create} />
        </>
      }
    >
      <AppText kind="note">{`${listingTitle(listing)} · stays on sale simultaneously`}</AppText>
      <AuctionTermsFields form={form} listing={listing} />
    </BottomSheet>
  );
}
