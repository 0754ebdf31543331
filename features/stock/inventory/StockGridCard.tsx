/*
 * Draws one vehicle of the stock as a grid tile: a photo with a status badge, key facts, price and
 * counts. The whole tile is one button that calls `onPress`, and it offers no other actions. The
 * status is looked up in `INVENTORY_STATUS_BADGES`, whose tone then selects a colour through
 * `badgeVariants`.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount, formatMileage } from '@/core/formats';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { INVENTORY_STATUS_BADGES, type InventoryItem } from './inventoryItem';

/**
 * Translates the tones of `INVENTORY_STATUS_BADGES` into variants of `PhotoBadge`. A REJECTED item
 * has the tone `failed` and so gets `accent`; a SOLD one has `planned` and gets `blue`. A tone
 * without a key here would leave the badge without a variant.
 */
const badgeVariants = {
  good: 'green',
  waiting: 'amber',
  planned: 'blue',
  failed: 'accent',
  current: 'accent',
  over: 'grey',
} as const;

export function StockGridCard({ item, onPress }: { item: InventoryItem; onPress: () => void }) {
  // `images` may be empty, in which case `Photo` gets an undefined `uri`. An unknown registration
  // is an empty string, hence `||` for the "PRIVATE" text, while a mileage of 0 is still shown
  // because only null hides it.
  const { title, price, transmission, registration, mileage, images, views, leads } = item;
  const { label, tone } = INVENTORY_STATUS_BADGES[item.status];
  return (
    <Pressable
      role="button"
      aria-label={`${title}, ${price}, ${transmission}, ${label}`}
      onPress={onPress}
      style={styles.pressable}
    >
      <Card style={styles.card}>
        <Photo uri={images[0]} style={styles.photo}>
          <View style={styles.badge}>
            <PhotoBadge variant={badgeVariants[tone]} label={label} />
          </View>
        </Photo>
        <View style={styles.body}>
          <AppText kind="rowTitle" numberOfLines={2}>
            {title}
          </AppText>
          <AppText kind="fact" numberOfLines={1}>
            {registration || 'PRIVATE'}
          </AppText>
          <AppText kind="fact" numberOfLines={1}>
            {transmission}
          </AppText>
          {mileage === null ? null : <AppText kind="fact">{formatMileage(mileage)}</AppText>}
          <View style={styles.footer}>
            <AppText kind="figure">{price}</AppText>
            <View style={styles.counts}>
              <Count icon="eye-outline" count={views} />
              <Count icon="people-outline" count={leads} />
            </View>
          </View>
        </View>
      </Card>
    </Pressable>
  );
}

const Count = ({ icon, count }: { icon: IconName; count: number }) => (
  <View style={styles.count}>
    <Ionicons name={icon} size={14} color={Colors.textMuted} />
    <AppText kind="fact">{formatCount(count)}</AppText>
  </View>
);

/**
 * `body` fills the card and the automatic top margin of `footer` takes up the spare height, so the
 * price sits at the bottom even if a title needs just one line.
 */
const styles = StyleSheet.create({
  pressable: { flex: 1 },
  card: { flexGrow: 1, overflow: 'hidden' },
  // The card's border is 1 wide, so the radius inside it is 1 smaller.
  photo: {
    width: '100%',
    aspectRatio: 4 / 3,
    borderTopLeftRadius: Radius.card - 1,
    borderTopRightRadius: Radius.card - 1,
  },
  badge: { position: 'absolute', top: 8, left: 8, right: 8, alignItems: 'flex-start' },
  body: { flexGrow: 1, gap: 4, padding: 12 },
  footer: { gap: 4, marginTop: 'auto', paddingTop: 4 },
  counts: { flexDirection: 'row', gap: 12 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
