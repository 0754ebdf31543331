/*
 * Renders the vehicle and auction cards, and the small parts they carry, and checks what they say
 * and what a press does. Listings go through the real `mapApiListingToCarListing`, so the tests
 * cover the way from an API listing to the words on screen. Many cases are about missing data, for
 * which a card must neither fail nor invent a value.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import type { Auction } from '@/data/auctions/auctionsApi';
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { button, press } from '@/scripts/jest/openApp';
import { ImageCarousel } from '../photos/ImageCarousel';
import { AuctionCardTrustBadges } from './AuctionCardTrustBadges';
import { GradeChip } from './GradeChip';
import { HorizontalVehicleCard } from './HorizontalVehicleCard';
import { LiveAuctionCard } from './LiveAuctionCard';
import { VehicleCard } from './VehicleCard';
import { WishlistHeart } from './WishlistHeart';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // The cards are rendered outside a navigator, where the real hook would throw.
  useIsFocused: () => true,
}));

/**
 * An active classified car at 850, without year, mileage or gearbox. A test names only what
 * differs.
 */
const car = (changes: Partial<ApiListing> = {}) =>
  mapApiListingToCarListing({
    id: 'car',
    make: 'Kia',
    model: 'Niro',
    price: 850,
    status: 'ACTIVE',
    type: 'CLASSIFIED',
    ...changes,
  });

const handlePress = jest.fn();
const handleWarranty = jest.fn();
// The handlers are shared by the tests, so calls left from one would spoil the counts of the next.
beforeEach(() => jest.clearAllMocks());

const result = (changes?: Partial<ApiListing>) =>
  render(<HorizontalVehicleCard listing={car(changes)} onPress={handlePress} onWarranty={handleWarranty} />);

test('a result opens its vehicle and offers a warranty', () => {
  result({ bannerLabel: 'Weekend Deal' });
  for (const text of ['£850.00', 'Retail asking price', 'OFFERS WELCOME', 'Weekend Deal'])
    screen.getByText(text);
  press('View Details');
  expect(handlePress).toHaveBeenCalledWith('car');
  press('Get a warranty quote for this car');
  expect(handleWarranty).toHaveBeenCalled();
});

// Each row gives the changes to the car, the texts that must show and those that must not. In the
// last row a missing price mustn't be read as zero pounds.
test.each<[string, Partial<ApiListing>, string[], string[]]>([
  [
    'sold',
    { status: 'SOLD', bannerLabel: 'Weekend Deal' },
    ['SOLD', 'View Sold Vehicle'],
    ['Weekend Deal', 'OFFERS WELCOME', 'Get a warranty quote for this car'],
  ],
  [
    'about to be sold',
    { status: 'OFFER_ACCEPTED' },
    ['SALE PENDING', 'View Sale Pending'],
    ['OFFERS WELCOME', 'Get a warranty quote for this car'],
  ],
  [
    'at auction',
    { type: 'AUCTION', auction: { id: 'a', status: 'ACTIVE', startingBid: 900, buyItNowPrice: 2000 } },
    ['£900', 'Starting bid', 'Buy It Now £2,000', 'View auction'],
    ['OFFERS WELCOME', 'Get a warranty quote for this car'],
  ],
  ['without a price', { price: null }, ['Price unavailable'], ['£0.00']],
])('a result that is %s', (_state, changes, shown, missing) => {
  result(changes);
  for (const text of shown) screen.getByText(text);
  // `queryByText` gives null for a missing text, where `getByText` would throw.
  for (const text of missing) expect(screen.queryByText(text)).toBeNull();
});

test('photos keep their width while another screen covers the card', () => {
  result();
  // A covered card may be laid out again with a width of 0. The carousel must keep the 300 it had
  // before.
  for (const width of [300, 0])
    fireEvent(screen.getByText('Kia Niro'), 'layout', { nativeEvent: { layout: { width } } });
  expect(screen.UNSAFE_getByType(ImageCarousel).props.width).toBe(300);
});

test('a caravan has no history report to show', () => {
  result({ badgeTier: 'PREMIUM', bodyType: 'CARAVAN' });
  screen.getByText('PREMIUM');
  expect(screen.queryByText('History Report Included')).toBeNull();
});

test('a card makes nothing up', () => {
  render(<VehicleCard listing={car({ price: null })} onPress={handlePress} />);
  screen.getByText('Price unavailable');
  screen.getByText('Gearbox: Not specified');
  // Two facts that this car lacks, each shown as a dash.
  expect(screen.getAllByText('—')).toHaveLength(2);
  fireEvent.press(screen.getByRole('button', { name: /Niro/ }));
  expect(handlePress).toHaveBeenCalledWith('car');
});

test('an auction is told and opened even without its vehicle', () => {
  // This auction has no `listing`, and its `endTime` isn't a date, so the countdown must stand at
  // zero.
  render(
    <LiveAuctionCard
      auction={{ id: 'a', startingBid: '500', endTime: 'soon' } as Auction}
      onPress={handlePress}
    />,
  );
  for (const text of ['LIVE', 'STARTING BID', '£500', '00:00:00']) screen.getByText(text);
  // Without a vehicle to name, the card's button is found by the text of its empty photo.
  press('Vehicle photo unavailable');
  expect(handlePress).toHaveBeenCalledTimes(1);
});

test('a heart follows its own vehicle alone', () => {
  const draw = jest.fn();
  render(
    <>
      <WishlistHeart listing={car()} />
      <Profiler id="other" onRender={draw}>
        <WishlistHeart listing={car({ id: 'other' })} />
      </Profiler>
    </>,
  );
  expect(screen.getAllByRole('button', { name: 'Save to watchlist' })).toHaveLength(2);
  // Forgets the first render, so that any call from here on comes from the change to the store.
  draw.mockClear();
  act(() => useWatchlistStore.setState({ savedIds: new Set(['car']) }));
  button('Remove from watchlist');
  button('Save to watchlist');
  expect(draw).not.toHaveBeenCalled();
});

// A grade may come as a number or as text. 0, 2.5 and null are no grades and draw nothing. `as
// const` keeps each variant a literal type, as the prop needs.
test.each([
  [3, 'chip', 'Grade 3'],
  ['2', 'pill', 'Grade 2 — Great'],
  [1, 'full', 'EXTERIOR GRADE 1'],
  [0, 'chip', null],
  [2.5, 'chip', null],
  [null, 'pill', null],
] as const)('the grade %s as a %s reads %s', (grade, variant, text) => {
  render(<GradeChip grade={grade} variant={variant} />);
  if (text) screen.getByText(text);
  else expect(screen.toJSON()).toBeNull();
});

test('trust badges stand in the order of their weight', () => {
  // Gives the texts in the order in which they are drawn, so comparing arrays checks the order
  // too.
  const labels = (badges: React.ComponentProps<typeof AuctionCardTrustBadges>) => {
    render(<AuctionCardTrustBadges {...badges} />);
    return screen.queryAllByText(/./).map(({ props }) => props.children);
  };
  expect(labels({ badgeTier: 'BASIC' })).toEqual([]);
  // `PREMIUM` alone accounts for both "VERIFIED" and "VIN REPORT", and the three flags for one
  // badge each.
  expect(labels({ badgeTier: 'PREMIUM', isFeatured: true, isImported: true, isDepartedSale: true })).toEqual([
    'FEATURED',
    'IMPORTED VEHICLE',
    'VERIFIED',
    'VIN REPORT',
    'ESTATE',
  ]);
});
