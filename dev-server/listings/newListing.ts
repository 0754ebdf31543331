import { randomUUID } from 'node:crypto';
import { now } from '../kit/time';
import type { Listing } from './records';

type Named = Pick<Listing, 'id' | 'year' | 'make' | 'model'> & { title?: string };

/** The listing's name in web addresses. */
export const slugOf = ({ id, year, make, model, title = '' }: Named): string =>
  `${make ? [year, make, model].filter(Boolean).join(' ') : title} ${id.slice(0, 6)}`
    .trim()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-');

/** The same vehicle, offered the other way as well. Each of the two knows the other. */
export function alsoOffer(listing: Listing, changes: Partial<Listing>, id: string = randomUUID()): Listing {
  listing.linkedListingId = id;
  return {
    ...listing,
    isFeatured: false,
    bannerLabel: null,
    rejectionReason: null,
    viewCount: 0,
    createdAt: now(),
    ...changes,
    id,
    slug: slugOf({ ...listing, id }),
    linkedListingId: listing.id,
  };
}
