import { useNavigation } from '@react-navigation/native';
import { formatPounds, formatWeekdayTime, numberFrom } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import type { ApiListing, ListingAuctionSummary } from '@/data/listings/apiListing';
import { findRawListing } from '@/data/listings/listingsApi';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FactTable } from '@/ui/FactTable';

function getAuctionFacts({ startTime, endTime, startingBid, buyItNowPrice }: ListingAuctionSummary) {
  const formatAmount = (amount: unknown) => formatPounds(numberFrom(amount), 'asGiven');
  return [
    ...(startTime ? [{ label: 'START', value: formatWeekdayTime(startTime) }] : []),
    ...(endTime ? [{ label: 'END', value: formatWeekdayTime(endTime) }] : []),
    { label: 'OPENING BID', value: formatAmount(startingBid) },
    // `GET /listings/:id` may leave out `buyItNowPrice`.
    ...(buyItNowPrice == null ? [] : [{ label: 'BUY IT NOW PRICE', value: formatAmount(buyItNowPrice) }]),
  ];
}

/** Shown instead of the auction fields when an existing listing is edited. */
export function LockedAuctionTerms({ listing }: { listing: ApiListing }) {
  const navigation = useNavigation();
  // Reloads on focus, as the seller may have created an auction in My Auctions.
  const { data } = useLoad(() => findRawListing(listing.id));
  const { id, auction } = data ?? listing;
  // `preselectListingId` opens the form for a new auction.
  const params = auction ? undefined : { preselectListingId: id };
  return (
    <SectionBox title="Auction terms" accent={Colors.warning}>
      <AppText>
        {auction
          ? 'You can’t change auction terms here. Manage this auction in My Auctions.'
          : 'No auction yet. Save any changes first, then create one in My Auctions.'}
      </AppText>
      {auction ? <FactTable facts={getAuctionFacts(auction)} /> : null}
      <Button
        variant="outline"
        label="My Auctions"
        onPress={() => navigation.navigate('SellerAuctions', params)}
      />
    </SectionBox>
  );
}
