/*
 * Draws a saved vehicle with its photo, state, price and views, and offers to open it or to make
 * an offer. The rules for the badge and the offer come from `savedRules`, and both actions go
 * through the one `onOpen` callback. The card keeps no state of its own: `isOpening` comes from
 * the caller and holds back both buttons while the vehicle opens.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount, formatMileage } from '@/core/formats';
import { transmissionLabel } from '@/data/listings/vehicleCodes';
import { vehicleDisplayName } from '@/data/listings/vehicleName';
import type { SavedListing } from '@/data/watchlist/watchlistStore';
import { CardFrame } from '@/features/vehicle/shared/cards/CardFrame';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { SavedPrice } from './SavedPrice';
import { mayMakeOffer, savedBadge } from './savedRules';

export interface SavedCardProps {
  listing: SavedListing;
  /** The current user, or the owner of the dealership for which they buy. */
  userId: string | undefined;
  /**
   * Turns "View listing" into a loading button with its own spoken label, and disables "Make
   * Offer".
   */
  isOpening: boolean;
  /**
   * Only "Make Offer" passes `makeOffer` as true. The frame, the photo and "View listing" leave it
   * out.
   */
  onOpen: (listing: SavedListing, makeOffer?: boolean) => void;
}

export function SavedCard({ listing, userId, isOpening, onOpen }: SavedCardProps) {
  // The default covers a view count that is undefined, so the card then says 0 views.
  const { images, year, mileage, viewCount = 0 } = listing;
  // Holds the props of `PhotoBadge`, or nothing for a status that needs no badge.
  const state = savedBadge(listing.status);
  // The year is taken out of the name and put at its end: "Kia Niro" and 2019 give "Kia Niro
  // 2019". `filter` drops a missing year, so no stray space is left.
  const name = [vehicleDisplayName({ ...listing, year: null }), year].filter(Boolean).join(' ');
  return (
    <CardFrame
      onPress={() => onOpen(listing)}
      renderPhotos={() => (
        // If this `Pressable` were accessible, VoiceOver couldn't reach the heart inside it.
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
      footer={
        <View style={styles.buttons}>
          {mayMakeOffer(listing, userId) ? (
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
        <AppText kind="caption">{`${year ?? '—'} · ${formatMileage(mileage)}`}</AppText>
        <AppText kind="cardTitle">{name}</AppText>
        <AppText kind="note">{transmissionLabel(listing.transmission)}</AppText>
      </View>
      <View style={styles.figures}>
        <SavedPrice listing={listing} />
        <AppText kind="fact">{`${formatCount(viewCount)} views`}</AppText>
      </View>
    </CardFrame>
  );
}

/**
 * The badge is placed over the photo's lower left corner, and the price and views wrap if they
 * don't fit on one line.
 */
const styles = StyleSheet.create({
  photo: { width: '100%', height: 176 },
  state: { position: 'absolute', left: 10, bottom: 10 },
  texts: { gap: 4 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  buttons: { gap: 8 },
});
