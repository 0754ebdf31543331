import type { ApiListing } from '@/data/listings/apiListing';
import { auctionChip } from './auctionChip';

const twin = (type: 'AUCTION' | 'CLASSIFIED', status?: string): Partial<ApiListing> => ({
  linkedListingId: 't',
  linkedListing: { id: 't', type, auction: status ? { id: 'a', status } : null },
});
const existing = { focusListingId: 't' };
const wanted = { preselectListingId: 'x' };

test.each<[Partial<ApiListing>, string | undefined, object | undefined]>([
  [{ status: 'ACTIVE' }, 'Also list on auction', wanted],
  [{ status: 'DRAFT' }, undefined, undefined],
  [{ status: 'ACTIVE', type: 'AUCTION' }, undefined, undefined],
  [{ status: 'ACTIVE', type: 'AUCTION', ...twin('CLASSIFIED') }, undefined, undefined],
  [{ status: 'ACTIVE', ...twin('AUCTION', 'ACTIVE') }, 'Linked auction — LIVE', existing],
  [{ status: 'ACTIVE', ...twin('AUCTION', 'SCHEDULED') }, 'Linked auction — SCHEDULED', existing],
  [{ status: 'SOLD', ...twin('AUCTION') }, 'Linked auction', existing],
])('a listing with %j has the way "%s"', (listing, text, params) => {
  const chip = auctionChip({ id: 'x', ...listing });
  expect(chip?.text).toBe(text);
  expect(chip?.params).toEqual(params);
});
