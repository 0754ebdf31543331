/*
 * Tests how the damage viewer keeps the marks on the model, the list of reports and the photo in
 * step, and what it shows while loading, after an error and without damage. The 3D model is
 * replaced with plain texts, so a mark can be read and pressed like any other element. The last
 * two tables test the helpers that name parts and rate damage.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import type { DamageRecord } from '@/data/listings/damageApi';
import { BuyerDamageViewer } from './BuyerDamageViewer';
import { formatPart, getSeverity } from './damageRows';
import type { ThreeDVehicleViewer } from './ThreeDVehicleViewer';

type ViewerProps = ComponentProps<typeof ThreeDVehicleViewer>;

/** Replaces the 3D model with a list of its marks. The selected one ends with an asterisk. */
jest.mock('./ThreeDVehicleViewer', () => {
  // Jest moves `jest.mock` above the imports, so the factory has to load `Text` itself.
  const { Text } = jest.requireActual('react-native');
  return {
    ThreeDVehicleViewer: ({ pins, selectedDamageId, onDamagePinPress }: ViewerProps) =>
      pins.map(({ id, number }) => (
        <Text key={id} onPress={() => onDamagePinPress?.(id)}>
          {`Mark ${number}${id === selectedDamageId ? '*' : ''}`}
        </Text>
      )),
  };
});

const record = (id: string, part: string, imageUrl: string | null = null): DamageRecord => ({
  id,
  part,
  type: 'DENT - Small',
  size: 'MINOR',
  imageUrl,
  coords: { x: 1, y: 1, view: 'SIDE' },
});
/**
 * The dashboard gets no mark on the model. Only the door has a photo.
 */
const records = [
  record('a', 'dashboard'),
  record('b', 'front-left-door', 'https://files.example/door.jpg'),
  record('c', 'roof'),
];

const renderViewer = (props: Partial<Parameters<typeof BuyerDamageViewer>[0]> = {}) =>
  render(<BuyerDamageViewer records={records} isLoading={false} {...props} />);
/**
 * Each mark is a single string, so the children are its whole text, with the asterisk if it is
 * selected.
 */
const getMarks = () => screen.queryAllByText(/^Mark/).map(({ props }) => props.children);
const getRow = (name: string) => screen.getByRole('button', { name: `View damage: ${name}` });

test('selects a mark together with its row, and opens the row’s photo', async () => {
  renderViewer();
  screen.getByText(/^3 damage reports from seller — tap/);
  screen.getAllByText('DENT - Small — MINOR');
  // Marks keep the number of their report. As the first report has no mark, they start at 2.
  expect(getMarks()).toEqual(['Mark 2', 'Mark 3']);
  fireEvent.press(screen.getByText('Mark 2'));
  expect(getMarks()).toEqual(['Mark 2*', 'Mark 3']);
  // Pressing a mark only selects it; the photo opens from the row.
  expect(screen.queryByText('Close')).toBeNull();

  // The roof has no photo, so this press just moves the selection.
  fireEvent.press(getRow('Roof'));
  expect(getMarks()).toEqual(['Mark 2', 'Mark 3*']);
  fireEvent.press(getRow('Door NSF (Front NS)'));
  expect(getMarks()).toEqual(['Mark 2*', 'Mark 3']);
  fireEvent.press(await screen.findByRole('button', { name: 'Close' }));
  // The door is still selected after its photo was closed. Pressing the row again clears the
  // selection, but opens the photo once more.
  fireEvent.press(getRow('Door NSF (Front NS)'));
  expect(getMarks()).toEqual(['Mark 2', 'Mark 3']);
  await screen.findByRole('button', { name: 'Close' });
});

// The first case sets both flags to check that loading wins over an error.
test.each([
  ['loading', { isLoading: true, hasError: true }, 'Loading damage records...'],
  ['an error', { hasError: true }, "Couldn't load damage info"],
  ['no damage', { records: [] }, 'No damage reported by the seller'],
])('shows %s below a model without marks', (_, props, text) => {
  renderViewer(props);
  screen.getByText(text);
  // The first two cases still pass three records, so this checks that the marks are held back
  // until the records are known.
  expect(getMarks()).toEqual([]);
  expect(screen.queryAllByRole('button')).toEqual([]);
});

test('without a 3D model, users can only tap the reports', () => {
  renderViewer({ hasModel: false });
  screen.getByText('3 damage reports from seller — tap a report to see details');
  expect(getMarks()).toEqual([]);
});

test('has a retry button if there is an `onRetry`', () => {
  const onRetry = jest.fn();
  renderViewer({ hasError: true, onRetry });
  fireEvent.press(screen.getByRole('button', { name: 'Load the damage records again' }));
  expect(onRetry).toHaveBeenCalledTimes(1);
});

// A known part has a fixed title. Others are split at hyphens and capitalized, and an apostrophe
// doesn't start a new word.
test.each([
  ['front-left-door', 'Door NSF (Front NS)'],
  ['engine-bay', 'Engine Bay'],
  ["passenger's footwell", "Passenger's Footwell"],
  [undefined, ''],
])('shows the part %s as %s', (part, title) => {
  expect(formatPart(part)).toBe(title);
});

// Upper and lower case don't matter, nor does the detail after the dash. `constructor` is a
// property that plain objects inherit, so a careless lookup would find it.
test.each([
  ['Scratch', 'minor'],
  ['SCUFF - By the kerb', 'light'],
  ['DENT', 'serious'],
  ['constructor', 'unknown'],
  [undefined, 'unknown'],
])('the severity of the damage type %s is %s', (type, severity) => {
  expect(getSeverity(type)).toBe(severity);
});
