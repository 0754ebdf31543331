import { StyleSheet, View } from 'react-native';
import { formatMileage, formatPounds, inWords, numberFrom, ukShortMoment } from '@/core/formats';
import type { Loaded } from '@/core/loading/useLoad';
import { useLastMoment } from '@/core/useNow';
import type { Auction, AuctionListing } from '@/data/auctions/auctionsApi';
import { startObstacle } from '@/data/auctions/auctionTexts';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import type { DamageRecord } from '@/data/listings/damageApi';
import { ListingText } from '@/features/vehicle/offered/cards/ListingText';
import { ConditionReport } from '@/features/vehicle/offered/damage/ConditionReport';
import { FactGrid } from '@/features/vehicle/offered/FactGrid';
import { BuyerVehicleFacts } from '@/features/vehicle/offered/facts/BuyerVehicleFacts';
import { PageSection } from '@/features/vehicle/offered/PageSection';
import { FactRow } from '@/ui/FactRow';
import { RowsCard } from '@/ui/RowsCard';
import { StateNote } from '@/ui/StateNote';
import { TickList } from '@/ui/TickList';
import { Words } from '@/ui/Words';
import { auctionSpecs } from './auctionSpecs';
import { SellerDigest } from './SellerDigest';
import { SellerVideos } from './SellerVideos';

interface DetailsTabProps {
  auction: Auction;
  listing: AuctionListing;
  damage: Loaded<DamageRecord[]>;
  isReading: boolean;
}

/** The vehicle in detail, and the auction's terms. */
export function DetailsTab({ auction, listing, damage, isReading }: DetailsTabProps) {
  const vehicle = mapApiListingToCarListing({
    ...listing,
    zeroTo60Mph: listing.zeroToSixty ?? listing.zeroTo60Mph,
    topSpeedMph: listing.topSpeed ?? listing.topSpeedMph,
  });
  const { description, features, writeOffCategory } = vehicle;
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
            <StateNote
              tone="waiting"
              icon="globe-outline"
              text="Imported vehicle — This listing is marked as an import so buyers can take that into account before bidding."
            />
          ) : null}
          {writeOffCategory && writeOffCategory !== 'NONE' ? (
            <StateNote
              tone="waiting"
              icon="warning-outline"
              text={`${inWords(writeOffCategory)} Write-off — Review condition carefully before bidding.`}
            />
          ) : null}
        </View>
      ) : null}
      <PageSection folds title="SPECIFICATIONS">
        {auctionSpecs(vehicle).map(({ title, rows }) => (
          <View key={title} style={styles.group}>
            <Words kind="caption" role="heading" aria-level={3}>
              {title}
            </Words>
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
        <PageSection folds title={`FEATURES & OPTIONS (${features.length})`}>
          <TickList items={features} />
        </PageSection>
      ) : null}
      <AuctionTerms auction={auction} />
      <ConditionReport vehicle={vehicle} damage={damage} isReading={isReading} />
      <Words kind="note">
        All transactions are arranged directly between buyer and seller. A chat opens automatically when the
        auction ends with the winner.
      </Words>
    </>
  );
}

function AuctionTerms({ auction }: { auction: Auction }) {
  const hasTimes = startObstacle(auction, useLastMoment([Date.parse(auction.startTime)])) === null;
  const pounds = (amount: unknown) => formatPounds(numberFrom(amount), 'asGiven');
  return (
    <PageSection title="AUCTION DETAILS">
      <RowsCard>
        <FactRow dense label="Starting Bid" value={pounds(auction.startingBid)} />
        {auction.buyItNowPrice ? (
          <FactRow dense label="Buy It Now" value={pounds(auction.buyItNowPrice)} />
        ) : null}
        <FactRow dense label="Min Increment" value={pounds(auction.minIncrement)} />
        <FactRow dense label="Starts" value={ukShortMoment(hasTimes ? auction.startTime : null)} />
        <FactRow dense label="Ends" value={ukShortMoment(hasTimes ? auction.endTime : null)} />
      </RowsCard>
    </PageSection>
  );
}

const styles = StyleSheet.create({
  warnings: { gap: 8 },
  group: { gap: 8 },
});
