/*
 * Renders the whole console at different times to check that typed text outlives the controls it
 * was typed into.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createTestAuctionState, minutesFromNoon } from '@/features/auctions/detail/testAuction';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { AuctionConsole } from './AuctionConsole';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({}),
}));

test('keeps the typed amount if the auction is extended after its end time', () => {
  const consoleAt = (now: number) => {
    const state = createTestAuctionState({ now: Date.parse(minutesFromNoon(now)) });
    return <AuctionConsole live={{ ...state, getLatest: () => state } as LiveAuction} />;
  };
  const { rerender } = render(consoleAt(59));
  fireEvent.changeText(screen.getByLabelText('Custom amount'), '1500');
  // At minute 60 the end time is reached and the field unmounts. Going back to minute 59 stands
  // for an extension: the field mounts again, and its text must come from `AuctionConsole`.
  rerender(consoleAt(60));
  expect(screen.queryByLabelText('Custom amount')).toBeNull();
  rerender(consoleAt(59));
  expect(screen.getByLabelText('Custom amount').props.value).toBe('1500');
});
