import type { ComponentProps } from 'react';
import type { ApiListing } from '@/data/listings/apiListing';
import { listingStatusBadge } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import { ListRow } from '@/ui/ListRow';
import { ownListingPrice } from './ownListingPrice';

type OwnListingRowProps = Partial<ComponentProps<typeof ListRow>> & { listing: ApiListing };

/** An own listing as every list of its seller shows it: what it is, what it costs, how it stands. */
export const OwnListingRow = ({ listing, ...row }: OwnListingRowProps) => (
  <ListRow
    title={listingTitle(listing)}
    photo={listing.images?.[0] ?? null}
    figure={ownListingPrice(listing)}
    badge={listingStatusBadge(listing)}
    {...row}
  />
);
