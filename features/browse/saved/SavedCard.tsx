import { StyleSheet, View } from 'react-native';
import { formatCount, formatMileage } from '@/core/formats';
import { gearboxFact } from '@/data/listings/vehicleCodes';
import { shownName } from '@/data/listings/vehicleName';
import type { SavedListing } from '@/data/watchlist/watchlistStore';
import { CardFrame } from '@/features/vehicle/offered/cards/CardFrame';
import { PhotoBadge } from '@/features/vehicle/offered/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/offered/cards/WishlistHeart';
import { Button } from '@/ui/Button';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';
import { SavedPrice } from './SavedPrice';
import { savedState, takesOffer } from './savedRules';

export interface SavedCardProps {
  listing: SavedListing;
  /** Whoever looks at it, or the owner of the dealership for which they buy. */
  userId: string | undefined;
  isOpening: boolean;
  onOpen: (listing: SavedListing, makeOffer?: boolean) => void;
}

/** A saved vehicle in the grid. */
export function SavedCard({ listing, userId, isOpening, onOpen }: SavedCardProps) {
  const { images, year, mileage, viewCount = 0 } = listing;
  const state = savedState(listing.status);
  const name = [shownName({ ...listing, year: null }), year].filter(Boolean).join(' ');
  return (
    <CardFrame
      onPress={() => onOpen(listing)}
      photos={() => (
        // As one element, it would hide the heart from an iPhone's screen reader.
        <Pressable accessible={false} tabIndex={-1} onPress={() => onOpen(listing)}>
          <Photo uri={images[0]} style={styles.photo}>
            {state ? (
              <View style={styles.state}>
                <PhotoBadge {...state} />
              </View>
            ) : null}
            <WishlistHeart listing={listing} />
          </Photo>
        </Pressable>
      )}
      foot={
        <View style={styles.buttons}>
          {takesOffer(listing, userId) ? (
            <Button
              size="sm"
              fullWidth
              label="Make Offer"
              accessibilityHint={name}
              disabled={isOpening}
              onPress={() => onOpen(listing, true)}
            />
          ) : null}
          <Button
            size="sm"
            variant="outline"
            fullWidth
            label="View listing"
            accessibilityLabel={isOpening ? 'Opening saved vehicle' : undefined}
            accessibilityHint={name}
            loading={isOpening}
            onPress={() => onOpen(listing)}
          />
        </View>
      }
    >
      <View style={styles.texts}>
        <Words kind="caption">{`${year ?? '—'} · ${formatMileage(mileage)}`}</Words>
        <Words kind="cardTitle">{name}</Words>
        <Words kind="note">{gearboxFact(listing.transmission)}</Words>
      </View>
      <View style={styles.figures}>
        <SavedPrice listing={listing} />
        <Words kind="fact">{`${formatCount(viewCount)} views`}</Words>
      </View>
    </CardFrame>
  );
}

const styles = StyleSheet.create({
  photo: { width: '100%', height: 176 },
  state: { position: 'absolute', left: 10, bottom: 10 },
  texts: { gap: 4 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  buttons: { gap: 8 },
});
