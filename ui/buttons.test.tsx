/*
 * Checks behaviour that the button components share, by running the same test on each of them,
 * then what is particular to one: the default name, haptics and the chamfered shape. Buttons are
 * found by role and accessible name, as a screen reader would find them.
 */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Button } from './Button';
import { IconButton } from './IconButton';
import { PrimaryCTA } from './PrimaryCTA';

const mockLight = jest.fn();
// Jest moves this call above the imports and allows the outer variable because its name starts
// with `mock`. The arrow function delays reading `mockLight` until a press, when it has been
// initialised.
jest.mock('@/platform/haptics', () => ({ haptics: { light: () => mockLight() } }));

const press = async (name: string) => {
  const user = userEvent.setup();
  await user.press(screen.getByRole('button', { name }));
};

test.each([
  [
    'Button',
    (onPress: () => void, disabledProps: object) => (
      <Button label="Save" onPress={onPress} {...disabledProps} />
    ),
  ],
  [
    'PrimaryCTA',
    (onPress: () => void, disabledProps: object) => (
      <PrimaryCTA label="Save" onPress={onPress} {...disabledProps} />
    ),
  ],
  [
    'IconButton',
    (onPress: () => void, disabledProps: object) => (
      <IconButton accessibilityLabel="Save" icon={<Text>x</Text>} onPress={onPress} {...disabledProps} />
    ),
  ],
])('%s calls `onPress`, unless it is disabled', async (_, renderButton) => {
  const onPress = jest.fn();
  render(renderButton(onPress, {}));
  await press('Save');
  expect(onPress).toHaveBeenCalledTimes(1);

  // The same mock is kept across the rerender, so a count that stays at 1 proves that the second
  // press was ignored.
  screen.rerender(renderButton(onPress, { disabled: true }));
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
  await press('Save');
  expect(onPress).toHaveBeenCalledTimes(1);
});

// The loading prop is `loading` on one component and `isLoading` on the other, so each row builds
// its own element.
test.each([
  ['Button', (onPress: () => void) => <Button label="Pay" icon={<Text>£</Text>} loading onPress={onPress} />],
  [
    'PrimaryCTA',
    (onPress: () => void) => <PrimaryCTA label="Pay" icon={<Text>£</Text>} isLoading onPress={onPress} />,
  ],
])('%s shows only a spinner while loading, and ignores presses', async (_, renderButton) => {
  const onPress = jest.fn();
  render(renderButton(onPress));
  await press('Pay');
  expect(onPress).not.toHaveBeenCalled();
  // The name must survive although the visible text is gone, or screen readers would meet a
  // nameless button.
  expect(screen.getByRole('button', { name: 'Pay' })).toBeBusy();
  expect(screen.queryByText('Pay')).toBeNull();
  expect(screen.queryByText('£')).toBeNull();
});

test('a button without a label has a default name for screen readers', () => {
  render(<Button icon={<Text>+</Text>} />);
  expect(screen.getByRole('button', { name: 'Button' })).toBeOnTheScreen();
});

test('PrimaryCTA gives light haptic feedback', async () => {
  render(<PrimaryCTA label="CONTINUE" />);
  // The mock is shared by the whole file, and earlier tests press `PrimaryCTA` too, so their calls
  // must not count.
  mockLight.mockClear();
  await press('CONTINUE');
  expect(mockLight).toHaveBeenCalledTimes(1);
});

test('a chamfered button draws its background after layout, with corners cut by 10 points', () => {
  render(<PrimaryCTA label="CONTINUE" hasChamfer />);
  const shapes = () =>
    screen.UNSAFE_root.findAll(({ type }) => `${type}` === 'RNSVGPath').map(({ props }) => props.d);
  // The test renderer performs no layout, so the size is unknown until the event below supplies
  // it.
  expect(shapes()).toEqual([]);
  fireEvent(screen.getByRole('button'), 'layout', { nativeEvent: { layout: { width: 300, height: 56 } } });
  // Only the top left and bottom right corners are cut: the path starts at x = 10, and turns at 46
  // = 56 - 10 and 290 = 300 - 10.
  expect(shapes()).toEqual(['M10 0 300 0 300 46 290 56 0 56 0 10z']);
});
