/*
 * Draws one listing as a large card: the photo with badges over its corners, then title, facts and
 * price below. The listing's status supplies the label and tone of the top left badge, and the
 * tone is translated into a photo badge colour. The edit button depends on both the permission and
 * the status, and leads to the selling flow with the listing's id.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { joinFacts } from '@/core/formats';
import { serverNow } from '@/core/requests/serverClock';
import type { ApiListing } from '@/data/listings/apiListing';
import { listingStatusBadge } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import { daysListed } from '@/features/stock/ownListing/daysListed';
import { ownListingPrice } from '@/features/stock/ownListing/ownListingPrice';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { AppText } from '@/ui/AppText';
import type { Tone } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { limitLines } from '@/ui/limitLines';
import { Photo } from '@/ui/Photo';

/**
 * Translates the tones shared by badges into the variants of PhotoBadge. The satisfies clause
 * makes a new Tone without an entry here a type error, while the const assertion keeps the values
 * as literals. Both failed and current map to accent, so the label has to tell those two apart.
 */
const badgeVariants = {
  good: 'green',
  waiting: 'amber',
  planned: 'blue',
  failed: 'accent',
  over: 'grey',
  current: 'accent',
} as const satisfies Record<Tone, string>;

interface HeroListingProps {
  listing: ApiListing;
  /**
   * True is not enough to show the edit button: it is also left out for a listing that is SOLD or
   * OFFER_ACCEPTED.
   */
  mayManageInventory: boolean;
}

export function HeroListing({ listing, mayManageInventory }: HeroListingProps) {
  const navigation = useNavigation();
  // Both images and createdAt may be missing: the photo then gets an undefined uri, and the age
  // badge is left out.
  const { id, images, year, make, model, status, createdAt } = listing;
  const { label, tone } = listingStatusBadge(listing);
  return (
    <Card style={styles.card}>
      <Photo uri={images?.[0]} style={styles.photo}>
        <View style={[styles.corner, styles.left, styles.top]}>
          <PhotoBadge variant={badgeVariants[tone]} label={label} />
        </View>
        {mayManageInventory && status !== 'SOLD' && status !== 'OFFER_ACCEPTED' ? (
          <View style={[styles.corner, styles.right, styles.top]}>
            <IconButton
              accessibilityLabel="Edit"
              onPress={() => navigation.navigate('SellCarFlow', { listingId: id })}
              icon={<Ionicons name="pencil-outline" size={18} color={Colors.onAccent} />}
              style={styles.edit}
            />
          </View>
        ) : null}
        {createdAt ? (
          <View style={[styles.corner, styles.right, styles.bottom]}>
            <PhotoBadge variant="grey" label={`${daysListed(createdAt, serverNow())}d listed`} />
          </View>
        ) : null}
      </Photo>
      <View style={styles.row}>
        <View style={styles.texts}>
          <AppText kind="cardTitle" numberOfLines={limitLines(2)}>
            {listingTitle(listing)}
          </AppText>
          <AppText kind="fact">{joinFacts([year, make, model])}</AppText>
        </View>
        <AppText kind="figure">{ownListingPrice(listing)}</AppText>
      </View>
    </Card>
  );
}

/**
 * A corner style needs one horizontal and one vertical offset beside it to place its badge. In the
 * row, the texts ask for 150 and may grow or shrink, so a price that does not fit next to that
 * width wraps onto its own line.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  photo: { width: '100%', height: 150 },
  corner: { position: 'absolute' },
  left: { left: 12 },
  right: { right: 12 },
  top: { top: 12 },
  bottom: { bottom: 12 },
  edit: { borderRadius: 22, backgroundColor: Colors.blackAlpha55 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, padding: 16 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 150, gap: 4 },
});
