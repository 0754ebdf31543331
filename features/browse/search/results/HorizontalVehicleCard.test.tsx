/*
 * Renders the card with listings that go through the real mapping from API data, and checks texts,
 * presses and the width of the photos. `renderResult` starts from one plain car for sale and
 * applies a test's changes on top, so each test names only what matters to it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ApiListing } from '@/data/listings/apiListing';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { ImageCarousel } from '@/features/vehicle/shared/photos/ImageCarousel';
import { press } from '@/scripts/jest/openApp';
import { HorizontalVehicleCard } from './HorizontalVehicleCard';

const handlePress = jest.fn();
const handleWarranty = jest.fn();

/**
 * Passes `onWarranty` in each test, so a missing warranty button comes from the rules of the card
 * and not from a missing callback.
 */
function renderResult(changes?: Partial<ApiListing>) {
  const car = {
    id: 'car',
    make: 'Kia',
    model: 'Niro',
    price: 850,
    status: 'ACTIVE',
    type: 'CLASSIFIED',
  } as const;
  // The changes come last so that they win over the defaults.
  const listing = mapApiListingToCarListing({ ...car, ...changes });
  render(<HorizontalVehicleCard listing={listing} onPress={handlePress} onWarranty={handleWarranty} />);
}

test('opens the vehicle, and offers a warranty', () => {
  renderResult({ bannerLabel: 'Weekend Deal' });
  // `getByText` throws if a text is missing, so it needs no `expect`.
  for (const text of ['£850.00', 'Retail asking price', 'OFFERS WELCOME', 'Weekend Deal'])
    screen.getByText(text);
  press('View Details');
  expect(handlePress).toHaveBeenCalledWith('car');
  press('Get a warranty quote for this car');
  expect(handleWarranty).toHaveBeenCalled();
});

// The missing texts matter as much as the shown ones: an auction takes no offers, for example, and
// an unknown price must not read as £0.00.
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
  ['a caravan', { bodyType: 'CARAVAN' }, ['OFFERS WELCOME'], ['Get a warranty quote for this car']],
  ['without a price', { price: null }, ['Price unavailable'], ['£0.00']],
])('shows a result that is %s', (_state, changes, shownTexts, missingTexts) => {
  renderResult(changes);
  for (const text of shownTexts) screen.getByText(text);
  for (const text of missingTexts) expect(screen.queryByText(text)).toBeNull();
});

test('photos keep their width while another screen covers the card', () => {
  renderResult();
  // The second layout reports a width of 0. The card must ignore it and keep 300, the last real
  // width.
  for (const width of [300, 0])
    fireEvent(screen.getByText('Kia Niro'), 'layout', { nativeEvent: { layout: { width } } });
  expect(screen.UNSAFE_getByType(ImageCarousel).props.width).toBe(300);
});

test('a premium caravan shows no history report', () => {
  renderResult({ badgeTier: 'PREMIUM', bodyType: 'CARAVAN' });
  screen.getByText('PREMIUM');
  expect(screen.queryByText('History Report Included')).toBeNull();
});
