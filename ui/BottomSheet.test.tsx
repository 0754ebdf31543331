import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { getAnimatedStyle } from 'react-native-reanimated';
import { BottomSheet } from './BottomSheet';
import { TextField } from './TextField';

/** Reanimated's types describe the web version of `getAnimatedStyle`, which takes no arguments. */
const styleOf = getAnimatedStyle as unknown as (view: object) => object;
const onClose = jest.fn();

function Owner({ title, keepsOpen = false }: { title?: string; keepsOpen?: boolean }) {
  const [visible, setVisible] = useState(true);
  const close = () => {
    onClose();
    if (!keepsOpen) setVisible(false);
  };
  return (
    <BottomSheet visible={visible} onClose={close} title={title}>
      <Text>Newest first</Text>
    </BottomSheet>
  );
}

function Purchases() {
  const [reason, setReason] = useState('');
  return (
    <BottomSheet visible onClose={onClose}>
      <TextField label="Reason" value={reason} onChangeText={setReason} />
    </BottomSheet>
  );
}

beforeEach(() => {
  jest.useFakeTimers();
  onClose.mockClear();
});
afterEach(() => jest.useRealTimers());

const drag = (distance: number, velocityY = 0) => {
  act(() => {
    fireGestureHandler(getByGestureTestId('sheet-drag'), [
      { state: State.BEGAN, translationY: 0 },
      { state: State.ACTIVE, translationY: 0 },
      { state: State.ACTIVE, translationY: distance, velocityY },
      { state: State.END, translationY: distance, velocityY },
    ]);
    jest.advanceTimersByTime(1000);
  });
};

test.each([
  ['a slow drag of 80 points leaves the sheet open', 80, 0, false],
  ['a slow drag of 81 points closes the sheet', 81, 0, true],
  ['a quick flick closes the sheet', 5, 801, true],
  ['a drag upwards leaves the sheet open', -200, 0, false],
])('%s', (_, distance, velocity, closes) => {
  render(<Owner />);
  drag(distance, velocity);
  expect(onClose).toHaveBeenCalledTimes(closes ? 1 : 0);
  expect(screen.queryByText('Newest first') === null).toBe(closes);
});

test('the Close button and a tap on the backdrop close the sheet', async () => {
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  render(<Owner title="Sort by" keepsOpen />);
  await user.press(screen.getByRole('button', { name: 'Close' }));
  await user.press(screen.getByTestId('sheet-backdrop'));
  expect(onClose).toHaveBeenCalledTimes(2);
});

test('a sheet without a title has no Close button', () => {
  render(<Owner />);
  expect(screen.queryByRole('button')).toBeNull();
});

test('a dragged sheet moves back up if its owner keeps it open', () => {
  render(<Owner keepsOpen />);
  drag(200);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(styleOf(screen.getByTestId('sheet'))).toMatchObject({
    transform: [{ translateY: 0 }],
  });
});

test('a sheet stays open while it is busy', () => {
  render(<BottomSheet busy visible onClose={onClose} />);
  drag(200);
  expect(onClose).not.toHaveBeenCalled();
});

test('a sheet is hidden while another screen is open, and keeps the typed text', async () => {
  const Stack = createNativeStackNavigator();
  const navigation = createNavigationContainerRef<Record<string, undefined>>();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Purchases" component={Purchases} />
        <Stack.Screen name="Messages">{() => <Text>Messages</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await user.type(screen.getByLabelText('Reason'), 'It was sold');
  act(() => navigation.navigate('Messages'));
  expect(screen.queryByLabelText('Reason')).toBeNull();
  act(() => navigation.goBack());
  expect(screen.getByDisplayValue('It was sold')).toBeTruthy();
});
