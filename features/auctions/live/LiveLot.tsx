import { StyleSheet, View } from 'react-native';
import { formatPrice } from '@/core/formats';
import { mapFuelType } from '@/data/listings/vehicleCodes';
import { AuctionCardChips } from '@/features/vehicle/offered/cards/AuctionCardChips';
import { AuctionCardTrustBadges } from '@/features/vehicle/offered/cards/AuctionCardTrustBadges';
import { CardFrame } from '@/features/vehicle/offered/cards/CardFrame';
import { GradeChip } from '@/features/vehicle/offered/cards/GradeChip';
import { PhotoBadge } from '@/features/vehicle/offered/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/offered/cards/WishlistHeart';
import { VehiclePhotos } from '@/features/vehicle/offered/photos/VehiclePhotos';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { lines } from '@/ui/lines';
import { Words } from '@/ui/Words';
import { FlipTimer } from './FlipTimer';
import { bidNow, firstOffer, type LiveAuctionItem } from './liveAuctionItem';

interface LiveLotProps {
  item: LiveAuctionItem;
  /** The viewer, or their dealership, sells it. */
  isOwn: boolean;
  onPress: () => void;
}

/** A vehicle that dealers are bidding on. */
export function LiveLot({ item, isOwn, onPress }: LiveLotProps) {
  const { make, model, variant, totalBids, buyItNowPrice } = item;
  const floor = firstOffer(item);
  return (
    <CardFrame
      onPress={onPress}
      photos={(width) => (
        <View>
          <VehiclePhotos images={item.images} width={width} height={196} />
          <View style={styles.badges}>
            <PhotoBadge look="accent" isLive label="LIVE" />
            <AuctionCardTrustBadges
              badgeTier={item.badgeTier}
              isFeatured={item.isFeatured}
              isDepartedSale={item.isDepartedSale}
            />
          </View>
          <WishlistHeart listing={item} />
        </View>
      )}
      foot={
        <Button
          fullWidth
          variant={isOwn ? 'outline' : 'primary'}
          label={isOwn ? 'YOUR AUCTION' : 'BID NOW'}
          accessibilityHint={`${make} ${model}`}
          icon={isOwn ? 'eye' : 'hammer-outline'}
          onPress={onPress}
        />
      }
    >
      <View style={styles.name}>
        <View style={styles.make}>
          <Words kind="caption">{make}</Words>
          <GradeChip grade={item.exteriorGrade} />
        </View>
        <Words kind="cardTitle" numberOfLines={lines(3)}>
          {`${model} ${variant}`.trim()}
        </Words>
      </View>
      <AuctionCardChips
        year={item.year}
        mileage={item.mileage}
        fuelType={item.fuelType && mapFuelType(item.fuelType)}
        transmission={item.transmission}
        bodyType={item.category}
        location={item.location}
        deliveryAvailable={item.deliveryAvailable}
      />
      <View style={styles.figures}>
        <View style={styles.price}>
          <Words kind="caption">{totalBids > 0 ? 'CURRENT BID' : 'STARTING BID'}</Words>
          <Words kind="price">{formatPrice(bidNow(item))}</Words>
        </View>
        <View style={styles.time}>
          <Words kind="caption">ENDS IN</Words>
          <FlipTimer target={item.endsAt} />
        </View>
      </View>
      {floor ? (
        <Words kind="fact" style={styles.floor}>{`First offer from ${formatPrice(floor)}`}</Words>
      ) : null}
      {buyItNowPrice ? <Words kind="fact">{`Buy it now: ${formatPrice(buyItNowPrice)}`}</Words> : null}
    </CardFrame>
  );
}

const styles = StyleSheet.create({
  badges: {
    position: 'absolute',
    top: 10,
    left: 10,
    // Clear of the heart.
    right: 50,
    alignItems: 'flex-start',
    gap: 5,
    pointerEvents: 'none',
  },
  name: { gap: 4 },
  make: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 12 },
  price: { flexShrink: 1, gap: 4 },
  time: { gap: 4 },
  floor: { color: Colors.warningLight },
});
