/*
 * Draws one of the user's own listings as a card whose tone comes from the status badge. The row
 * inside gets the listing's facts, a control for the action menu and, for a rejected listing, the
 * reason.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatCount, formatNumericDate } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import { getActionsForListing, isAuctionListing, listingStatusBadge } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import { OwnListingRow } from '@/features/stock/ownListing/OwnListingRow';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { StatusCard } from '@/ui/StatusCard';

interface ListingCardProps {
  listing: ApiListing;
  /** Whether an action for this listing is running. */
  busy: boolean;
  /** Left out if the user may not manage listings. */
  onOpenMenu?: () => void;
}

export function ListingCard({ listing, busy, onOpenMenu }: ListingCardProps) {
  const { status, rejectionReason, viewCount, createdAt } = listing;
  // The control is chosen in a fixed order. Without `onOpenMenu` or without any actions there is
  // none, even while `busy` is set; otherwise a spinner replaces the menu button during an action,
  // so the menu cannot be opened again from here. Facts that do not apply are passed as falsy
  // entries: a retail listing with no view count and no date gives `false`, 'Views: 0' and a falsy
  // value.
  return (
    <StatusCard tone={listingStatusBadge(listing).tone}>
      <OwnListingRow
        listing={listing}
        facts={[
          isAuctionListing(listing) && 'Auction',
          `Views: ${formatCount(viewCount ?? 0)}`,
          createdAt && `Listed on ${formatNumericDate(createdAt)}`,
        ]}
        control={
          !onOpenMenu || getActionsForListing(listing).length === 0 ? null : busy ? (
            <View style={styles.busy}>
              <ActivityIndicator aria-label="Working" size="small" color={Colors.textMuted} />
            </View>
          ) : (
            <IconButton
              accessibilityLabel={`Actions for ${listingTitle(listing)}`}
              onPress={onOpenMenu}
              icon={<Ionicons name="ellipsis-vertical" size={20} color={Colors.textMuted} />}
            />
          )
        }
      >
        {status === 'REJECTED' && rejectionReason ? (
          <AppText kind="error" role="note">
            {rejectionReason}
          </AppText>
        ) : null}
      </OwnListingRow>
    </StatusCard>
  );
}

/**
 * Centres the small spinner in a 44 by 44 box where the menu button would otherwise be.
 */
const styles = StyleSheet.create({
  busy: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
