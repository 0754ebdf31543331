/*
 * Tests the list picker through a small owner that stores the selection, as a real parent would.
 * Each change goes through `onChange` into that state and back into the sheet, so the tests read
 * the outcome from the owner's text.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { press, type } from '@/scripts/jest/openApp';
import { ListPickerSheet } from './ListPickerSheet';

const makes = ['Audi', 'BMW', 'Citroën', 'Dacia', 'Fiat', 'Honda', 'Kia'];
const handleClose = jest.fn();
beforeEach(() => jest.clearAllMocks());

function Owner({ multi }: { multi?: boolean }) {
  const [selected, setSelected] = useState(['Audi']);
  return (
    <>
      <Text testID="selected">{`Chosen: ${selected.join(', ')}`}</Text>
      <ListPickerSheet
        visible
        allowCustom
        multi={multi}
        title="Select makes"
        options={makes}
        selected={selected}
        counts={{ audi: 1200, bmw: 0 }}
        allLabel="All makes"
        onChange={setSelected}
        onClose={handleClose}
      />
    </>
  );
}

const choose = (option: string) => fireEvent.press(screen.getByText(option));
/**
 * The text is outside the sheet and may count as hidden while the sheet is open, so hidden
 * elements are included.
 */
const selected = () => screen.getByTestId('selected', { includeHiddenElements: true }).props.children;

test('several options can be selected before the list closes', () => {
  render(<Owner multi />);
  // `getByText` throws if nothing matches, so these lines are checks: counts are grouped by
  // thousands, and a 0 is shown too.
  screen.getByText('1,200');
  screen.getByText('0');
  choose('Kia');
  expect(selected()).toBe('Chosen: Audi, Kia');
  choose('Audi');
  expect(selected()).toBe('Chosen: Kia');
  choose('All makes');
  expect(selected()).toBe('Chosen: ');
  expect(handleClose).not.toHaveBeenCalled();
  press('Done');
  expect(handleClose).toHaveBeenCalledTimes(1);
});

test('a single choice closes the list, and pressing it again clears it', () => {
  render(<Owner />);
  choose('Audi');
  expect(selected()).toBe('Chosen: ');
  expect(handleClose).toHaveBeenCalledTimes(1);
  // Still possible after closing, because the owner keeps `visible` set.
  choose('Kia');
  expect(selected()).toBe('Chosen: Kia');
});

test('a text that isn’t in the list can be chosen', () => {
  render(<Owner multi />);
  // The spaces around the name must be gone from both the message and the chosen value.
  type('Search', ' Zenvo ');
  screen.getByText('No matches for “Zenvo”');
  expect(screen.queryByText('All makes')).toBeNull();
  press('Use “Zenvo”');
  expect(selected()).toBe('Chosen: Audi, Zenvo');
  // A custom text closes the list even when several options can be chosen.
  expect(handleClose).toHaveBeenCalled();
});
