/*
 * Checks the rules for matching, counting and sorting auctions. The match cases start from one car
 * and change only the fields that matter, so each row reads as filters, listing changes and
 * expected result. Sorting is checked in each order on the same three lots.
 */
import type { AuctionListing } from '@/data/auctions/auctionsApi';
import { minutesFromNoon } from '@/features/auctions/detail/testAuction';
import {
  type AuctionFilters,
  compareAuctions,
  countActiveAuctionFilters,
  INITIAL_AUCTION_FILTERS,
  matchesAuctionFilters,
} from './auctionFilters';
import { createTestLot } from './testLot';

/**
 * Some values sit exactly on a tested limit, such as 2018 and 60,000, which shows that limits are
 * inclusive. The fuel code is normalized to "petrolpluginhybrid", which ends in "hybrid" and
 * "pluginhybrid" but not in "petrol".
 */
const golf = {
  make: 'Volkswagen',
  model: 'Golf GTI',
  year: 2018,
  mileage: 60_000,
  fuelType: 'PETROL_PLUGIN_HYBRID',
  transmission: 'SEMI_AUTOMATIC',
  bodyType: 'SEDAN',
  location: 'Leeds, West Yorkshire',
};

// "York City" fails because "yorkcity" isn't part of "leeds,westyorkshire". A limit such as "any"
// has no amount and so excludes nothing.
test.each<[Partial<AuctionFilters>, Partial<AuctionListing>, boolean]>([
  [{ makes: ['Mercedes-Benz'] }, { make: 'MERCEDES BENZ' }, true],
  [{ makes: ['Audi', 'Kia'] }, {}, false],
  [{ model: ' golfgti ' }, {}, true],
  [{ model: 'polo' }, {}, false],
  [{ bodyTypes: ['SEDAN'] }, {}, true],
  [{ bodyTypes: ['MPV'] }, { bodyType: 'MINIVAN' }, false],
  [{ bodyTypes: ['SUV'] }, { bodyType: null, category: 'SUV' }, true],
  [{ fuelTypes: ['Hybrid'] }, {}, true],
  [{ fuelTypes: ['Hybrid'] }, { fuelType: 'DIESEL_HYBRID' }, true],
  [{ fuelTypes: ['Plug-in Hybrid'] }, {}, true],
  [{ fuelTypes: ['Plug-in Hybrid'] }, { fuelType: 'HYBRID' }, false],
  [{ fuelTypes: ['Petrol'] }, {}, false],
  [{ fuelTypes: ['Petrol'] }, { fuelType: null }, false],
  [{ transmissions: ['Manual', 'Semi-Automatic'] }, {}, true],
  [{ transmissions: ['Automatic'] }, {}, false],
  [{ minYear: '2018', maxYear: '2018' }, {}, true],
  [{ minYear: '2019' }, {}, false],
  [{ maxYear: '2017' }, {}, false],
  [{ minYear: '1990' }, { year: null }, false],
  [{ maxMileage: '60,000' }, {}, true],
  [{ maxMileage: '59999' }, {}, false],
  [{ maxMileage: 'any' }, {}, true],
  [{ minBid: '£1,500', maxBid: '1500' }, {}, true],
  [{ minBid: '1501' }, {}, false],
  [{ maxBid: '1499' }, {}, false],
  [{ location: 'leeds' }, {}, true],
  [{ location: 'York City' }, {}, false],
  [{ deliveryAvailable: true }, { deliveryAvailable: true }, true],
  [{ deliveryAvailable: true }, {}, false],
])('the filters %j match an auction with %j: %s', (filters, listing, isMatch) => {
  const item = createTestLot({ ...golf, ...listing });
  // 1500 is the bid, so a minimum of 1501 and a maximum of 1499 both miss by one.
  expect(matchesAuctionFilters(item, { ...INITIAL_AUCTION_FILTERS, ...filters }, 1500)).toBe(isMatch);
});

test('counts each group of filters once, but not the sort order', () => {
  const all: AuctionFilters = {
    makes: ['Kia', 'Audi'],
    model: 'x',
    bodyTypes: ['SUV'],
    fuelTypes: ['Petrol'],
    transmissions: ['CVT'],
    minYear: '1',
    maxYear: '2',
    maxMileage: '3',
    minBid: '4',
    maxBid: '5',
    location: 'Leeds',
    deliveryAvailable: true,
    sortBy: 'newest',
  };
  // Four groups under "More auction filters" plus six others: the two years count once, and so do
  // the two bids.
  expect(countActiveAuctionFilters(all)).toBe(10);
  expect(countActiveAuctionFilters({ ...INITIAL_AUCTION_FILTERS, model: ' ', sortBy: 'newest' })).toBe(0);
});

test('sorts auctions, with missing times last', () => {
  // The timeless lot comes first in the array, so both time orders have to move it to the end. The
  // late lot is priced by its bid of 3000, not by its starting bid of 500, so it comes last from
  // low to high.
  const lots = [
    createTestLot({ id: 'timeless' }, { endTime: '', createdAt: undefined, startingBid: 2000 }),
    createTestLot(
      { id: 'late' },
      { endTime: minutesFromNoon(90), createdAt: minutesFromNoon(-10), startingBid: 500 },
      3000,
    ),
    createTestLot(
      { id: 'soon' },
      { endTime: minutesFromNoon(5), createdAt: minutesFromNoon(-90), startingBid: 900 },
    ),
  ];
  // `toSorted` copies, so each order starts from the same array.
  const getSortedIds = (order: AuctionFilters['sortBy']) =>
    lots.toSorted(compareAuctions(order)).map(({ id }) => id);
  expect(getSortedIds('ending_soon')).toEqual(['soon', 'late', 'timeless']);
  expect(getSortedIds('newest')).toEqual(['late', 'soon', 'timeless']);
  expect(getSortedIds('bid_low')).toEqual(['soon', 'timeless', 'late']);
  expect(getSortedIds('bid_high')).toEqual(['late', 'timeless', 'soon']);
});
