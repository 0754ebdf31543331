import { useNavigation } from '@react-navigation/native';
import { formatCount } from '@/core/formats';
import type { Auction, AuctionStatus } from '@/data/auctions/auctionsApi';
import { vehicleName } from '@/data/listings/vehicleName';
import type { Tone } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';

const tones: Record<AuctionStatus, Tone> = {
  ACTIVE: 'good',
  SCHEDULED: 'planned',
  ENDED: 'over',
  CANCELLED: 'over',
};

/** A car that is or was up for auction. */
export function AuctionCarCard({ auction: { listing, listingId, status } }: { auction: Auction }) {
  const navigation = useNavigation();
  return (
    <ListRow
      title={listing?.title || vehicleName(listing) || 'Vehicle'}
      photo={listing?.images?.[0] ?? null}
      facts={[
        listing?.year ? String(listing.year) : 'Year not recorded',
        listing?.mileage != null && `${formatCount(listing.mileage)} miles`,
      ]}
      badge={{ label: status === 'ACTIVE' ? 'LIVE' : status, tone: tones[status] }}
    >
      <Button
        size="sm"
        fullWidth
        variant="outline"
        label="Manage auction"
        onPress={() => navigation.navigate('SellerAuctions', { focusListingId: listingId || listing?.id })}
      />
    </ListRow>
  );
}
