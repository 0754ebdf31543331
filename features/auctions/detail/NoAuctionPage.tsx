/*
 * Builds a static page purely from the listing: header, gallery, four facts and, if there is one,
 * the description. Passing `live` as undefined leaves the header with its title and share button,
 * without badges or a connection dot. Photos whose URL fails `isSecureUrl` are dropped before the
 * gallery sees them, and a missing year appears as a dash.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage } from '@/core/formats';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { mapFuelType } from '@/data/listings/vehicleCodes';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { FactGrid } from '@/features/vehicle/shared/FactGrid';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { isSecureUrl } from '@/platform/safeUrl';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { AuctionHeader } from './AuctionHeader';
import { AuctionGallery } from './sections/AuctionGallery';

/** Shown if the route's listing has no `auctionId`, without which the auction can't be loaded. */
export const NoAuctionPage = ({ listing }: { listing: ListingParam }) => (
  <View style={styles.page}>
    <AuctionHeader listing={listing} live={undefined} />
    <FormScrollView contentContainerStyle={styles.content}>
      <AuctionGallery
        listing={listing}
        photos={listing.images.filter(isSecureUrl)}
        isImported={listing.isImported}
      />
      <FactGrid
        perRow={2}
        facts={[
          { label: 'YEAR', value: `${listing.year ?? '—'}` },
          { label: 'MILEAGE', value: formatMileage(listing.mileage) },
          { label: 'FUEL', value: mapFuelType(listing.fuelType) },
          { label: 'GEARBOX', value: listing.transmission },
        ]}
      />
      {listing.description ? (
        <PageSection title="DESCRIPTION">
          <ListingText>{listing.description}</ListingText>
        </PageSection>
      ) : null}
    </FormScrollView>
  </View>
);

/**
 * The spacing between the gallery, facts and description comes from `gap`, so leaving out an empty
 * description leaves no blank space behind.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { gap: 28, padding: 20 },
});
