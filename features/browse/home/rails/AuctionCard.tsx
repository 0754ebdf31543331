/*
 * Lays out an auction as a card: photos with overlays at the top, then title, chips and a footer.
 * The caller passes in what differs between kinds of auction, such as badge, price and countdown,
 * and the rest is read from the auction. `auctionToListingParam` makes the vehicle that the
 * carousel and the wishlist heart work with, while trust badges, title and chips read
 * `auction.listing` directly.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { joinFacts } from '@/core/formats';
import { getOwnValue } from '@/core/getOwnValue';
import { type Auction, auctionToListingParam } from '@/data/auctions/auctionsApi';
import { BODY_TYPE_LABELS, mapCategory, mapFuelType } from '@/data/listings/vehicleCodes';
import { AuctionCardChips } from '@/features/vehicle/shared/cards/AuctionCardChips';
import { AuctionCardTrustBadges } from '@/features/vehicle/shared/cards/AuctionCardTrustBadges';
import { CardFrame } from '@/features/vehicle/shared/cards/CardFrame';
import { CardTitle } from '@/features/vehicle/shared/cards/CardTitle';
import { CountdownText } from '@/features/vehicle/shared/cards/CountdownText';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { ImageCarousel } from '@/features/vehicle/shared/photos/ImageCarousel';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

/**
 * The props that a specific card takes itself. `FrameProps` adds the parts which that card works
 * out for the shared layout.
 */
export interface AuctionCardProps {
  auction: Auction;
  /**
   * Given to both the frame and the carousel, so pressing a photo does the same as pressing the
   * rest of the card.
   */
  onPress: () => void;
}

interface FrameProps extends AuctionCardProps {
  /**
   * Sits 10 points from the top, and the trust badges start at 34. A badge higher than 24 points
   * would overlap them.
   */
  badge: ReactNode;
  /**
   * `amount` is shown as it is, so it must already be formatted. `firstOffer` adds a third line,
   * which is left out if it's null, undefined or empty.
   */
  price: { label: string; amount: string; firstOffer?: string | null };
  /**
   * `colour` applies to the running time only, not to the label above it.
   */
  countdown: { label: string; target: string; colour: string };
  /** Joined with " · ". */
  spec: (string | number | null | undefined | false)[];
  footer: ReactNode;
}

/** The shared layout of `LiveAuctionCard` and `UpcomingAuctionCard`. */
export function AuctionCard({ auction, onPress, badge, price, countdown, spec, footer }: FrameProps) {
  // Can be undefined, so every read of it is optional. The title drops missing parts before
  // joining, so a make without a model leaves no trailing space. For the body type, the label
  // table comes first, and `mapCategory` handles codes that aren't in it.
  const listing = auction.listing;
  const vehicle = auctionToListingParam(auction);
  return (
    <CardFrame
      width={282}
      onPress={onPress}
      renderPhotos={(width) => (
        <View>
          <ImageCarousel
            images={vehicle.images}
            width={width}
            height={150}
            showIndicator={false}
            onPress={onPress}
          />
          <View style={styles.corner}>{badge}</View>
          <View style={styles.trust}>
            <AuctionCardTrustBadges
              badgeTier={listing?.badgeTier}
              isFeatured={listing?.isFeatured}
              isDepartedSale={listing?.isDepartedSale}
              isImported={listing?.isImported}
            />
          </View>
          <WishlistHeart listing={vehicle} />
          <View style={styles.strip}>
            <View style={styles.half}>
              <AppText kind="caption" maxFontSizeMultiplier={1.3} style={styles.label}>
                {price.label}
              </AppText>
              <AppText kind="figure" maxFontSizeMultiplier={1.3} style={styles.amount}>
                {price.amount}
              </AppText>
              {price.firstOffer ? (
                <AppText kind="caption" maxFontSizeMultiplier={1.3} style={styles.offer}>
                  {price.firstOffer}
                </AppText>
              ) : null}
            </View>
            <View style={[styles.half, styles.right]}>
              <AppText kind="caption" maxFontSizeMultiplier={1.3} style={styles.label}>
                {countdown.label}
              </AppText>
              <CountdownText
                kind="figure"
                maxFontSizeMultiplier={1.3}
                target={countdown.target}
                style={{ color: countdown.colour }}
              />
            </View>
          </View>
        </View>
      )}
    >
      <CardTitle
        eyebrow={joinFacts(spec)}
        title={[listing?.make, listing?.model].filter(Boolean).join(' ')}
        grade={listing?.exteriorGrade}
      />
      <AuctionCardChips
        fuelType={listing?.fuelType && mapFuelType(listing.fuelType)}
        transmission={listing?.transmission}
        bodyType={
          listing?.bodyType &&
          (getOwnValue(BODY_TYPE_LABELS, listing.bodyType) ?? mapCategory(listing.bodyType))
        }
        location={listing?.location}
        deliveryAvailable={listing?.deliveryAvailable}
      />
      {footer}
    </CardFrame>
  );
}

/**
 * `corner`, `trust` and `strip` ignore presses, so these reach the carousel underneath. The two
 * halves of the strip share its width equally: at 282 points, each gets (282 − 32 − 8) / 2 = 121.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 10, left: 10, pointerEvents: 'none' },
  trust: { position: 'absolute', top: 34, left: 10, right: 10, pointerEvents: 'none' },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: Colors.blackAlpha75,
    pointerEvents: 'none',
  },
  half: { flex: 1 },
  right: { alignItems: 'flex-end' },
  label: { color: Colors.onAccentMuted },
  amount: { color: Colors.onAccent },
  offer: { color: Colors.plateYellow },
});
