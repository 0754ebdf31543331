/*
 * Presents an auction that hasn't begun by filling in the shared `AuctionCard`: a blue badge, the
 * starting bid as its price and a countdown to `startTime`. It holds no state, and passes
 * `onPress` on untouched.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage, formatPrice, numberFrom } from '@/core/formats';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { AuctionCard, type AuctionCardProps } from './AuctionCard';

export function UpcomingAuctionCard({ auction, onPress }: AuctionCardProps) {
  // `listing` may be missing, so year and mileage are read with `?.`. A starting bid that gives no
  // number is priced as 0, while a Buy It Now price of 0 or none leaves the footer out.
  const { listing, buyItNowPrice, startingBid, startTime } = auction;
  return (
    <AuctionCard
      auction={auction}
      onPress={onPress}
      badge={<PhotoBadge variant="blue" icon="calendar-outline" label="UPCOMING" />}
      price={{ label: 'STARTING BID', amount: formatPrice(numberFrom(startingBid) ?? 0) }}
      countdown={{ label: 'STARTS IN', target: startTime, colour: '#93C5FD' }}
      spec={[listing?.year, listing?.mileage && formatMileage(listing.mileage)]}
      footer={
        numberFrom(buyItNowPrice) ? (
          <View style={styles.footer}>
            <Ionicons name="flash-outline" size={14} color={Colors.warningLight} />
            <AppText kind="fact">Buy it now: {formatPrice(buyItNowPrice)}</AppText>
          </View>
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({ footer: { flexDirection: 'row', alignItems: 'center', gap: 6 } });
