/*
 * Shows one of the user's own listings as a `ListRow`, with its title, first photo, price and
 * status badge.
 */
import type { ComponentProps } from 'react';
import type { ApiListing } from '@/data/listings/apiListing';
import { listingStatusBadge } from '@/data/listings/listingStatus';
import { listingTitle } from '@/data/listings/vehicleName';
import { ListRow } from '@/ui/ListRow';
import { ownListingPrice } from './ownListingPrice';

type OwnListingRowProps = Partial<ComponentProps<typeof ListRow>> & { listing: ApiListing };

/**
 * `row` is spread last, so a caller can replace any of these values, for example the badge.
 */
export const OwnListingRow = ({ listing, ...row }: OwnListingRowProps) => (
  <ListRow
    title={listingTitle(listing)}
    photo={listing.images?.[0] ?? null}
    figure={ownListingPrice(listing)}
    badge={listingStatusBadge(listing)}
    {...row}
  />
);
