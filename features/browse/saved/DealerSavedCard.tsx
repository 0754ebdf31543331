import { StyleSheet, View } from 'react-native';
import { factLine, formatMileage, formatPounds, inWords, numberFrom } from '@/core/formats';
import { useLastMoment } from '@/core/useNow';
import { CardFrame, photoHeight } from '@/features/vehicle/offered/cards/CardFrame';
import { PhotoBadge } from '@/features/vehicle/offered/cards/PhotoBadge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';
import type { SavedEntry, SavedKind } from './dealerSavedApi';
import { auctionPrice, auctionState, momentsOf } from './dealerSavedRules';

interface DealerSavedCardProps {
  entry: SavedEntry;
  kind: SavedKind;
  isOpening: boolean;
  onOpen: () => void;
  onRemove: () => void;
}

const looks = { LIVE: 'accent', UPCOMING: 'blue', AVAILABLE: 'green' } as const;

/** A vehicle that a dealer has saved. One that is gone can only be removed. */
export function DealerSavedCard({ entry, kind, isOpening, onOpen, onRemove }: DealerSavedCardProps) {
  const { listing } = entry;
  const now = useLastMoment(momentsOf(listing));
  const remove = <Button size="sm" variant="ghost" fullWidth label="Remove" onPress={onRemove} />;
  if (!listing) {
    return (
      <Card padded style={styles.texts}>
        <Words kind="cardTitle">No longer available</Words>
        {remove}
      </Card>
    );
  }

  const isAuction = kind === 'auctions';
  const isForSale = listing.status === 'ACTIVE';
  const state = isAuction ? auctionState(listing, now) : isForSale ? 'AVAILABLE' : 'NO LONGER AVAILABLE';
  const isLive = state === 'LIVE';
  const price = isAuction ? auctionPrice(listing) : { label: 'Price', amount: numberFrom(listing.price) };
  const { title, year, mileage, images } = listing;
  const facts = [year || 'Year not recorded', mileage == null ? null : formatMileage(mileage)];
  return (
    <CardFrame
      onPress={onOpen}
      photos={(width) => (
        <Pressable accessible={false} tabIndex={-1} onPress={onOpen}>
          <Photo uri={images?.[0]} style={[styles.photo, { height: photoHeight(width) }]}>
            <View style={styles.state}>
              <PhotoBadge isLive={isLive} look={looks[state as keyof typeof looks] ?? 'grey'} label={state} />
            </View>
          </Photo>
        </Pressable>
      )}
      foot={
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
        <Words kind="cardTitle">{title}</Words>
        <Words kind="fact">{factLine(facts)}</Words>
      </View>
      <View style={styles.figures}>
        <View>
          <Words kind="figure">{formatPounds(price.amount)}</Words>
          <Words kind="fact">{price.label}</Words>
        </View>
        {isAuction ? null : (
          <View style={styles.availability}>
            <Words kind="note">{inWords(listing.status) || '—'}</Words>
            <Words kind="fact">Availability</Words>
          </View>
        )}
      </View>
    </CardFrame>
  );
}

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
