/*
 * Checks the chip's text and route params for seven listings, from a plain active one to a sold
 * one with a linked auction. A row without a chip expects `undefined` for both.
 */
import type { ApiListing } from '@/data/listings/apiListing';
import { getAuctionChip } from './auctionChip';

/**
 * Without a `status`, `auction` is `null`, so the linked listing can be recognized as an auction
 * only by its type.
 */
const linkedTo = (type: 'AUCTION' | 'CLASSIFIED', status?: string): Partial<ApiListing> => ({
  linkedListingId: 't',
  linkedListing: { id: 't', type, auction: status ? { id: 'a', status } : null },
});
const linkedAuctionParams = { focusListingId: 't' };
/**
 * The test gives each listing the id 'x', and `linkedTo` gives the linked one 't', so mixed-up ids
 * would fail.
 */
const newAuctionParams = { preselectListingId: 'x' };

test.each<[Partial<ApiListing>, string | undefined, object | undefined]>([
  [{ status: 'ACTIVE' }, 'Also list on auction', newAuctionParams],
  [{ status: 'DRAFT' }, undefined, undefined],
  [{ status: 'ACTIVE', type: 'AUCTION' }, undefined, undefined],
  [{ status: 'ACTIVE', type: 'AUCTION', ...linkedTo('CLASSIFIED') }, undefined, undefined],
  [{ status: 'ACTIVE', ...linkedTo('AUCTION', 'ACTIVE') }, 'Linked auction — LIVE', linkedAuctionParams],
  [
    { status: 'ACTIVE', ...linkedTo('AUCTION', 'SCHEDULED') },
    'Linked auction — SCHEDULED',
    linkedAuctionParams,
  ],
  [{ status: 'SOLD', ...linkedTo('AUCTION') }, 'Linked auction', linkedAuctionParams],
])('a listing with %j shows the link "%s"', (listing, text, params) => {
  // A `null` chip becomes `undefined` through `?.`, as the rows expect.
  const chip = getAuctionChip({ id: 'x', ...listing });
  expect(chip?.text).toBe(text);
  expect(chip?.params).toEqual(params);
});
