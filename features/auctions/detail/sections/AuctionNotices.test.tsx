/*
 * Checks when `AuctionNotices` shows the link to My Auctions. Each case builds an auction state
 * for a seller or bidder, renders the component and looks for the button's label.
 */
import { render, screen } from '@testing-library/react-native';
import type { Auction } from '@/data/auctions/auctionsApi';
import { createTestAuctionState, minutesFromNoon, viewers } from '@/features/auctions/detail/testAuction';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { AuctionNotices } from './AuctionNotices';

// The component is rendered without a navigation container, where the real hook would throw. The
// rest of the module stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({}),
}));

const offered = { provisionalOfferBidId: 'bid-0', provisionalOfferedAt: minutesFromNoon(-5) };

// The last value says whether the button is expected. With the provisional offer the seller can
// decide on this page, so the link must be absent although the auction has ended.
test.each<[string, Partial<Auction>, keyof typeof viewers, boolean]>([
  ['sold', { status: 'ENDED', winnerId: 'dealer' }, 'seller', true],
  [
    'unsold because the fee wasn’t paid',
    { status: 'ENDED', buyerFeeDeadlineAt: minutesFromNoon(-5) },
    'seller',
    true,
  ],
  ['waiting for the seller’s decision on this page', { status: 'ENDED', ...offered }, 'seller', false],
  ['running', {}, 'seller', false],
  ['over, when a bidder views it', { status: 'ENDED' }, 'rival', false],
])(
  'shows the seller of an ended auction a link to My Auctions, unless they decide on this page: %s',
  (_state, auction, viewer, hasButton) => {
    const state = createTestAuctionState({
      auction,
      listing: { status: 'DRAFT' },
      bids: [['dealer', 1500]],
      viewer: viewers[viewer],
    });
    render(<AuctionNotices live={state as LiveAuction} />);
    // `queryByText` returns null when nothing matches, whereas `getByText` would throw and fail
    // the cases that expect no button.
    expect(screen.queryByText('Next steps in My Auctions') !== null).toBe(hasButton);
  },
);
