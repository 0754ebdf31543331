/*
 * Draws an upcoming auction as a compact row: a small photo with a wishlist heart, and beside it
 * the name, year, colour, start time and starting price. Only the texts call `onPress`; the photo
 * and the heart lie outside that `Pressable`, so a tap on the heart doesn't also open the auction.
 */
import { StyleSheet, View } from 'react-native';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import type { LiveAuctionItem } from './liveAuctionItem';
import { startingPriceText, startTimeText } from './liveRules';

interface UpcomingLotProps {
  item: LiveAuctionItem;
  onPress: () => void;
}

/**
 * Shared by the photo, its frame and the minimum height of the texts, so the three stay aligned.
 */
const SIZE = 58;

/**
 * If `images` has no non-empty entry, a `Photo` without an address takes the same space, so the
 * row keeps its shape. A missing year becomes a dash.
 */
export const UpcomingLot = ({ item, onPress }: UpcomingLotProps) => (
  <Card style={styles.card}>
    <View style={styles.photo}>
      {item.images.some(Boolean) ? (
        <VehiclePhotos images={item.images} width={SIZE} height={SIZE} showIndicator={false} />
      ) : (
        <Photo uri={null} style={styles.photo} />
      )}
      <WishlistHeart listing={item} size={11} style={styles.heart} />
    </View>
    <Pressable role="button" onPress={onPress} style={styles.texts}>
      <AppText kind="rowTitle" numberOfLines={1}>{`${item.make} ${item.model}`}</AppText>
      <AppText kind="fact">{`${item.year ?? '—'} · ${item.colour || 'Verified Spec'}`}</AppText>
      <View style={styles.facts}>
        <AppText kind="fact" style={styles.start}>
          {startTimeText(item)}
        </AppText>
        <AppText kind="fact">{startingPriceText(item)}</AppText>
      </View>
    </Pressable>
  </Card>
);

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  photo: { width: SIZE, height: SIZE, overflow: 'hidden', borderRadius: Radius.chip },
  heart: { top: 2, right: 2, minWidth: 20, minHeight: 20, borderRadius: 6 },
  texts: { flex: 1, gap: 4, minHeight: SIZE, justifyContent: 'center' },
  facts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 12,
    rowGap: 2,
  },
  start: { color: Colors.warningLight },
});
