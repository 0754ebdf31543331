/*
 * Tests how API listings become inventory items and how the rules then filter, sort, count and
 * choose actions for them. The items are made by `createItem`, which runs the real `mapApiListing`
 * with a fixed clock, so the rule tests also depend on the conversion.
 */
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListing } from './inventoryItem';
import {
  getPrimaryAction,
  getSecondaryActions,
  getStatusOptions,
  getVisibleItems,
  type InventoryView,
  type StockCardAction,
} from './inventoryRules';

const now = Date.parse('2026-03-10T12:00:00Z');
const createItem = (listing: Partial<ApiListing> = {}) => mapApiListing({ id: 'car', ...listing }, now);

// Each row lists only the fields it is about, as `toMatchObject` ignores the rest. The dates check
// the rounding: 8 March 13:00 is 47 hours before `now` and counts as 1 day, and a time two minutes
// after `now` gives 0, not a negative age.
test.each<[Partial<ApiListing>, object]>([
  [{}, { title: 'Untitled', price: '–', rawPrice: 0, daysListed: 0, status: 'OTHER', visibility: '' }],
  [{ year: 2019, model: 'Golf' }, { title: '2019 Golf' }],
  [{ vrm: null, registrationNumber: ' ab12 cde ' }, { registration: 'AB12 CDE' }],
  [{ price: '12500.5' }, { price: '£12,500.5', rawPrice: 12_500.5 }],
  [{ status: 'OFFER_ACCEPTED' }, { status: 'SALE_PENDING', visibility: 'OFFER_ACCEPTED' }],
  [{ createdAt: '2026-03-08T13:00:00Z' }, { daysListed: 1 }],
  [{ createdAt: '2026-03-10T12:02:00Z' }, { daysListed: 0 }],
  [{ _count: { offers: 3, leads: 4 } }, { offers: 3, leads: 4, offersStatus: '3 received' }],
])('converts the listing %j to %j', (listing, expected) =>
  expect(createItem(listing)).toMatchObject(expected),
);

/**
 * Two ids describe the age, but "free" has no price and so a `rawPrice` of 0. That puts it first
 * for "price-low" and last for "price-high".
 */
const stock = [
  createItem({
    id: 'old',
    title: 'Kia Ceed',
    vrm: 'AB12 CDE',
    status: 'ACTIVE',
    createdAt: '2026-01-01',
    price: 5000,
  }),
  createItem({
    id: 'free',
    title: 'Ford Ka',
    transmission: 'MANUAL',
    status: 'DRAFT',
    createdAt: '2026-02-01',
  }),
  createItem({
    id: 'new',
    title: 'Audi A3 35 TFSI Sportback',
    make: 'Audi',
    status: 'ACTIVE',
    createdAt: '2026-03-01',
    price: 12_500,
  }),
];

// The string holds the expected ids in order. "Drafts" isn't a filter label, unlike "Draft", so
// all vehicles appear. "active" matches the API status kept in `visibility`, and "ia3" finds
// nothing, because a match may not run from "Audi" into "A3".
test.each<[Partial<InventoryView>, string]>([
  [{}, 'new free old'],
  [{ sort: 'price-high' }, 'new old free'],
  [{ sort: 'price-low' }, 'free old new'],
  [{ filter: 'Live' }, 'new old'],
  [{ filter: 'Drafts' }, 'new free old'],
  [{ filter: 'Sold' }, ''],
  [{ search: ' ab12c ' }, 'old'],
  [{ search: 'active' }, 'new old'],
  [{ search: '£12' }, 'new'],
  [{ search: 'ia3' }, ''],
  [{ search: 'a3  sportback' }, 'new'],
  [{ search: 'audi back' }, ''],
  [{ search: 'audi 3' }, ''],
  [{ search: 'manual', filter: 'Live' }, ''],
])('with %j the list shows %j', (view, ids) => {
  const visible = getVisibleItems(stock, { filter: 'All', search: '', sort: 'newest', ...view });
  expect(visible.map(({ id }) => id).join(' ')).toBe(ids);
});

test('each status filter shows its number of vehicles', () => {
  const labels = getStatusOptions(stock).map(({ label }) => label);
  expect(labels.slice(0, 5)).toEqual([
    'All statuses (3)',
    'Live (2)',
    'Under Review (0)',
    'Rejected (0)',
    'Draft (1)',
  ]);
  expect(getStatusOptions(undefined)[0]?.label).toBe('All statuses');
});

/**
 * Sets both the id and the object, because `putOnAuction` depends on `linkedListingId` while the
 * two retail actions read `linkedListing`.
 */
const linkedTo = (status: ApiListing['status']) => ({
  linkedListingId: 'twin',
  linkedListing: { id: 'twin', status },
});

test.each<[string, Partial<ApiListing>, StockCardAction, StockCardAction[]]>([
  ['a draft', { status: 'DRAFT' }, 'publish', ['delete']],
  ['on Retail', { status: 'ACTIVE' }, 'sold', ['boost', 'putOnAuction', 'delete']],
  ['on Retail and boosted', { status: 'ACTIVE', isFeatured: true }, 'sold', ['putOnAuction', 'delete']],
  ['on Retail and at auction', { status: 'ACTIVE', ...linkedTo('ACTIVE') }, 'sold', ['boost', 'delete']],
  ['at auction', { status: 'ACTIVE', type: 'AUCTION' }, 'manageAuction', ['alsoRetail', 'delete']],
  [
    'at auction, with a Retail draft',
    { status: 'ACTIVE', type: 'AUCTION', ...linkedTo('DRAFT') },
    'manageAuction',
    ['linkedRetail', 'delete'],
  ],
  ['withdrawn', { status: 'WITHDRAWN' }, 'sold', ['delete']],
  ['sold', { status: 'SOLD' }, 'cancelSale', ['delete']],
])('the actions for a vehicle that is %s', (_, listing, primaryAction, secondaryActions) => {
  // The slug makes `view` available in every row, so the table leaves it out and the assertions
  // add it.
  const vehicle = createItem({ ...listing, slug: 'kia' });
  expect(getPrimaryAction(vehicle)).toBe(primaryAction);
  expect(getSecondaryActions(vehicle, true)).toEqual(['view', ...secondaryActions]);
  expect(getSecondaryActions(vehicle, false)).toEqual(['view']);
});
