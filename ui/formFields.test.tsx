import { render, screen, userEvent } from '@testing-library/react-native';
import { CheckField } from './CheckField';
import { FormField } from './FormField';
import { FormLockContext } from './formLock';

test('a field accepts 254 characters or `maxLength`, and shows its error', async () => {
  const onChangeText = jest.fn();
  const typed = async (text: string) => {
    await userEvent.setup().type(screen.getByLabelText('Postcode'), text);
    return onChangeText.mock.lastCall?.[0];
  };
  render(<FormField label="Postcode" onChangeText={onChangeText} />);
  expect(await typed('x'.repeat(260))).toHaveLength(254);
  expect(screen.queryByRole('alert')).toBeNull();

  screen.unmount();
  render(
    <FormField label="Postcode" maxLength={8} error="Enter a UK postcode." onChangeText={onChangeText} />,
  );
  expect(await typed('LS1 1UR and more')).toBe('LS1 1UR ');
  expect(screen.getByRole('alert')).toHaveTextContent('Enter a UK postcode.');
});

test.each([true, false])('a press inverts a checkbox whose value is %s', async (value) => {
  const onChange = jest.fn();
  render(<CheckField label="I agree" value={value} onChange={onChange} />);
  await userEvent.setup().press(screen.getByRole('checkbox', { name: 'I agree', checked: value }));
  expect(onChange).toHaveBeenCalledWith(!value);
});

test('fields ignore input while their form is being sent', async () => {
  const onChange = jest.fn();
  const user = userEvent.setup();
  const form = (isSending: boolean) => (
    <FormLockContext value={isSending}>
      <FormField label="Reserve" onChangeText={onChange} />
      <CheckField label="I agree" value={false} onChange={onChange} />
    </FormLockContext>
  );
  const fill = async () => {
    await user.type(screen.getByLabelText('Reserve'), '9');
    await user.press(screen.getByRole('checkbox', { name: 'I agree' }));
  };
  const { rerender } = render(form(true));
  await fill();
  expect(onChange).not.toHaveBeenCalled();
  rerender(form(false));
  await fill();
  expect(onChange).toHaveBeenCalledTimes(2);
});
