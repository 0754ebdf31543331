/*
 * Presents the highest bid to the seller as an offer to accept. One card serves two situations:
 * while the auction runs, accepting ends it early, and after a provisional sale the seller can
 * also decline or re-list. `live` supplies the offer and the permission, and `selling` carries out
 * the choice and reports which action is busy.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { UnsoldOptions } from '@/features/auctions/own/selling/UnsoldOptions';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';

/** Lets the seller accept a highest bid below the reserve, during the auction and for up to 72 hours after it. */
export function AcceptBidCard({ live }: { live: LiveAuction }) {
  // This hook must stay above the early return, since React needs the same hooks in the same order
  // on every render.
  const navigation = useNavigation();
  // `isProvisional` switches the heading, the explanation and the button label together, and it
  // adds the choices to decline or re-list. Keep these texts in step when you change one of them.
  const { auction, bidRows, provisionalOfferOpen: isProvisional, may, selling } = live;
  // The rows have the highest bid first, so the first one is the offer. It is undefined when the
  // list is empty.
  const [offer] = bidRows;
  // Both tests are needed: the permission alone doesn't prove to the code below that there is a
  // bid to read an amount from.
  if (!may.acceptBid || !offer) return null;
  // Used in the figure and in the button label, so the seller confirms exactly the amount shown.
  // The button shows its spinner for this offer's id only, but is disabled while any bid is being
  // accepted.
  const amount = formatPounds(offer.amount, 'asGiven');
  return (
    <Card padded style={styles.panel}>
      <View style={styles.heading}>
        <AppText kind="cardTitle" style={styles.title}>
          {isProvisional ? 'Provisionally sold — your decision' : 'Highest offer received'}
        </AppText>
        <AppText kind="figure">{amount}</AppText>
      </View>
      <AppText kind="note">
        {`Your reserve is ${formatPounds(Number(auction.reservePrice), 'asGiven')}. ${
          isProvisional
            ? 'Accept this offer or re-list in auction or Retail. No sale is final yet.'
            : 'Accept this offer now or keep the auction running for more bids.'
        }`}
      </AppText>
      <Button
        // If there is a Buy It Now request, the button to confirm it is the primary one.
        variant={may.replyToBuyItNow ? 'outline' : 'primary'}
        label={isProvisional ? `Accept ${amount} & Confirm Sale` : `Accept ${amount} & End Auction`}
        loading={selling.accepting.isBusy(offer.id)}
        disabled={selling.accepting.busy}
        onPress={() => void selling.acceptBid(offer)}
      />
      <AppText kind="fact" style={styles.note}>
        {isProvisional
          ? 'Accepting declares a winner; the £125 buyer fee remains required before handover.'
          : 'If you wait, verified dealers can continue increasing the bid normally.'}
      </AppText>
      {isProvisional ? (
        <>
          <Button
            variant="ghost"
            label="Decline provisional offer"
            loading={selling.decliningProvisional}
            onPress={() => void selling.declineProvisional()}
          />
          <UnsoldOptions
            auction={auction}
            onRelist={() => navigation.navigate('SellerAuctions', { preselectListingId: auction.listingId })}
          />
        </>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12, borderColor: Colors.success },
  heading: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1 },
  note: { textAlign: 'center' },
});
