/*
 * Shows the seller the requested price, the time left to reply and the two possible answers. The
 * answers are handled by `live.buying`, and the countdown is a component of its own.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { formatBinWindowRemaining } from '@/features/auctions/detail/timeLeft';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ConsoleNote } from './ConsoleNote';

/** Lets the seller accept or decline a dealer's Buy It Now request. */
export function BuyItNowRequest({ live }: { live: LiveAuction }) {
  // `binBusy` covers both answers: while it is set, "Decline" is disabled and "Confirm Sale" shows
  // that it is loading. Without a deadline, the countdown is left out but the seller can still
  // answer.
  const { buyItNowPrice, buyItNowRequest, buying } = live;
  const price = formatPounds(buyItNowPrice, 'asGiven');
  return (
    <>
      <ConsoleNote
        icon="pricetag-outline"
        color={Colors.warning}
        title="Buy It Now Request"
        text={`A buyer wants to purchase this vehicle right now at ${price}. Confirm to end the auction immediately, or decline to continue bidding.`}
      />
      {buyItNowRequest?.deadline ? <TimeToReply deadline={buyItNowRequest.deadline} /> : null}
      <View style={styles.buttons}>
        <Button
          variant="outline"
          label="Decline"
          disabled={buying.binBusy}
          onPress={() => void buying.declineBuyItNowRequest()}
          style={styles.button}
        />
        <Button
          label={`Confirm Sale — ${price}`}
          loading={buying.binBusy}
          onPress={() => void buying.confirmBuyItNowRequest()}
          style={styles.button}
        />
      </View>
    </>
  );
}

/**
 * Calling `useNow` here keeps the renders it causes inside this text, away from the buttons. The
 * remaining time is the deadline minus now, so with a deadline of 12:10 it is six minutes at
 * 12:04.
 */
const TimeToReply = ({ deadline }: { deadline: string }) => (
  <AppText kind="fact" style={styles.time}>
    {`Respond within ${formatBinWindowRemaining(Date.parse(deadline) - useNow())}`}
  </AppText>
);

const styles = StyleSheet.create({
  time: { color: Colors.warningLight },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { flexGrow: 1, maxWidth: '100%' },
});
