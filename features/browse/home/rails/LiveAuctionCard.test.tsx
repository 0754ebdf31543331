/*
 * Checks that a live auction card copes with incomplete auction data.
 */
import { render, screen } from '@testing-library/react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { press } from '@/scripts/jest/openApp';
import { LiveAuctionCard } from './LiveAuctionCard';

test.each([
  ['without a listing', undefined],
  ['with malformed photos', { images: {} }],
])('an auction %s still has a price and can be opened', (_name, listing) => {
  const handlePress = jest.fn();
  render(
    <LiveAuctionCard
      auction={{ id: 'a', startingBid: '500', endTime: 'soon', listing } as unknown as Auction}
      onPress={handlePress}
    />,
  );
  // The end time “soon” isn't a date, so the countdown has to show zeros.
  for (const text of ['LIVE', 'STARTING BID', '£500', '00:00:00']) screen.getByText(text);
  // Frame and photo area share the handler, so one press must not call it twice.
  press('Vehicle photo unavailable');
  expect(handlePress).toHaveBeenCalledTimes(1);
});
