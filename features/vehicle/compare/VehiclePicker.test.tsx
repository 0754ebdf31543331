import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { VehiclePicker } from './VehiclePicker';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

const getNames = () =>
  screen.queryAllByRole('button', { name: /^Select / }).map(({ props }) => props['aria-label']);
const search = (text: string) => fireEvent.changeText(screen.getByLabelText('Search vehicles'), text);

test('searches for vehicles, disables selected ones, and can retry after an error', async () => {
  const onPick = jest.fn();
  const picker = (selectedIds: string[]) => (
    <VehiclePicker visible selectedIds={selectedIds} onPick={onPick} onClose={jest.fn()} />
  );
  render(picker([]));
  await waitFor(() => expect(getNames().length).toBeGreaterThan(5));
  search('  golf ');
  screen.getByText('Loading listings...');
  await waitFor(() => expect(getNames().length).toBeGreaterThan(1));
  expect(getNames().filter((name) => !/golf/i.test(name))).toEqual([]);

  const pressFirst = () => {
    const [first] = screen.getAllByRole('button', { name: /^Select / });
    if (first) fireEvent.press(first);
  };
  pressFirst();
  screen.rerender(picker([onPick.mock.lastCall[0].id]));
  screen.getByText('Selected');
  pressFirst();
  expect(onPick).toHaveBeenCalledTimes(1);

  devServer.faults.set({ failPaths: '/listings' });
  search('polo');
  await screen.findByText('Unable to load listings. Please try again.');
  devServer.faults.set();
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await screen.findAllByRole('button', { name: /polo/i });
});
