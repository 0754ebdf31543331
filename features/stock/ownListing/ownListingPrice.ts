import { formatPounds, numberFrom } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';

/** A draft may have no price yet: `null` or 0. */
export const ownListingPrice = ({ price }: ApiListing): string =>
  formatPounds(numberFrom(price) || null, 'asGiven');
