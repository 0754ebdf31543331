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
const selected = () => screen.getByTestId('selected', { includeHiddenElements: true }).props.children;

test('several can be chosen, one after the other', () => {
  render(<Owner multi />);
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

test('a single choice closes the list, and is given up by a second press', () => {
  render(<Owner />);
  choose('Audi');
  expect(selected()).toBe('Chosen: ');
  expect(handleClose).toHaveBeenCalledTimes(1);
  choose('Kia');
  expect(selected()).toBe('Chosen: Kia');
});

test('what the list doesn’t hold can be chosen all the same', () => {
  render(<Owner multi />);
  type('Search', ' Zenvo ');
  screen.getByText('No matches for “Zenvo”');
  expect(screen.queryByText('All makes')).toBeNull();
  press('Use “Zenvo”');
  expect(selected()).toBe('Chosen: Audi, Zenvo');
  expect(handleClose).toHaveBeenCalled();
});
