import { renderHook } from '@testing-library/react-native';
import { useFieldFocus } from './useFieldFocus';

test('the keyboard’s “next” key skips hidden fields', () => {
  const { result } = renderHook(() => useFieldFocus(['company', 'vatNumber', 'phone']));
  const focus = jest.fn();
  result.current.getFieldProps('phone').ref({ focus } as never);
  result.current.getFieldProps('company').onNext?.();
  expect(focus).toHaveBeenCalledTimes(1);
});
