/*
 * Shows one auction as a row with its title, photo, year, mileage and status badge. Its button
 * opens the seller's auctions focused on this one.
 */
import { useNavigation } from '@react-navigation/native';
import { formatCount } from '@/core/formats';
import type { Auction } from '@/data/auctions/auctionsApi';
import { auctionStatusBadge, auctionTitle } from '@/data/auctions/auctionTexts';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';

export function AuctionCarCard({ auction }: { auction: Auction }) {
  const navigation = useNavigation();
  const { listing } = auction;
  const title = auctionTitle(auction, 'Vehicle');
  // The auction's own mileage takes precedence over the listing's. With `??`, a recorded 0 is kept
  // and later shown as a mileage, while a missing value leaves the fact out.
  const mileage = auction.mileage ?? listing?.mileage;
  return (
    <ListRow
      title={title}
      photo={listing?.images?.[0] ?? null}
      facts={[
        listing?.year ? String(listing.year) : 'Year not recorded',
        mileage != null && `${formatCount(mileage)} miles`,
      ]}
      badge={auctionStatusBadge(auction)}
    >
      <Button
        size="sm"
        fullWidth
        variant="outline"
        label="Manage auction"
        accessibilityHint={title}
        onPress={() => navigation.navigate('SellerAuctions', { focusAuctionId: auction.id })}
      />
    </ListRow>
  );
}
