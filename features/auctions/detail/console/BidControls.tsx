import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { getQuickBids } from '@/features/auctions/detail/bidRules';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import type { Bidding } from '@/features/auctions/detail/useBidding';
import { AmountField } from '@/ui/AmountField';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLockContext } from '@/ui/formLock';
import { StatusNote } from '@/ui/StatusNote';
import { QuickBids } from './QuickBids';

interface BidControlsProps {
  live: LiveAuction;
  bidding: Bidding;
  /** The price and the time left. Messages go above them: the footer grows upwards, so the controls rarely move. */
  children: ReactNode;
}

export function BidControls({ live, bidding, children }: BidControlsProps) {
  const { bidText, setBidText, submitBid, bidSubmitting, bidError, acceptedBidAmount } = bidding;
  return (
    <>
      {bidError ? <ErrorBanner message={bidError} /> : null}
      {acceptedBidAmount !== null && !bidError ? (
        <StatusNote
          isAlert
          tone="good"
          icon="checkmark-circle"
          text={`Bid accepted — ${formatPounds(acceptedBidAmount, 'asGiven')}`}
        />
      ) : null}
      {children}
      <FormLockContext value={bidSubmitting}>
        <QuickBids
          bids={getQuickBids(live)}
          chosen={Number(bidText)}
          onChoose={(amount) => setBidText(String(amount))}
        />
        <View style={styles.row}>
          <View style={styles.field}>
            <AmountField
              hasHiddenLabel
              label="Custom amount"
              placeholder="Custom amount"
              value={bidText}
              onChangeText={setBidText}
              style={styles.amount}
            />
          </View>
          <Button
            label="Place Bid"
            icon="hammer-outline"
            loading={bidSubmitting}
            onPress={() => void submitBid()}
            style={styles.place}
          />
        </View>
      </FormLockContext>
    </>
  );
}

const styles = StyleSheet.create({
  // On narrow phones with large text, the button moves below the field.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  field: { flexGrow: 99, flexShrink: 1, flexBasis: 130 },
  amount: { paddingRight: 0, fontSize: 15 },
  // At the default text size, `minWidth` prevents the button from shrinking while a spinner replaces the label.
  place: { flexGrow: 1, minWidth: 118, paddingHorizontal: 12 },
});
