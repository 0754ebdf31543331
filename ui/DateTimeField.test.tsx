/*
 * Tests how `DateTimeField` reports values on Android, where it opens two dialogs in turn, and on
 * iOS, where a press shows an inline picker. The Android dialog is mocked to do nothing, so the
 * test plays the user by calling the callbacks passed to the latest `open` call.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { DateTimeField } from './DateTimeField';

type Dialog = Parameters<typeof DateTimePickerAndroid.open>[0];

test('on Android, asks for the date and then the time, and keeps the date if the time is cancelled', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const open = jest.spyOn(DateTimePickerAndroid, 'open').mockImplementation(() => {});
  const onChange = jest.fn();
  const chosen = new Date('2027-03-05T14:00:00Z');
  render(<DateTimeField optional label="Start" value={chosen} onChange={onChange} />);
  // Read anew on each use, since the time dialog is a second `open` call with its own callbacks.
  const dialog = () => open.mock.lastCall?.[0] as Dialog;

  // In early March, UK time equals UTC, so 14:00Z is shown as 14:00.
  fireEvent.press(screen.getByRole('button', { name: 'Start: 05 Mar 2027, 14:00' }));
  expect(dialog()).toMatchObject({ mode: 'date', value: chosen, timeZoneName: 'Europe/London' });
  // The field awaits a promise that this callback resolves. The async `act` lets the code after
  // that `await` run before the next check.
  await act(async () => dialog().onDismiss?.());
  expect(onChange).not.toHaveBeenCalled();

  fireEvent.press(screen.getByRole('button', { name: /^Start/ }));
  const day = new Date('2027-03-09T14:00:00Z');
  await act(async () => dialog().onValueChange?.({} as never, day));
  expect(dialog()).toMatchObject({ mode: 'time', value: day });
  await act(async () => dialog().onDismiss?.());
  // A single call: the day was reported before the time dialog opened, and cancelling that dialog
  // adds nothing.
  expect(onChange.mock.calls).toEqual([[day]]);

  fireEvent.press(screen.getByRole('button', { name: 'Clear date and time' }));
  expect(onChange).toHaveBeenLastCalledWith(null);
});

test('on iOS, opening the picker already sets a value', () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const onChange = jest.fn();
  render(<DateTimeField label="Start" value={null} onChange={onChange} />);
  fireEvent.press(screen.getByRole('button', { name: 'Start: Pick a date & time' }));
  expect(onChange.mock.calls).toEqual([[expect.any(Date)]]);
});
