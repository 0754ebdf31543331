/*
 * Shows the seller a bottom sheet when a retail listing meets an auction that is active or
 * scheduled, and passes the answer back. The sheet is open while the store holds a question. Each
 * answer goes through `resolveAuctionRetailChoice`, which clears the question and settles the
 * promise handed out with it. Keeping both listings takes one press, but cancelling the auction
 * takes a second, confirming press.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { formatPounds, parseAmount } from '@/core/formats';
import { vehicleName } from '@/data/listings/vehicleName';
import { getPackage } from '@/features/sell/shared/listingPackages';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { type AuctionOfVehicle, createAuctionRetailStore } from './auctionRetailStore';

/** Asks whether to keep the auction of a vehicle that the seller now lists for retail. */
export function AuctionRetailSheet() {
  // What remains after taking out the method still has the Zustand store's own functions, so
  // `useStore` can subscribe to it.
  const { resolveAuctionRetailChoice: onChoose, ...store } =
    useSellWizard().getStore(createAuctionRetailStore);
  const question = useStore(store, (state) => state.question);
  // Keep showing the content while the sheet closes.
  const [shownCandidate, setShownCandidate] = useState<AuctionOfVehicle | null>(null);
  // Setting state while rendering doesn't loop here, because the condition is false once both are
  // the same object. A `null` question is skipped, which leaves the last candidate in place.
  if (question && question.candidate !== shownCandidate) setShownCandidate(question.candidate);
  // Closing the sheet and pressing the footer button both answer `null`, so the promise settles
  // however the seller leaves. The key remounts `Options` for another listing, so an open
  // confirmation doesn't carry over to a different auction.
  return (
    <BottomSheet
      scroll
      visible={question !== null}
      title="List in Retail without losing your Auction"
      onClose={() => onChoose(null)}
      footer={
        <Button variant="ghost" label="Not Now — Keep Existing Auction" onPress={() => onChoose(null)} />
      }
    >
      {shownCandidate ? (
        <Options key={shownCandidate.listingId} candidate={shownCandidate} onChoose={onChoose} />
      ) : null}
    </BottomSheet>
  );
}

interface OptionsProps {
  candidate: AuctionOfVehicle;
  /**
   * Derived from the store's method, so the choices accepted here can't drift from those it
   * handles.
   */
  onChoose: ReturnType<typeof createAuctionRetailStore>['resolveAuctionRetailChoice'];
}

function Options({ candidate, onChoose }: OptionsProps) {
  // Used when the auction's own title is missing or empty.
  const title = useSellForm(vehicleName);
  // If parsing gives no amount, the summary shows a price of 0.
  const price = useSellForm((form) => parseAmount(form.price));
  const retailPackage = getPackage(useSellForm((form) => form.badgeTier));
  // The first press only sets this to true. "Go Back" resets it without answering, so the question
  // stays open.
  const [isConfirming, setIsConfirming] = useState(false);
  // The default applies only if `canAlsoListRetail` is undefined. With `canConvert` false and no
  // other value, option 1 is hidden, and option 2 shows the reason beside a disabled button. An
  // explicit true keeps option 1 available even when converting is blocked.
  const { canConvert, canAlsoListRetail = canConvert, blockedReason } = candidate;
  return (
    <>
      <AppText kind="cardTitle">{candidate.title || title}</AppText>
      <View style={styles.summary}>
        <AppText>{`Retail asking price: ${formatPounds(price ?? 0, 'asGiven')}`}</AppText>
        <AppText>{`Retail package: ${retailPackage.label} ${retailPackage.price}`}</AppText>
        <AppText kind="note">The Retail listing will require its normal payment and admin review.</AppText>
      </View>

      {canAlsoListRetail ? (
        <View style={[styles.option, styles.both]}>
          <AppText kind="caption">OPTION 1 · KEEP BOTH LISTINGS</AppText>
          <AppText kind="rowTitle">Keep Auction running and also list in Retail</AppText>
          <AppText kind="note">
            Your existing Auction and its bids stay unchanged. We will open the same vehicle, price and Retail
            package so you can complete payment without uploading again. Nothing else you’ve entered here will
            be copied, so check the new listing in My Listings.
          </AppText>
          <Button label="KEEP AUCTION & ALSO LIST RETAIL" onPress={() => onChoose('KEEP_BOTH')} />
        </View>
      ) : null}

      <View style={[styles.option, styles.replace]}>
        <AppText kind="caption">OPTION 2 · REPLACE THE AUCTION</AppText>
        <AppText kind="rowTitle">Switch to Retail only</AppText>
        {canConvert ? null : <AppText kind="error">{blockedReason}</AppText>}
        <AppText kind="note">
          This will cancel the Auction and stop bidding. Select this only if you no longer want the vehicle in
          Auction. Existing winners or met reserves may block cancellation.
        </AppText>
        {isConfirming ? (
          <View style={styles.confirmation}>
            <AppText kind="rowTitle">Confirm: cancel this Auction?</AppText>
            <AppText kind="note">Once cancelled, the active bids will not continue.</AppText>
            <Button variant="ghost" label="Go Back" onPress={() => setIsConfirming(false)} />
            <Button label="CONFIRM: CANCEL AUCTION & SWITCH" onPress={() => onChoose('CONVERT')} />
          </View>
        ) : (
          <Button
            variant="outline"
            label="Switch to Retail Only (Cancel Auction)"
            disabled={!canConvert}
            onPress={() => setIsConfirming(true)}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  summary: { gap: 4, padding: 14, borderRadius: Radius.inline, backgroundColor: Colors.bgSurface },
  option: { gap: 10, padding: 14, borderWidth: 1, borderRadius: Radius.inline },
  both: { borderColor: Colors.success },
  replace: { borderColor: Colors.warning },
  confirmation: {
    gap: 10,
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.error,
    borderRadius: Radius.inline,
  },
});
