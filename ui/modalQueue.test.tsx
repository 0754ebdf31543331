import { act, render, renderHook, screen } from '@testing-library/react-native';
import { Modal as NativeModal } from 'react-native';
import { Modal } from './Modal';
import { NestedModals, useModalQueue } from './modalQueue.ios';

jest.unmock('@/ui/modalQueue');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const openModal = (visible = true) =>
  renderHook(({ visible }: { visible: boolean }) => useModalQueue(visible), { initialProps: { visible } });

test('a modal waits until the previous one has closed', () => {
  const first = openModal();
  const second = openModal();
  const third = openModal();
  expect(first.result.current.visible).toBe(true);
  expect(second.result.current.visible).toBe(false);

  // The second modal is skipped, because it was closed before its turn.
  second.rerender({ visible: false });
  first.rerender({ visible: false });
  expect(first.result.current.visible).toBe(false);
  expect(third.result.current.visible).toBe(false);
  act(() => first.result.current.onDismiss?.());
  expect(third.result.current.visible).toBe(true);

  // The first modal opens again after the third, which is unmounted and so doesn't call `onDismiss`.
  first.rerender({ visible: true });
  third.unmount();
  expect(first.result.current.visible).toBe(false);
  act(() => jest.advanceTimersByTime(1000));
  expect(first.result.current.visible).toBe(true);
  first.unmount();
  jest.runAllTimers();
});

test('a modal that iOS doesn’t show lets the next one open first, and tries again', () => {
  const refused = openModal();
  const next = openModal();
  act(() => jest.advanceTimersByTime(2000));
  act(() => jest.advanceTimersByTime(1000));
  expect(refused.result.current.visible).toBe(false);
  expect(next.result.current.visible).toBe(true);

  act(() => next.result.current.onShow?.());
  act(() => jest.advanceTimersByTime(10_000));
  expect(next.result.current.visible).toBe(true);
  next.rerender({ visible: false });
  act(() => next.result.current.onDismiss?.());
  expect(refused.result.current.visible).toBe(true);
  refused.unmount();
  act(() => jest.runAllTimers());
});

test('a modal inside another one opens without waiting', () => {
  const outer = openModal();
  const inner = renderHook(() => useModalQueue(true), { wrapper: NestedModals });
  expect(inner.result.current.visible).toBe(true);
  outer.unmount();
});

test('a modal inside another one closes with it, and before it', () => {
  const renderModals = (visible: boolean) => (
    <Modal visible={visible}>
      <Modal visible />
    </Modal>
  );
  const getModals = () => screen.UNSAFE_getAllByType(NativeModal).map(({ props }) => props);
  render(renderModals(true), { wrapper: NestedModals });
  act(() => {
    for (const { onShow } of getModals()) onShow();
  });
  screen.rerender(renderModals(false));
  // On a slow phone, the inner modal may still be closing after a second.
  act(() => jest.advanceTimersByTime(1000));
  expect(getModals().map(({ visible }) => visible)).toEqual([true, false]);
  act(() => getModals()[1]?.onDismiss());
  expect(getModals()[0]?.visible).toBe(false);

  // Reopened immediately, they close in the same order again.
  act(() => getModals()[0]?.onDismiss());
  screen.rerender(renderModals(true));
  act(() => {
    for (const { onShow } of getModals()) onShow();
  });
  act(() => jest.advanceTimersByTime(2000));
  screen.rerender(renderModals(false));
  expect(getModals().map(({ visible }) => visible)).toEqual([true, false]);
  screen.unmount();
  act(() => jest.runAllTimers());
});
