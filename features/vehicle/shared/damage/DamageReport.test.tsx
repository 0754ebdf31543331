/*
 * Checks what `DamageReport` shows when the import of the viewer fails, and that it recovers once
 * a connection is reported. The mocked module throws while `mockIsConnected` is false, so this
 * flag plays the network in both tests.
 */
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { act, render, screen } from '@testing-library/react-native';
import { startNetworkMonitor } from '@/core/requests/networkMonitor';
import { DamageReport } from './DamageReport';

/**
 * The `mock` prefix lets the hoisted `jest.mock` factory use this variable.
 */
let mockIsConnected = false;
jest.mock('./BuyerDamageViewer', () => {
  if (!mockIsConnected) throw new Error('Loading chunk failed');
  const { Text } = jest.requireActual('react-native');
  return { BuyerDamageViewer: () => <Text>The damage</Text> };
});

test('has an error message of its own if the code can’t be loaded', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(<DamageReport records={[]} isLoading={false} />);
  await act(() => jest.advanceTimersByTimeAsync(3000));
  screen.getByText('The damage report couldn’t be loaded. Reload the page.');
  jest.useRealTimers();
});

test('loads the report once the device is online again', async () => {
  const addEventListener = jest.mocked(NetInfo.addEventListener).mockReturnValue(() => {});
  const connect = (isConnected: boolean) =>
    act(async () => {
      mockIsConnected = isConnected;
      // Reaches the listeners registered so far, so `startNetworkMonitor` has to run before
      // `connect`.
      for (const [notify] of addEventListener.mock.calls) notify({ isConnected } as NetInfoState);
    });
  startNetworkMonitor();
  await connect(false);
  render(<DamageReport records={[]} isLoading={false} />);
  // Lets the import settle, so that the check below doesn't pass just because nothing has been
  // tried yet.
  await act(async () => {});
  expect(screen.queryByText('The damage')).toBeNull();

  await connect(true);
  await screen.findByText('The damage');
});
