import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatCount, ukDate } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import { getActionsForListing, isAuctionLot, listingStatusLook } from '@/data/listings/listingStatus';
import { OwnListingRow } from '@/features/stock/ownListing/OwnListingRow';
import { ownListingTitle } from '@/features/stock/ownListing/ownListingTexts';
import { toneLook } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

interface ListingCardProps {
  listing: ApiListing;
  /** One of its actions is running. */
  busy: boolean;
  onOpenMenu: () => void;
}

/** An own listing with the way to everything that can be done with it. */
export function ListingCard({ listing, busy, onOpenMenu }: ListingCardProps) {
  const { status, rejectionReason, viewCount, createdAt } = listing;
  return (
    <Card style={[styles.card, { borderLeftColor: toneLook(listingStatusLook(listing).tone).ink }]}>
      <OwnListingRow
        listing={listing}
        facts={[
          isAuctionLot(listing) && 'Auction',
          `Views: ${formatCount(viewCount ?? 0)}`,
          createdAt && `Listed on ${ukDate(createdAt)}`,
        ]}
        control={
          getActionsForListing(listing).length === 0 ? null : busy ? (
            <View style={styles.busy}>
              <ActivityIndicator aria-label="Working" size="small" color={Colors.textMuted} />
            </View>
          ) : (
            <IconButton
              accessibilityLabel={`Actions for ${ownListingTitle(listing)}`}
              onPress={onOpenMenu}
              icon={<Ionicons name="ellipsis-vertical" size={20} color={Colors.textMuted} />}
            />
          )
        }
      >
        {status === 'REJECTED' && rejectionReason ? (
          <Words kind="fault" role="note" numberOfLines={2}>
            {rejectionReason}
          </Words>
        ) : null}
      </OwnListingRow>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingLeft: 14, paddingRight: 16, borderLeftWidth: 3 },
  busy: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
