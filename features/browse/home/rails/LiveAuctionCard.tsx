import { StyleSheet, View } from 'react-native';
import { formatMileage } from '@/core/formats';
import { mapTransmission } from '@/data/listings/vehicleCodes';
import { PhotoBadge } from '@/features/vehicle/offered/cards/PhotoBadge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';
import { AuctionCard, type AuctionCardProps } from './AuctionCard';
import { liveBid } from './auctionCardRules';

/** A running auction in a rail of the home page. */
export function LiveAuctionCard({ auction, onPress }: AuctionCardProps) {
  const { listing } = auction;
  return (
    <AuctionCard
      auction={auction}
      onPress={onPress}
      badge={<PhotoBadge look="accent" isLive label="LIVE" />}
      price={liveBid(auction)}
      countdown={{ label: 'ENDS IN', target: auction.endTime, colour: Colors.plateYellow }}
      spec={[
        listing?.year,
        mapTransmission(listing?.transmission),
        listing?.mileage && formatMileage(listing.mileage),
      ]}
      footer={
        <View style={styles.footer}>
          <Ionicons name="hammer-outline" size={14} color={Colors.textMuted} />
          <Words kind="fact">
            Bidding open ·{' '}
            <Words kind="fact" style={styles.lead}>
              View auction
            </Words>
          </Words>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  lead: { color: Colors.warningLight },
});
