/*
 * Lays out the vehicle and sale details of an auction as a column of sections. The API listing is
 * mapped once to a car listing, which feeds the facts, description, videos, warnings,
 * specifications, features and condition report. `BuyerVehicleFacts` gets the unmapped listing
 * instead, and the seller digest and the terms read the auction itself. Optional sections are left
 * out when they have nothing to show.
 */
import { StyleSheet, View } from 'react-native';
import {
  formatMileage,
  formatPounds,
  formatShortDateTime,
  numberFrom,
  replaceUnderscores,
} from '@/core/formats';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { useLatestPassedTime } from '@/core/useNow';
import type { Auction, AuctionListing } from '@/data/auctions/auctionsApi';
import { getStartBlocker } from '@/data/auctions/auctionTexts';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import type { DamageRecord } from '@/data/listings/damageApi';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { ConditionReport } from '@/features/vehicle/shared/damage/ConditionReport';
import { FactGrid } from '@/features/vehicle/shared/FactGrid';
import { BuyerVehicleFacts } from '@/features/vehicle/shared/facts/BuyerVehicleFacts';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { AppText } from '@/ui/AppText';
import { FactRow } from '@/ui/FactRow';
import { RowsCard } from '@/ui/RowsCard';
import { StatusNote } from '@/ui/StatusNote';
import { TickList } from '@/ui/TickList';
import { SellerDigest } from './SellerDigest';
import { SellerVideos } from './SellerVideos';
import { getVehicleSpecs } from './vehicleSpecs';

interface DetailsTabProps {
  auction: Auction;
  listing: AuctionListing;
  /**
   * Passed on whole to `ConditionReport`, so that section gets the state of the load and not just
   * the records.
   */
  damage: UseLoadResult<DamageRecord[]>;
  hasScrolled: boolean;
}

export function DetailsTab({ auction, listing, damage, hasScrolled }: DetailsTabProps) {
  // Two figures can arrive under either of two names, and the first one that isn't null wins. With
  // `zeroToSixty` null and `zeroTo60Mph` 6.2 the mapper gets 6.2, while a 0 in the first field is
  // kept because `??` skips only null and undefined. The overrides must follow the spread, or the
  // listing's own values would replace them.
  const vehicle = mapApiListingToCarListing({
    ...listing,
    zeroTo60Mph: listing.zeroToSixty ?? listing.zeroTo60Mph,
    topSpeedMph: listing.topSpeed ?? listing.topSpeedMph,
  });
  // `writeOffCategory` can hold the text "NONE", which is truthy, so it needs its own comparison
  // below. The wrapper around the warnings repeats the conditions of both notes; if they drift
  // apart, an empty wrapper or a missing warning results.
  const { description, features, writeOffCategory } = vehicle;
  // Optional parts use a ternary with `null` rather than `&&`, since a feature count of 0 would
  // otherwise be rendered as a bare number outside a text element, which React Native rejects.
  // Group titles and row labels serve as keys, so they must be unique among their siblings.
  return (
    <>
      <FactGrid
        perRow={2}
        facts={[
          { label: 'YEAR', value: `${vehicle.year ?? '—'}` },
          { label: 'MILEAGE', value: formatMileage(vehicle.mileage) },
          { label: 'FUEL', value: vehicle.fuelType },
          { label: 'GEARBOX', value: vehicle.transmission },
        ]}
      />
      <SellerDigest auction={auction} />
      {description ? (
        <PageSection title="DESCRIPTION">
          <ListingText>{description}</ListingText>
        </PageSection>
      ) : null}
      <SellerVideos urls={vehicle.videoUrls} />
      {vehicle.isImported || (writeOffCategory && writeOffCategory !== 'NONE') ? (
        <View style={styles.warnings}>
          {vehicle.isImported ? (
            <StatusNote
              tone="waiting"
              icon="globe-outline"
              text="Imported vehicle — This listing is marked as an import so buyers can take that into account before bidding."
            />
          ) : null}
          {writeOffCategory && writeOffCategory !== 'NONE' ? (
            <StatusNote
              tone="waiting"
              icon="warning-outline"
              text={`${replaceUnderscores(writeOffCategory)} Write-off — Review condition carefully before bidding.`}
            />
          ) : null}
        </View>
      ) : null}
      <PageSection isCollapsible title="SPECIFICATIONS">
        {getVehicleSpecs(vehicle).map(({ title, rows }) => (
          <View key={title} style={styles.group}>
            <AppText kind="caption" role="heading" aria-level={3}>
              {title}
            </AppText>
            <RowsCard>
              {rows.map((row) => (
                <FactRow dense key={row.label} {...row} />
              ))}
            </RowsCard>
          </View>
        ))}
      </PageSection>
      <BuyerVehicleFacts record={listing} />
      {features?.length ? (
        <PageSection isCollapsible title={`FEATURES & OPTIONS (${features.length})`}>
          <TickList items={features} />
        </PageSection>
      ) : null}
      <AuctionTerms auction={auction} />
      <ConditionReport vehicle={vehicle} damage={damage} hasScrolled={hasScrolled} />
      <AppText kind="note">
        All transactions are arranged directly between buyer and seller. A chat opens automatically when the
        auction ends with the winner.
      </AppText>
    </>
  );
}

/**
 * A component of its own, so the time hook can update this card without rendering the whole tab
 * again.
 */
function AuctionTerms({ auction }: { auction: Auction }) {
  // The planned start is the only moment watched, so the answer can change once it passes. While
  // something blocks the start, both rows get `null` instead of a date, since a planned end means
  // nothing without its start.
  const hasTimes = getStartBlocker(auction, useLatestPassedTime([Date.parse(auction.startTime)])) === null;
  // Accepts `unknown` because `numberFrom` does the conversion, which lets every amount in this
  // card share one path.
  const pounds = (amount: unknown) => formatPounds(numberFrom(amount), 'asGiven');
  // Buy It Now is optional: a missing price or a numeric zero leaves out its row, while the other
  // four rows always appear.
  return (
    <PageSection title="AUCTION DETAILS">
      <RowsCard>
        <FactRow dense label="Starting Bid" value={pounds(auction.startingBid)} />
        {auction.buyItNowPrice ? (
          <FactRow dense label="Buy It Now" value={pounds(auction.buyItNowPrice)} />
        ) : null}
        <FactRow dense label="Min Increment" value={pounds(auction.minIncrement)} />
        <FactRow dense label="Starts" value={formatShortDateTime(hasTimes ? auction.startTime : null)} />
        <FactRow dense label="Ends" value={formatShortDateTime(hasTimes ? auction.endTime : null)} />
      </RowsCard>
    </PageSection>
  );
}

const styles = StyleSheet.create({
  warnings: { gap: 8 },
  group: { gap: 8 },
});
