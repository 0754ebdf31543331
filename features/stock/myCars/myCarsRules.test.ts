/*
 * Checks the paging, the status filters and the choice of the next step in `myCarsRules`. The
 * tables give the input first and the expected result after it.
 */
import type { ApiListing } from '@/data/listings/apiListing';
import { getCarsOnPage, getNextStep, getStatusFilters } from './myCarsRules';

/**
 * Gives 11 active cars (ids 0 to 10), 13 sold ones (11 to 23) and one without a status (24), which
 * only 'ALL' includes.
 */
const cars = Array.from({ length: 25 }, (_, index) => ({
  id: String(index),
  status: index < 11 ? 'ACTIVE' : index < 24 ? 'SOLD' : null,
}));

test.each<[string, number, { first?: string; count: number; page: number; pages: number }]>([
  ['ALL', 1, { first: '0', count: 10, page: 1, pages: 3 }],
  ['ALL', 3, { first: '20', count: 5, page: 3, pages: 3 }],
  // Page 3 no longer exists, as cars were sold in the meantime.
  ['ACTIVE', 3, { first: '10', count: 1, page: 2, pages: 2 }],
  ['DRAFT', 1, { first: undefined, count: 0, page: 1, pages: 1 }],
])('with the filter %s, page %i shows %j', (filter, requestedPage, expected) => {
  // For 'ACTIVE', 11 matches make 2 pages, so page 3 becomes 2 and holds only id 10. 'DRAFT'
  // matches nothing but still reports page 1 of 1.
  const { items, page, pages } = getCarsOnPage(cars, filter, requestedPage);
  expect({ first: items[0]?.id, count: items.length, page, pages }).toEqual(expected);
});

test('each channel has its own status filters', () => {
  // Joining the labels checks their order as well as their text.
  const labels = (channel: 'Listings' | 'Auctions') =>
    getStatusFilters(channel)
      .map(({ label }) => label)
      .join(', ');
  expect(labels('Listings')).toBe(
    'All, active, draft, pending review, offer accepted, sold, withdrawn, rejected',
  );
  expect(labels('Auctions')).toBe('All, active, scheduled, ended, cancelled');
});

/**
 * Without a status, the listing is of the auction type but has no auction yet.
 */
const createLot = (status?: string): Partial<ApiListing> => ({
  type: 'AUCTION',
  auction: status ? { id: 'a', status } : null,
});

// The rows with a lot show the precedence: an existing auction wins even over 'SOLD', unless it
// was cancelled. An active lot with a cancelled auction gets 'Manage status', not 'Mark Sold'.
test.each<[Partial<ApiListing>, string, string]>([
  [{ status: 'ACTIVE' }, 'markSold', 'Mark Sold'],
  [{ status: 'OFFER_ACCEPTED' }, 'acceptedOffer', 'Mark Sold'],
  [{ status: 'DRAFT' }, 'menu', 'Manage draft'],
  [{ status: 'REJECTED' }, 'menu', 'Review rejection'],
  [{ status: 'WITHDRAWN' }, 'menu', 'Manage status'],
  [{}, 'menu', 'Manage status'],
  [{ status: 'ACTIVE', ...createLot('ACTIVE') }, 'auction', 'Manage auction'],
  [{ status: 'SOLD', ...createLot('ENDED') }, 'auction', 'Manage auction'],
  [{ status: 'ACTIVE', ...createLot('CANCELLED') }, 'menu', 'Manage status'],
  [{ status: 'DRAFT', ...createLot() }, 'menu', 'Manage draft'],
])('the next step for a car with %j is %s, labelled "%s"', (listing, step, label) => {
  expect(getNextStep({ id: 'x', ...listing })).toEqual({ step, label });
});
