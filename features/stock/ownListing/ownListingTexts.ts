import { formatPounds, numberFrom } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import { vehicleName } from '@/data/listings/vehicleName';

export const ownListingTitle = (listing: ApiListing): string =>
  listing.title || vehicleName(listing) || 'Untitled';

/** A draft may have no price yet: the server then sends none, or 0. */
export const ownListingPrice = ({ price }: ApiListing): string =>
  formatPounds(numberFrom(price) || null, 'asGiven');
