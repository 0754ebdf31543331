import { render, screen } from '@testing-library/react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { createTestFacts, minutesFromNoon, viewers } from '@/features/auctions/detail/testAuction';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { AuctionNotices } from './AuctionNotices';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({}),
}));

const offered = { provisionalOfferBidId: 'bid-0', provisionalOfferedAt: minutesFromNoon(-5) };

test.each<[string, Partial<Auction>, keyof typeof viewers, boolean]>([
  ['sold', { status: 'ENDED', winnerId: 'dealer' }, 'seller', true],
  ['not paid for in time', { status: 'ENDED', buyerFeeDeadlineAt: minutesFromNoon(-5) }, 'seller', true],
  ['awaiting its seller’s answer right here', { status: 'ENDED', ...offered }, 'seller', false],
  ['running', {}, 'seller', false],
  ['over, for a bidder', { status: 'ENDED' }, 'rival', false],
])('an auction that is %s', (_state, auction, viewer, hasButton) => {
  const facts = createTestFacts({
    auction,
    listing: { status: 'DRAFT' },
    bids: [['dealer', 1500]],
    viewer: viewers[viewer],
  });
  render(<AuctionNotices live={facts as LiveAuction} />);
  expect(screen.queryByText('Next steps in My Auctions') !== null).toBe(hasButton);
});
