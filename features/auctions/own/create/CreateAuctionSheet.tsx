/*
 * Leads a seller through two steps in one bottom sheet: picking an eligible listing, then setting
 * the auction terms for it. Which step shows depends only on whether `listing` is defined, and
 * that is derived from the loaded listings, `chosenId` and `isChoosing`. Submitting validates the
 * form, sends the terms through one of two calls depending on the listing's status, and closes the
 * sheet only after success. A failed attempt leaves the sheet open with its error above the
 * button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds, numberFrom } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { createAuction } from '@/data/auctions/auctionsApi';
import { AUCTION_SUBMITTED_NOTICE } from '@/data/auctions/auctionTexts';
import { alsoAuction } from '@/data/listings/listingsApi';
import { listingTitle } from '@/data/listings/vehicleName';
import { AuctionTermsFields, useAuctionTermsForm } from '@/features/auctions/shared/AuctionTermsFields';
import { getDefaultAuctionTerms } from '@/features/auctions/shared/auctionTerms';
import { clearListingDraft } from '@/features/sell/shared/clearListingDraft';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ListFrame } from '@/ui/ListFrame';
import { ListRow } from '@/ui/ListRow';
import { StatusNote } from '@/ui/StatusNote';
import { findEligible, loadEligibleListings } from './eligibleListings';

interface CreateAuctionSheetProps {
  visible: boolean;
  /** Empty if the seller chooses a listing first. */
  preselectedListingId: string;
  onClose: () => void;
  reload: () => void;
}

/** Use a new `key` each time the sheet opens, to reset its state. */
export function CreateAuctionSheet({
  visible,
  preselectedListingId,
  onClose,
  reload,
}: CreateAuctionSheetProps) {
  // Loading is enabled only while the sheet is visible, and both the list in step 1 and the lookup
  // of a preselected listing use its result.
  const eligible = useLoad(loadEligibleListings, {
    on: 'mount',
    enabled: visible,
    fallbackMessage: 'Could not load available vehicles. Please retry.',
  });
  // The prop is only the initial value here, so a later change of `preselectedListingId` has no
  // effect on a mounted sheet.
  const [chosenId, setChosenId] = useState(preselectedListingId);
  const [isChoosing, setIsChoosing] = useState(false);
  // Stays undefined until the listings have loaded, and also if the id isn't among them. Either
  // way the sheet shows step 1, even with a preselected id.
  const chosen = chosenId ? findEligible(eligible.data ?? [], chosenId) : undefined;
  // Going back hides the listing but keeps `chosenId`, so that `choose` can still tell whether the
  // same vehicle is picked again.
  const listing = isChoosing ? undefined : chosen;
  const creating = useAction({ fallbackMessage: 'Could not create auction. Please try again.', reload });
  // The asking price follows the chosen listing and is 0 while there is none or its price can't be
  // read.
  const form = useAuctionTermsForm(
    { askingPrice: numberFrom(listing?.price) ?? 0, hasCustomStartingBid: false },
    () => creating.setError(null),
  );

  // Compares with `chosen.id` rather than `chosenId`, since the latter may be the id of a linked
  // listing. If `chosenId` is "r1" and resolves to listing "d1", pressing "d1" again keeps the
  // terms already entered.
  function choose(id: string) {
    // Clear the terms, so that the reserve of one vehicle isn't used for another.
    if (id !== chosen?.id) form.set(getDefaultAuctionTerms());
    setChosenId(id);
    setIsChoosing(false);
  }

  function goBack() {
    creating.setError(null);
    setIsChoosing(true);
  }

  async function create() {
    if (!listing || !form.validate()) return;
    // Eligible listings are either drafts or listings that offer `also_auction`. An active one
    // goes through `alsoAuction`, any other through `createAuction`.
    const isOnRetail = listing.status === 'ACTIVE';
    const send = isOnRetail ? alsoAuction : createAuction;
    // A falsy result means the auction wasn't created, so the draft is kept and the sheet stays
    // open for another try.
    if (!(await creating.run(() => send(listing.id, form.toNewAuction())))) return;
    // Clear an unfinished selling form for this listing, since it may contain other auction terms.
    void clearListingDraft(listing.id);
    haptics.success();
    onClose();
    void alert(AUCTION_SUBMITTED_NOTICE);
  }

  // The sheet itself scrolls only in step 2. In step 1 the list fills the fixed height instead.
  // The back button also appears for a preselected listing, so the seller can still switch to
  // another vehicle.
  return (
    <BottomSheet
      avoidKeyboard
      fillHeight
      maxHeightPercent={95}
      scroll={listing !== undefined}
      eyebrow={`Step ${listing ? 2 : 1} of 2`}
      title={listing ? 'Auction Settings' : 'Select a Listing'}
      visible={visible}
      busy={creating.busy}
      onBack={listing && goBack}
      onClose={onClose}
      footer={
        listing ? (
          <>
            {creating.error ? <AppText kind="error">{creating.error}</AppText> : null}
            <Button
              fullWidth
              label="Schedule Auction"
              icon="hammer-outline"
              loading={creating.busy}
              onPress={create}
            />
          </>
        ) : null
      }
    >
      {listing ? (
        <>
          <StatusNote tone="good" icon="checkmark-circle" text={listingTitle(listing)} />
          <AuctionTermsFields form={form} listing={listing} />
        </>
      ) : (
        <View style={styles.list}>
          <ListFrame
            hasOwnHeading
            margin={0}
            load={eligible}
            items={eligible.data ?? []}
            keyExtractor={({ id }) => id}
            renderRow={(one) => (
              <ListRow
                title={listingTitle(one)}
                photo={one.images?.[0] ?? null}
                figure={formatPounds(numberFrom(one.price) || null, 'asGiven')}
                onPress={() => choose(one.id)}
              />
            )}
            header={<AppText>Choose an active classified listing to put up for auction.</AppText>}
            empty={{
              icon: 'car-outline',
              title: 'No eligible listings',
              subtitle:
                'Only active classified listings can be converted to auctions. Publish a listing first, then return here to schedule an auction.',
            }}
          />
        </View>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
