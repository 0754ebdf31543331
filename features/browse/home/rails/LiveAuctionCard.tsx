/*
 * Fills the shared `AuctionCard` for a running auction, with a countdown to `endTime` and a price
 * from `getLiveAuctionPrice`. It doesn't check whether the auction is live, so the caller has to
 * pass the right ones.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage } from '@/core/formats';
import { mapTransmission } from '@/data/listings/vehicleCodes';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { AuctionCard, type AuctionCardProps } from './AuctionCard';
import { getLiveAuctionPrice } from './auctionCardRules';

export function LiveAuctionCard({ auction, onPress }: AuctionCardProps) {
  // Can be undefined, which leaves gaps in `spec`. The `&&` there keeps a missing mileage away
  // from `formatMileage`.
  const { listing } = auction;
  return (
    <AuctionCard
      auction={auction}
      onPress={onPress}
      badge={<PhotoBadge variant="accent" isLive label="LIVE" />}
      price={getLiveAuctionPrice(auction)}
      countdown={{ label: 'ENDS IN', target: auction.endTime, colour: Colors.plateYellow }}
      spec={[
        listing?.year,
        mapTransmission(listing?.transmission),
        listing?.mileage && formatMileage(listing.mileage),
      ]}
      footer={
        <View style={styles.footer}>
          <Ionicons name="hammer-outline" size={14} color={Colors.textMuted} />
          <AppText kind="fact">
            Bidding open ·{' '}
            <AppText kind="fact" style={styles.lead}>
              View auction
            </AppText>
          </AppText>
        </View>
      }
    />
  );
}

/**
 * `lead` only colours “View auction”. The words have no press handler of their own, because the
 * whole card opens the auction.
 */
const styles = StyleSheet.create({
  footer: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  lead: { color: Colors.warningLight },
});
