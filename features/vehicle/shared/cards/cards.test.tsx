/*
 * Tests the vehicle card, the watchlist heart, the grade chip and the auction trust badges by
 * rendering them and reading their text. Listings are built as API data and go through the real
 * mapping, so the cards get the same shape and defaults as in the app.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler } from 'react';
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { button } from '@/scripts/jest/openApp';
import { AuctionCardTrustBadges } from './AuctionCardTrustBadges';
import { GradeChip } from './GradeChip';
import { VehicleCard } from './VehicleCard';
import { WishlistHeart } from './WishlistHeart';

/**
 * `changes` is spread last, so a test names only the fields it cares about.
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

test('a card shows which facts are missing', () => {
  render(<VehicleCard listing={car({ price: null })} onPress={handlePress} />);
  screen.getByText('Price unavailable');
  screen.getByText('Gearbox: Not specified');
  // The fixture has neither a mileage nor a year, and each of these two specs shows a dash.
  expect(screen.getAllByText('—')).toHaveLength(2);
  fireEvent.press(screen.getByRole('button', { name: /Niro/ }));
  expect(handlePress).toHaveBeenCalledWith('car');
});

// The profiler calls `draw` whenever something inside it renders, which makes renders of the
// second heart countable.
test('a heart only renders again if its own vehicle changes', () => {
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
  // Forgets the first render, so that only renders caused by the store count.
  draw.mockClear();
  // Replaces the set, as a changed set is what subscribers are told about. The second heart still
  // selects false.
  act(() => useWatchlistStore.setState({ savedIds: new Set(['car']) }));
  button('Remove from watchlist');
  button('Save to watchlist');
  expect(draw).not.toHaveBeenCalled();
});

// Grades may be numbers or numeric strings. Zero, fractions and null render nothing at all.
test.each([
  [3, 'chip', 'Grade 3'],
  ['2', 'pill', 'Grade 2 — Great'],
  [1, 'full', 'EXTERIOR GRADE 1'],
  [0, 'chip', null],
  [2.5, 'chip', null],
  [null, 'pill', null],
] as const)('shows the grade %s as a %s with the text %s', (grade, variant, text) => {
  render(<GradeChip grade={grade} variant={variant} />);
  if (text) screen.getByText(text);
  else expect(screen.toJSON()).toBeNull();
});

test('shows trust badges in order of importance', () => {
  // Returns the texts in render order, which `toEqual` then compares along with the content.
  const labels = (badges: React.ComponentProps<typeof AuctionCardTrustBadges>) => {
    render(<AuctionCardTrustBadges {...badges} />);
    return screen.queryAllByText(/./).map(({ props }) => props.children);
  };
  expect(labels({ badgeTier: 'BASIC' })).toEqual([]);
  expect(labels({ badgeTier: 'PREMIUM', isFeatured: true, isImported: true, isDepartedSale: true })).toEqual([
    'FEATURED',
    'IMPORTED VEHICLE',
    'VERIFIED',
    'VIN REPORT',
    'ESTATE',
  ]);
});
