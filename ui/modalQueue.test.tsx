import { act, render, renderHook, screen } from '@testing-library/react-native';
import { Modal as NativeModal } from 'react-native';
import { Modal } from './Modal';
import { NestedModals, useModalQueue } from './modalQueue.ios';

jest.unmock('@/ui/modalQueue');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const openModal = (visible = true) =>
  renderHook(({ visible }: { visible: boolean }) => useModalQueue(visible), { initialProps: { visible } });

test('a layer waits until the one before it has gone', () => {
  const first = openModal();
  const second = openModal();
  const third = openModal();
  expect(first.result.current.visible).toBe(true);
  expect(second.result.current.visible).toBe(false);

  // Whoever no longer wants to open is skipped.
  second.rerender({ visible: false });
  first.rerender({ visible: false });
  expect(first.result.current.visible).toBe(false);
  expect(third.result.current.visible).toBe(false);
  act(() => first.result.current.onDismiss?.());
  expect(third.result.current.visible).toBe(true);

  // Opened again, the first comes after the third, which is removed without a word.
  first.rerender({ visible: true });
  third.unmount();
  expect(first.result.current.visible).toBe(false);
  act(() => jest.advanceTimersByTime(1000));
  expect(first.result.current.visible).toBe(true);
  first.unmount();
  jest.runAllTimers();
});

test('a layer that iOS refuses lets the next one go first, and tries again', () => {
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

test('a layer within another opens over it', () => {
  const outer = openModal();
  const inner = renderHook(() => useModalQueue(true), { wrapper: NestedModals });
  expect(inner.result.current.visible).toBe(true);
  outer.unmount();
});

test('a layer that lies over another leaves with it, and first', () => {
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
  // A slow phone takes its time.
  act(() => jest.advanceTimersByTime(1000));
  expect(getModals().map(({ visible }) => visible)).toEqual([true, false]);
  act(() => getModals()[1]?.onDismiss());
  expect(getModals()[0]?.visible).toBe(false);

  // Back at once, they leave in the same order again.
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
