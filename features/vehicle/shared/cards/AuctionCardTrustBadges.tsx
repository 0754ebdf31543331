/*
 * Shows the badges that tell buyers about the package and origin of an auction vehicle. Each flag
 * adds its own badge, while a verified package adds two.
 */
import { StyleSheet, View } from 'react-native';
import type { BadgeTier } from '@/data/listings/apiListing';
import { PhotoBadge } from './PhotoBadge';

type Flag = boolean | null | undefined;

interface AuctionCardTrustBadgesProps {
  badgeTier?: BadgeTier | null;
  isFeatured?: Flag;
  isDepartedSale?: Flag;
  isImported?: Flag;
}

/** Packages that include a vehicle history report. */
const VERIFIED_TIERS: (BadgeTier | null | undefined)[] = ['STANDARD', 'PREMIUM'];

/**
 * The badges appear in a fixed order, whatever the order of the props.
 */
export function AuctionCardTrustBadges({
  badgeTier,
  isFeatured,
  isDepartedSale,
  isImported,
}: AuctionCardTrustBadgesProps) {
  // The list's type admits null and undefined, so a missing tier can be looked up directly and
  // gives false.
  const isVerified = VERIFIED_TIERS.includes(badgeTier);
  // Without this, a vehicle with no badges would leave an empty view in the parent's layout.
  if (!isFeatured && !isVerified && !isDepartedSale && !isImported) return null;
  return (
    <View style={styles.badges}>
      {isFeatured ? <PhotoBadge variant="accent" icon="star" label="FEATURED" /> : null}
      {isImported ? <PhotoBadge variant="yellow" icon="globe-outline" label="IMPORTED VEHICLE" /> : null}
      {isVerified ? (
        <>
          <PhotoBadge variant="blue" icon="shield-checkmark" label="VERIFIED" />
          <PhotoBadge variant="blue" icon="document-text-outline" label="VIN REPORT" />
        </>
      ) : null}
      {isDepartedSale ? <PhotoBadge variant="grey" label="ESTATE" /> : null}
    </View>
  );
}

/**
 * `pointerEvents` lets presses through to whatever lies under the badges.
 */
const styles = StyleSheet.create({
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 5, pointerEvents: 'none' },
});
