/*
 * Rerenders the figures with changing bids and checks what is passed to the mocked `announce`.
 */
import { render } from '@testing-library/react-native';
import { createTestAuctionState } from '@/features/auctions/detail/testAuction';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { announce } from '@/platform/announce';
import { LiveFigures } from './LiveFigures';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock('@/platform/announce');

test('announces once that the user has been outbid, with the new price', () => {
  const figures = (...bids: [bidderId: string, amount: number][]) => (
    <LiveFigures live={createTestAuctionState({ bids }) as LiveAuction} />
  );
  const own: [string, number] = ['dealer', 2000];
  const { rerender } = render(figures(['rival', 1900]));
  rerender(figures(own, ['rival', 1900]));
  expect(announce).not.toHaveBeenCalled();
  // The dealer was leading with 2,000, so the rival's 2,100 triggers the announcement. At 2,200
  // the dealer is already outbid, and nothing more is announced.
  rerender(figures(['rival', 2100], own));
  rerender(figures(['rival', 2200], own));
  expect(jest.mocked(announce).mock.calls).toEqual([['You have been outbid. Current bid £2,100']]);
});
