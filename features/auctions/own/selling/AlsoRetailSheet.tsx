/*
 * Creates a classified listing linked to a running auction and submits it with the chosen plan.
 * The price and plan start from the draft that opened the sheet and then live in local state.
 * Pressing the button validates the price, creates the linked listing, submits it under its new
 * id, and finally closes the sheet with a notice that depends on the outcome. The auction itself
 * isn't modified by this code.
 */
import { useState } from 'react';
import { parseAmount } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { alsoListRetail } from '@/data/listings/listingsApi';
import { submitListing } from '@/data/listings/submitListing';
import { getAvailablePackages } from '@/features/sell/shared/listingPackages';
import { PackagePicker } from '@/features/sell/shared/PackagePicker';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { FieldLabel } from '@/ui/FieldLabel';
import { StatusNote } from '@/ui/StatusNote';
import { getAlsoRetailNotice, toBadgeTier } from './alsoRetail';
import type { AuctionActions, RetailListingDraft } from './useAuctionActions';

/** Lists a vehicle on Retail without ending its auction. Use a new `key` each time the sheet opens. */
export function AlsoRetailSheet({ draft, actions }: { draft: RetailListingDraft; actions: AuctionActions }) {
  const { auction } = draft;
  const { visible, close } = actions.retail;
  // Asks for the packages of a classified listing, although the vehicle comes from an auction. The
  // body type can be undefined if the auction carries no listing.
  const packages = getAvailablePackages({ listingType: 'CLASSIFIED', bodyType: auction.listing?.bodyType });
  // The draft's tier is converted once, on the first render. Later changes come only from the
  // picker.
  const [tier, setTier] = useState(() => toBadgeTier(draft.tier));
  // The price is kept as typed text. Input that can't be parsed counts as 0 here, so it gets the
  // same error as an amount of zero or less.
  const form = useForm({
    initialValues: { price: draft.price ?? '' },
    rules: { price: (input) => ((parseAmount(input) ?? 0) > 0 ? null : 'Enter a valid asking price.') },
    order: ['price'],
  });
  const creating = useAction({
    title: 'Could not create Retail listing',
    fallbackMessage: 'The Retail listing could not be created. Your auction is unchanged.',
    reload: actions.reload,
  });

  async function createAndPay() {
    if (!form.validate()) return;
    // Both requests and the closing run inside one action. If either request throws, the lines
    // after it are skipped, so the sheet stays open with the price and plan still filled in.
    await creating.run(async () => {
      // Validation has already required an amount above 0, so the fallback only satisfies the
      // type.
      const price = parseAmount(form.values.price) ?? 0;
      // Must finish first, since the submission needs the id of the listing created here. The tier
      // is passed to both calls.
      const { linkedListingId } = await alsoListRetail(auction.listingId, price, tier);
      const submission = await submitListing({ id: linkedListingId, badgeTier: tier });
      // Other states aren't errors: the sheet still closes and the notice explains the result,
      // only without the success haptic.
      if (submission.state === 'live' || submission.state === 'inReview') haptics.success();
      close();
      void alert(getAlsoRetailNotice(submission));
    });
  }

  return (
    <BottomSheet
      avoidKeyboard
      scroll
      title="Also List for Sale"
      visible={visible}
      busy={creating.busy}
      onClose={close}
      footer={<Button fullWidth label="Create & Pay" loading={creating.busy} onPress={createAndPay} />}
    >
      <AppText kind="note">{`${auctionTitle(auction)} · auction continues simultaneously`}</AppText>
      <StatusNote
        tone="good"
        icon="information-circle-outline"
        text="Keep your existing Auction and bids running. This will create a linked Retail draft, then request the selected listing fee. Your Retail listing will require normal admin review."
      />
      <AmountField autoFocus label="ASKING PRICE (£) *" {...form.getFieldProps('price')} />
      <FieldLabel text="LISTING PLAN" />
      <PackagePicker label="Listing plan" packages={packages} chosen={tier} onChoose={setTier} />
    </BottomSheet>
  );
}
