import { formatPounds, numberFrom } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';

/** A draft may have no price yet: the server then sends none, or 0. */
export const ownListingPrice = ({ price }: ApiListing): string =>
  formatPounds(numberFrom(price) || null, 'asGiven');
