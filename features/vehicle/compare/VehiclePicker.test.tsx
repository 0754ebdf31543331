import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { Marketplace } from '@/dev-server/marketplace';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { VehiclePicker } from './VehiclePicker';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

let market: Marketplace;
beforeAll(async () => {
  market = await connectToMarketplace();
});
afterAll(() => market.close());

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
const names = () =>
  screen.queryAllByRole('button', { name: /^Select / }).map(({ props }) => props['aria-label']);
const search = (words: string) => fireEvent.changeText(screen.getByLabelText('Search vehicles'), words);

test('finds vehicles by words, offers none twice, and tries again after a failure', async () => {
  const onPick = jest.fn();
  const picker = (taken: string[]) => (
    <SafeAreaProvider initialMetrics={metrics}>
      <VehiclePicker visible taken={taken} onPick={onPick} onClose={jest.fn()} />
    </SafeAreaProvider>
  );
  render(picker([]));
  await waitFor(() => expect(names().length).toBeGreaterThan(5));
  search('  golf ');
  screen.getByText('Loading listings...');
  await waitFor(() => expect(names().length).toBeGreaterThan(1));
  expect(names().filter((name) => !/golf/i.test(name))).toEqual([]);

  const pressFirst = () => {
    const [first] = screen.getAllByRole('button', { name: /^Select / });
    if (first) fireEvent.press(first);
  };
  pressFirst();
  screen.rerender(picker([onPick.mock.lastCall[0].id]));
  screen.getByText('Selected');
  pressFirst();
  expect(onPick).toHaveBeenCalledTimes(1);

  market.faults.set({ failPaths: '/listings' });
  search('polo');
  await screen.findByText('Unable to load listings. Please try again.');
  market.faults.set();
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await screen.findAllByRole('button', { name: /polo/i });
});
