/*
 * Renders the facts that a buyer sees and checks them through visible texts and accessible button
 * names. The first test covers the MOT list of an ordinary vehicle, the other two the single
 * section of a caravan.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { BuyerVehicleFacts } from './BuyerVehicleFacts';

const motTest = (year: number, reading?: number) => ({
  completedDate: `${year}-05-01`,
  testResult: 'PASSED',
  odometerValue: reading,
  odometerUnit: 'MI',
  defects: [{ type: 'ADVISORY', text: `Tyres worn in ${year}` }],
});
/**
 * The newest test has no reading, so the latest reading has to come from 2025. The older five have
 * a reading of 9, which would show up if the wrong test were picked.
 */
const motHistory = [
  motTest(2026),
  motTest(2025, 70_000),
  ...[2024, 2023, 2022, 2021, 2020].map((year) => motTest(year, 9)),
];
/**
 * The name of a row starts with its result, so the "Show all 7 MOT tests" button isn't counted.
 */
const tests = () => screen.queryAllByRole('button', { name: /^PASSED/ });

test('shows five MOT tests at first, expands one at a time, and can show all', () => {
  render(<BuyerVehicleFacts record={{ id: 'car', motHistory }} />);
  screen.getByText('70,000 miles');
  screen.getByText('Recorded 1 May 2025');
  expect(tests()).toHaveLength(5);

  fireEvent.press(screen.getByRole('button', { name: 'PASSED MOT test 1 May 2026' }));
  screen.getByText('Tyres worn in 2026');
  fireEvent.press(screen.getByRole('button', { name: 'PASSED MOT test 1 May 2025' }));
  expect(screen.queryByText('Tyres worn in 2026')).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Show all 7 MOT tests' }));
  expect(tests()).toHaveLength(7);
  // The 2025 row is still open, because the open row is remembered by its id and not by the length
  // of the list.
  screen.getByText('Tyres worn in 2025');
});

test('only shows the seller’s details of a caravan', () => {
  render(
    <BuyerVehicleFacts record={{ id: 'van', bodyType: 'CARAVAN', make: 'Bailey', vrm: 'X1', motHistory }} />,
  );
  screen.getByText('Bailey');
  expect(screen.queryByText('X1')).toBeNull();
  expect(screen.queryByText('MOT TEST HISTORY')).toBeNull();
});

test('shows the seller’s declarations about theft, finance and the owner of a caravan', () => {
  const declared = { stolenRecovered: true, hasOutstandingFinance: false, isLegalRegisteredKeeper: false };
  render(
    <BuyerVehicleFacts
      record={{ id: 'van', bodyType: 'CARAVAN', notOwnerRelationship: 'Friend', ...declared }}
    />,
  );
  // The order is that of the rows: theft, finance, keeper, relationship. "Friend" only appears
  // because the keeper declaration is exactly `false`.
  expect(screen.getAllByText(/^Seller says|^Friend$/).map(({ props }) => props.children)).toEqual([
    'Seller says Yes',
    'Seller says No',
    'Seller says No',
    'Friend',
  ]);
});
