/*
 * Shows one listing in the overview with its main facts and, where `getAuctionChip` returns one, a
 * chip leading to the seller's auctions. Pressing the row opens the vehicle itself if it is sold
 * and the editing flow otherwise.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatCount, formatMileage } from '@/core/formats';
import { navigateToTarget } from '@/core/navigationRef';
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { listingTitle } from '@/data/listings/vehicleName';
import { OwnListingRow } from '@/features/stock/ownListing/OwnListingRow';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { ChipButton } from '@/ui/ChipButton';
import { getAuctionChip } from './auctionChip';

export function OverviewRow({ listing }: { listing: ApiListing }) {
  const navigation = useNavigation();
  const { id, year, mileage, viewCount, status } = listing;
  // The chip carries its visible text, a separate label for screen readers and the navigation
  // parameters, so the rules about auctions stay out of this component.
  const chip = getAuctionChip(listing);
  // Year and mileage are left out when missing or 0, but a view count of 0 is shown as '0 views'.
  return (
    <OwnListingRow
      listing={listing}
      title={listingTitle(listing, 'Vehicle')}
      facts={[
        year ? String(year) : null,
        mileage ? formatMileage(mileage) : null,
        viewCount != null && `${formatCount(viewCount)} views`,
      ]}
      onPress={() =>
        status === 'SOLD'
          ? navigateToTarget(vehicleTarget(mapApiListingToCarListing(listing)))
          : navigation.navigate('SellCarFlow', { listingId: id })
      }
    >
      {chip ? (
        <View style={styles.chip}>
          <ChipButton
            role="button"
            icon="hammer-outline"
            label={chip.text}
            aria-label={chip.label}
            onPress={() => navigation.navigate('SellerAuctions', chip.params)}
          />
        </View>
      ) : null}
    </OwnListingRow>
  );
}

/**
 * In a row the chip keeps its own width; in the default column it would stretch across the card.
 */
const styles = StyleSheet.create({ chip: { flexDirection: 'row' } });
