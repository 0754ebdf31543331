/*
 * Draws the large card of a running auction: photos with badges and a wishlist heart, then name,
 * facts, price, countdown and a button. The wording follows the bids: without any, the price is
 * labelled as the starting bid and a first-offer line can appear; after the first bid the same
 * place is labelled as the current bid and that line goes. The figures come from `getCurrentPrice`
 * and `getFirstBidFloor`, so the card does no price arithmetic itself.
 */
import { StyleSheet, View } from 'react-native';
import { formatPrice } from '@/core/formats';
import { mapFuelType } from '@/data/listings/vehicleCodes';
import { AuctionCardChips } from '@/features/vehicle/shared/cards/AuctionCardChips';
import { AuctionCardTrustBadges } from '@/features/vehicle/shared/cards/AuctionCardTrustBadges';
import { CardFrame } from '@/features/vehicle/shared/cards/CardFrame';
import { GradeChip } from '@/features/vehicle/shared/cards/GradeChip';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { limitLines } from '@/ui/limitLines';
import { FlipTimer } from './FlipTimer';
import { getCurrentPrice, getFirstBidFloor, type LiveAuctionItem } from './liveAuctionItem';

interface LiveLotProps {
  item: LiveAuctionItem;
  /** Whether the user or their dealership sells the vehicle. */
  isOwn: boolean;
  /**
   * Called by both the card and its button, so they lead to the same place. `isOwn` changes the
   * button's look and label, not what it does.
   */
  onPress: () => void;
}

export function LiveLot({ item, isOwn, onPress }: LiveLotProps) {
  // The title joins `model` and `variant` and trims the result, so an empty `variant` leaves no
  // trailing space. A missing or zero `buyItNowPrice` hides its line.
  const { make, model, variant, totalBids, buyItNowPrice } = item;
  // Is 0 once there is a bid, which hides the first-offer line. Don't show `item.reserve` in its
  // place, which isn't meant for buyers.
  const floor = getFirstBidFloor(item);
  return (
    <CardFrame
      onPress={onPress}
      renderPhotos={(width) => (
        <View>
          <VehiclePhotos images={item.images} width={width} height={196} />
          <View style={styles.badges}>
            <PhotoBadge variant="accent" isLive label="LIVE" />
            <AuctionCardTrustBadges
              badgeTier={item.badgeTier}
              isFeatured={item.isFeatured}
              isDepartedSale={item.isDepartedSale}
            />
          </View>
          <WishlistHeart listing={item} />
        </View>
      )}
      footer={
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
          <AppText kind="caption">{make}</AppText>
          <GradeChip grade={item.exteriorGrade} />
        </View>
        <AppText kind="cardTitle" numberOfLines={limitLines(3)}>
          {`${model} ${variant}`.trim()}
        </AppText>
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
          <AppText kind="caption">{totalBids > 0 ? 'CURRENT BID' : 'STARTING BID'}</AppText>
          <AppText kind="price">{formatPrice(getCurrentPrice(item))}</AppText>
        </View>
        <View style={styles.time}>
          <AppText kind="caption">ENDS IN</AppText>
          <FlipTimer target={item.endsAt} />
        </View>
      </View>
      {floor ? (
        <AppText kind="fact" style={styles.floor}>{`First offer from ${formatPrice(floor)}`}</AppText>
      ) : null}
      {buyItNowPrice ? <AppText kind="fact">{`Buy it now: ${formatPrice(buyItNowPrice)}`}</AppText> : null}
    </CardFrame>
  );
}

/**
 * The badges lie over the photos. `pointerEvents: 'none'` lets touches through; without it, a
 * swipe that starts on a badge wouldn't reach the photos below. `figures` wraps, so the countdown
 * moves under the price when the card is too narrow for both.
 */
const styles = StyleSheet.create({
  badges: {
    position: 'absolute',
    top: 10,
    left: 10,
    // Leaves room for the heart button.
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
