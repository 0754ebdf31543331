import { useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { numberFrom, readAmount } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { SESSION_ENDED } from '@/core/requests/errorText';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import { type Auction, updateAuction } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { plannedAuctionRules } from '@/features/auctions/offered/auctionTerms';
import { forgetDraft } from '@/features/sell/offered/forgetDraft';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AmountField } from '@/ui/AmountField';
import { Button } from '@/ui/Button';
import { FormLock } from '@/ui/formLock';
import { Words } from '@/ui/Words';
import type { AuctionDesk } from './useAuctionDesk';

/** The terms that can still be changed before the first bid can come. */
export function EditTerms({ auction, desk }: { auction: Auction; desk: AuctionDesk }) {
  const { id, reservePrice, startingBid, minIncrement, buyItNowPrice, listing } = auction;
  const marketValue = numberFrom(listing?.price) ?? 0;
  const openingBid = getAuctionOpeningBid(marketValue);
  const view = useRef<ViewInstance>(null);
  const { run, busy, error, setError } = useAction({
    failure: 'Could not save changes. Please try again.',
    tell(message) {
      // Another tab, another auction's form and the end of the session unmount this form.
      if (view.current && message !== SESSION_ENDED) return setError(message);
      const title = message === SESSION_ENDED ? 'Signed out' : auctionTitle(auction, 'Edit Auction Details');
      void alert({ title, message });
      void desk.reload();
    },
  });
  const form = useForm({
    start: { reservePrice: String(reservePrice), minIncrement: String(minIncrement) },
    rules: plannedAuctionRules(marketValue, numberFrom(buyItNowPrice)),
    order: ['reservePrice', 'minIncrement'],
    onChange: () => setError(null),
  });

  async function save() {
    if (!form.check()) return;
    const terms = {
      reservePrice: readAmount(form.values.reservePrice) ?? 0,
      minIncrement: readAmount(form.values.minIncrement) ?? 0,
    };
    if (!(await run(() => updateAuction(id, terms)))) return;
    // A form that was left unfinished would plan the auction anew, on its own terms.
    void forgetDraft(auction.listingId);
    haptics.success();
    desk.change(id, { ...terms, startingBid: openingBid });
    desk.closeEditForm(auction);
  }

  function discard() {
    desk.closeEditForm(auction);
    // A save without a response may have succeeded.
    void desk.reload();
  }

  return (
    <FormLock value={busy}>
      <View ref={view} style={styles.form}>
        <Words kind="cardTitle">Edit Auction Details</Words>
        <AmountField label="RESERVE PRICE" {...form.text('reservePrice')} />
        <AmountField
          label="OPENING BID — 70% OF MARKET VALUE"
          editable={false}
          value={String(openingBid || startingBid)}
        />
        <AmountField label="MIN. INCREMENT" placeholder="100" {...form.text('minIncrement')} />
        {error ? <Words kind="fault">{error}</Words> : null}
        <View style={styles.buttons}>
          <Button fullWidth label="Save Changes" loading={busy} onPress={save} />
          <Button fullWidth variant="ghost" label="Discard" onPress={discard} />
        </View>
      </View>
    </FormLock>
  );
}

const styles = StyleSheet.create({ form: { gap: 16 }, buttons: { gap: 8 } });
