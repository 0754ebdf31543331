import { act, render, screen, userEvent } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { ScrollView, Text } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { reportScreenError } from '@/core/telemetry';
import { ListFrame } from './ListFrame';
import { ScrollFrame } from './ScrollFrame';

jest.mock('@/core/telemetry');

const fetchCars = jest.fn<Promise<string[]>, []>();

function CarList({ onShowAll }: { onShowAll?: () => void }) {
  const load = useLoad(fetchCars);
  return (
    <ListFrame
      load={load}
      items={load.data ?? []}
      keyExtractor={(car) => car}
      renderRow={(car) => <Text>{car}</Text>}
      header={<Text>Your cars</Text>}
      skeleton={<Text>Loading</Text>}
      empty={{ icon: 'car-outline', title: 'No cars yet' }}
      onShowAll={onShowAll}
    />
  );
}

const CarPage = () => (
  <ScrollFrame load={useLoad(fetchCars)} skeleton={<Text>Loading</Text>}>
    {([car]) => <Text>{car ?? 'No cars yet'}</Text>}
  </ScrollFrame>
);

const open = async (page: ReactElement) => {
  render(page);
  expect(screen.getByText('Loading')).toBeOnTheScreen();
  await act(async () => {});
  expect(screen.queryByText('Loading')).toBeNull();
};
const pull = () => act(() => screen.UNSAFE_getByType(ScrollView).props.refreshControl.props.onRefresh());

describe.each([
  ['a list', <CarList key="list" />],
  ['a page', <CarPage key="page" />],
])('%s', (_, page) => {
  test('keeps its content when a refresh fails', async () => {
    fetchCars.mockResolvedValueOnce(['Ford Focus']);
    await open(page);
    expect(screen.getByText('Ford Focus')).toBeOnTheScreen();
    fetchCars.mockRejectedValueOnce(new Error('The garage is closed.'));
    await pull();
    expect(screen.getByText('Ford Focus')).toBeOnTheScreen();
    expect(screen.getByText('The garage is closed.')).toBeOnTheScreen();
  });

  test('shows an error instead of the empty state when loading fails, and tries again', async () => {
    fetchCars.mockRejectedValueOnce(new Error('The garage is closed.')).mockResolvedValueOnce([]);
    await open(page);
    expect(screen.getByText('The garage is closed.')).toBeOnTheScreen();
    expect(screen.queryByText('No cars yet')).toBeNull();
    await userEvent.press(screen.getByRole('button', { name: 'Try again' }));
    expect(screen.getByText('No cars yet')).toBeOnTheScreen();
    expect(screen.queryByText('The garage is closed.')).toBeNull();
  });
});

test('a list shows its header while it is loading and when it is empty', async () => {
  fetchCars.mockResolvedValueOnce([]);
  render(<CarList />);
  expect(screen.getByText('Your cars')).toBeOnTheScreen();
  await act(async () => {});
  expect(screen.getByText('Your cars')).toBeOnTheScreen();
});

test('a search without results says that nothing matches, and offers to show everything', async () => {
  const showAll = jest.fn();
  fetchCars.mockResolvedValueOnce([]);
  render(<CarList onShowAll={showAll} />);
  await act(async () => {});
  expect(screen.queryByText('No cars yet')).toBeNull();
  expect(screen.getByText('Nothing matches')).toBeOnTheScreen();
  await userEvent.press(screen.getByRole('button', { name: 'Show all' }));
  expect(showAll).toHaveBeenCalled();
});

test('a record that fails to render doesn’t affect the others, and is shown once it is valid', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const load = { loading: false, refreshing: false, error: null, refresh: async () => {} };
  const team = (role?: string) => (
    <ListFrame
      load={load}
      items={[
        { name: 'Tom', role },
        { name: 'Sue', role: 'ADMIN' },
      ]}
      keyExtractor={({ name }) => name}
      renderRow={({ name, role: userRole }) => (
        <Text>{`${name}: ${(userRole as string).toLowerCase()}`}</Text>
      )}
    />
  );
  const { rerender } = render(team());
  expect(screen.getByText('Sue: admin')).toBeOnTheScreen();
  expect(screen.getByText('This item can’t be shown.')).toBeOnTheScreen();
  expect(reportScreenError).toHaveBeenCalled();
  rerender(team('SALES'));
  expect(screen.getByText('Tom: sales')).toBeOnTheScreen();
  expect(screen.queryByText('This item can’t be shown.')).toBeNull();
});
