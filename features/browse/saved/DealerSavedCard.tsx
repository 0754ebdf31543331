/*
 * Draws one entry of a dealer's saved list, either a car for sale or an auction. `kind` picks the
 * rules for state and price, and the state then decides the badge, the button's style and, for an
 * auction, its label. Opening and removing are left to the caller. For auctions the state also
 * depends on the time, which comes from a hook.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage, formatPounds, joinFacts, numberFrom, replaceUnderscores } from '@/core/formats';
import { useLatestPassedTime } from '@/core/useNow';
import { CardFrame, photoHeight } from '@/features/vehicle/shared/cards/CardFrame';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import type { SavedEntry, SavedKind } from './dealerSavedApi';
import { getAuctionTimes, getSavedAuctionPrice, getSavedAuctionState } from './dealerSavedRules';

interface DealerSavedCardProps {
  entry: SavedEntry;
  /**
   * Decides whether the entry is treated as an auction. The listing's own type isn't looked at.
   */
  kind: SavedKind;
  /**
   * Shows the main button as loading. "Remove" stays as it is.
   */
  isOpening: boolean;
  onOpen: () => void;
  onRemove: () => void;
}

/**
 * Badge colours by state. A state that isn't listed here, such as "NO LONGER AVAILABLE", gets
 * grey.
 */
const variants = { LIVE: 'accent', UPCOMING: 'blue', AVAILABLE: 'green' } as const;

/** If the listing no longer exists, the entry can only be removed. */
export function DealerSavedCard({ entry, kind, isOpening, onOpen, onRemove }: DealerSavedCardProps) {
  const { listing } = entry;
  // Must stay above the early return, because React needs the same hooks in each render.
  // `getAuctionTimes` is therefore also called when there is no listing.
  const now = useLatestPassedTime(getAuctionTimes(listing));
  // Made once, for both the card of a missing listing and the footer of a full one.
  const remove = <Button size="sm" variant="ghost" fullWidth label="Remove" onPress={onRemove} />;
  if (!listing) {
    return (
      <Card padded style={styles.texts}>
        <AppText kind="cardTitle">No longer available</AppText>
        {remove}
      </Card>
    );
  }

  const isAuction = kind === 'auctions';
  const isForSale = listing.status === 'ACTIVE';
  // A car has just two states: `ACTIVE` gives "AVAILABLE" and a green badge, and any other status,
  // such as `SOLD`, gives "NO LONGER AVAILABLE".
  const state = isAuction
    ? getSavedAuctionState(listing, now)
    : isForSale
      ? 'AVAILABLE'
      : 'NO LONGER AVAILABLE';
  const isLive = state === 'LIVE';
  // Both branches give a label and an amount, so the figures below needn't know the kind.
  const price = isAuction
    ? getSavedAuctionPrice(listing)
    : { label: 'Price', amount: numberFrom(listing.price) };
  const { title, year, mileage, images } = listing;
  // A mileage of 0 is a fact and is shown, since only null and undefined are left out. A year of 0
  // counts as not recorded.
  const facts = [year || 'Year not recorded', mileage == null ? null : formatMileage(mileage)];
  return (
    <CardFrame
      onPress={onOpen}
      renderPhotos={(width) => (
        <Pressable accessible={false} tabIndex={-1} onPress={onOpen}>
          <Photo uri={images?.[0]} style={[styles.photo, { height: photoHeight(width) }]}>
            <View style={styles.state}>
              <PhotoBadge
                isLive={isLive}
                variant={variants[state as keyof typeof variants] ?? 'grey'}
                label={state}
              />
            </View>
          </Photo>
        </Pressable>
      )}
      footer={
        <>
          <Button
            size="sm"
            fullWidth
            variant={isLive ? 'primary' : 'outline'}
            label={isAuction ? (isLive ? 'Open Auction to Bid' : 'View Auction') : 'View Vehicle'}
            accessibilityHint={title}
            disabled={isAuction && !listing.auction?.id}
            loading={isOpening}
            onPress={onOpen}
          />
          {remove}
        </>
      }
    >
      <View style={styles.texts}>
        <AppText kind="cardTitle">{title}</AppText>
        <AppText kind="fact">{joinFacts(facts)}</AppText>
      </View>
      <View style={styles.figures}>
        <View>
          <AppText kind="figure">{formatPounds(price.amount)}</AppText>
          <AppText kind="fact">{price.label}</AppText>
        </View>
        {isAuction ? null : (
          <View style={styles.availability}>
            <AppText kind="note">{replaceUnderscores(listing.status) || '—'}</AppText>
            <AppText kind="fact">Availability</AppText>
          </View>
        )}
      </View>
    </CardFrame>
  );
}

/**
 * `marginLeft: 'auto'` keeps the availability on the right even when it wraps onto a line of its
 * own.
 */
const styles = StyleSheet.create({
  photo: { width: '100%' },
  state: { position: 'absolute', top: 10, left: 10 },
  texts: { gap: 4 },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    columnGap: 12,
    rowGap: 4,
  },
  availability: { marginLeft: 'auto', alignItems: 'flex-end' },
});
