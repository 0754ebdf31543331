/*
 * Offers the viewer an immediate purchase at the seller's fixed price, or shows that such a
 * request is waiting for an answer. The button only sends a request through `buying`; the seller
 * still has to confirm it.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { formatBinWindowRemaining } from '@/features/auctions/detail/timeLeft';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { StatusNote } from '@/ui/StatusNote';

export function BuyItNowCard({ live }: { live: LiveAuction }) {
  const { buyItNowPrice, buyItNowRequest, may, buying } = live;
  if (!may.buyItNow) return null;
  // A pending request replaces the offer, so the button can't be pressed again while the seller
  // decides.
  if (buyItNowRequest) return <RequestedNote deadline={buyItNowRequest.deadline} />;
  const price = formatPounds(buyItNowPrice, 'asGiven');
  return (
    <Card padded style={styles.offer}>
      <View style={styles.texts}>
        <AppText kind="caption">BUY IT NOW</AppText>
        <AppText kind="figure">{price}</AppText>
        <AppText kind="fact">Skip the auction · seller must confirm</AppText>
      </View>
      <Button
        variant="outline"
        label={`Buy Now — ${price}`}
        icon="pricetag-outline"
        loading={buying.binBusy}
        onPress={() => void buying.requestBuyItNow()}
      />
    </Card>
  );
}

/**
 * A component of its own, so the clock hook runs only while a request is pending.
 */
function RequestedNote({ deadline }: { deadline: string | null }) {
  const now = useNow();
  // The difference is in milliseconds: a deadline ten minutes away passes 600,000 to the
  // formatter. Without a deadline the note simply ends after "confirmation".
  const left = deadline ? ` · ${formatBinWindowRemaining(Date.parse(deadline) - now)} left` : '';
  return (
    <StatusNote
      tone="waiting"
      icon="pricetag-outline"
      text={`Buy It Now requested — awaiting seller confirmation${left}`}
    />
  );
}

const styles = StyleSheet.create({
  offer: { gap: 12 },
  texts: { gap: 4 },
});
