import { useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { numberFrom, parseAmount } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { isNetworkError, SESSION_ENDED_MESSAGE } from '@/core/requests/errorMessages';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import { type Auction, updateAuction } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { getPlannedAuctionRules } from '@/features/auctions/shared/auctionTerms';
import { clearListingDraft } from '@/features/sell/shared/clearListingDraft';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormLockContext } from '@/ui/formLock';
import type { AuctionActions } from './useAuctionActions';

/** Edits the reserve and the minimum increment of a scheduled auction. */
export function EditTerms({ auction, actions }: { auction: Auction; actions: AuctionActions }) {
  const { id, reservePrice, startingBid, minIncrement, buyItNowPrice, listing } = auction;
  const marketValue = numberFrom(listing?.price) ?? 0;
  const openingBid = getAuctionOpeningBid(marketValue);
  const view = useRef<ViewInstance>(null);
  const { run, busy, error, setError } = useAction({
    fallbackMessage: 'Could not save changes. Please try again.',
    onError(message) {
      // Use a dialog if the session has ended, or if the form has unmounted, for example because another tab is open.
      if (view.current && message !== SESSION_ENDED_MESSAGE) return setError(message);
      const title =
        message === SESSION_ENDED_MESSAGE ? 'Signed out' : auctionTitle(auction, 'Edit Auction Details');
      void alert({ title, message });
      void actions.reload();
    },
  });
  const form = useForm({
    initialValues: { reservePrice: String(reservePrice), minIncrement: String(minIncrement) },
    rules: getPlannedAuctionRules(marketValue, numberFrom(buyItNowPrice)),
    order: ['reservePrice', 'minIncrement'],
    onChange: () => setError(null),
  });

  async function save() {
    if (!form.validate()) return;
    const terms = {
      reservePrice: parseAmount(form.values.reservePrice) ?? 0,
      minIncrement: parseAmount(form.values.minIncrement) ?? 0,
    };
    const isSaved = await run(() =>
      updateAuction(id, terms).catch(async (error) => {
        // A request without a response may have succeeded. Wait for the reload: if it closes this form, `onError` shows
        // a dialog.
        if (isNetworkError(error)) await actions.reload();
        throw error;
      }),
    );
    if (!isSaved) return;
    // Clear an unfinished selling form for this listing: submitting it would overwrite these terms.
    void clearListingDraft(auction.listingId);
    haptics.success();
    actions.change(id, { ...terms, startingBid: openingBid });
    actions.closeEditForm(auction);
  }

  function discard() {
    actions.closeEditForm(auction);
    // Reload the auctions, since an earlier save without a response may have succeeded.
    void actions.reload();
  }

  return (
    <FormLockContext value={busy}>
      <View ref={view} style={styles.form}>
        <AppText kind="cardTitle">Edit Auction Details</AppText>
        <AmountField label="RESERVE PRICE" {...form.getFieldProps('reservePrice')} />
        <AmountField
          label="OPENING BID — 70% OF MARKET VALUE"
          editable={false}
          value={String(openingBid || startingBid)}
        />
        <AmountField label="MIN. INCREMENT" placeholder="100" {...form.getFieldProps('minIncrement')} />
        {error ? <AppText kind="error">{error}</AppText> : null}
        <View style={styles.buttons}>
          <Button fullWidth label="Save Changes" loading={busy} onPress={save} />
          <Button fullWidth variant="ghost" label="Discard" onPress={discard} />
        </View>
      </View>
    </FormLockContext>
  );
}

const styles = StyleSheet.create({ form: { gap: 16 }, buttons: { gap: 8 } });
