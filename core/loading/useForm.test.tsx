import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { TextField } from '@/ui/TextField';
import { useForm } from './useForm';

const onChange = jest.fn();
let form: ReturnType<typeof useBooking>;

const useBooking = () =>
  useForm({
    initialValues: { town: 'Ripon', postcode: '', days: 1 },
    rules: {
      town: (town) => (town.trim() ? null : 'Enter a town.'),
      postcode: (postcode, { town }) => (postcode ? null : `Enter the postcode of ${town}.`),
      days: (days) => (days > 0 ? null : 'Choose at least one day.'),
    },
    order: ['town', 'postcode'],
    onChange,
  });

function Booking() {
  form = useBooking();
  return (
    <>
      <TextField label="Town" {...form.getFieldProps('town')} />
      <TextField label="Postcode" {...form.getFieldProps('postcode')} />
    </>
  );
}

const field = (label: string) => screen.getByLabelText(label);
const getErrorTexts = () => screen.queryAllByRole('alert').map(({ props }) => props.children);

test('shows a field’s error after it has lost focus, until the next change', () => {
  render(<Booking />);
  fireEvent.changeText(field('Town'), ' ');
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(getErrorTexts()).toEqual([]);
  fireEvent(field('Town'), 'blur');
  expect(getErrorTexts()).toEqual(['Enter a town.']);
  fireEvent.changeText(field('Town'), '  ');
  expect(getErrorTexts()).toEqual([]);
});

test('shows all errors when the form is validated, and clears them when it is reset', () => {
  render(<Booking />);
  act(() => form.set({ days: 0 }));
  act(() => void expect(form.validate()).toBe(false));
  expect(getErrorTexts()).toEqual(['Enter the postcode of Ripon.']);
  expect(form.error('days')).toBe('Choose at least one day.');
  act(() => form.set({ days: 2, postcode: 'HG4 1QT' }));
  act(() => void expect(form.validate()).toBe(true));
  expect(form.values).toEqual({ town: 'Ripon', postcode: 'HG4 1QT', days: 2 });
  expect(form.isChanged).toBe(true);
  act(() => form.reset());
  expect([form.values.postcode, form.isChanged, getErrorTexts().length]).toEqual(['', false, 0]);
});

test('moves the focus to the next field, and to the first invalid one', () => {
  const { result } = renderHook(useBooking);
  const focus = jest.fn();
  for (const name of ['town', 'postcode'] as const) {
    result.current.getFieldProps(name).ref({ focus: () => focus(name) } as never);
  }
  result.current.getFieldProps('town').onNext?.();
  expect(result.current.getFieldProps('postcode').onNext).toBeUndefined();
  act(() => result.current.set({ town: '' }));
  const announceSpy = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockClear();
  act(() => void result.current.validate());
  expect(focus.mock.calls).toEqual([['postcode'], ['town']]);
  // `announce` skips a message that it has just read out.
  act(() => void result.current.validate());
  expect(announceSpy.mock.calls.map(([text]) => text)).toEqual(['Enter a town.']);
});

test('reveals the first invalid field if it isn’t a text field', () => {
  const reveal = jest.fn();
  const { result } = renderHook(() =>
    useForm({
      initialValues: { town: '', days: 0, name: '' },
      rules: {
        days: (days) => (days > 0 ? null : 'Choose.'),
        name: (name) => (name ? null : 'Enter a name.'),
      },
      order: ['town', 'name'],
      reveal,
    }),
  );
  const focus = jest.fn();
  result.current.getFieldProps('name').ref({ focus } as never);
  act(() => void result.current.validate());
  expect([reveal.mock.calls, focus.mock.calls]).toEqual([[['days']], []]);
  act(() => result.current.set({ days: 1 }));
  act(() => void result.current.validate());
  expect([reveal.mock.calls.length, focus.mock.calls.length]).toEqual([1, 1]);
});
