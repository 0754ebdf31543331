import { act, render, renderHook, screen } from '@testing-library/react-native';
import { Modal as NativeModal } from 'react-native';
import { Modal } from './Modal';
import { NestedModals, useModalQueue } from './modalQueue.ios';

jest.unmock('@/ui/modalQueue');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const openLayer = (visible = true) =>
  renderHook(({ visible }: { visible: boolean }) => useModalQueue(visible), { initialProps: { visible } });

test('a layer waits until the one before it has gone', () => {
  const first = openLayer();
  const second = openLayer();
  const third = openLayer();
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
  const refused = openLayer();
  const next = openLayer();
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
  const outer = openLayer();
  const inner = renderHook(() => useModalQueue(true), { wrapper: NestedModals });
  expect(inner.result.current.visible).toBe(true);
  outer.unmount();
});

test('a layer that lies over another leaves with it, and first', () => {
  const draw = (visible: boolean) => (
    <Modal visible={visible}>
      <Modal visible />
    </Modal>
  );
  const layers = () => screen.UNSAFE_getAllByType(NativeModal).map(({ props }) => props);
  render(draw(true), { wrapper: NestedModals });
  act(() => {
    for (const { onShow } of layers()) onShow();
  });
  screen.rerender(draw(false));
  // A slow phone takes its time.
  act(() => jest.advanceTimersByTime(1000));
  expect(layers().map(({ visible }) => visible)).toEqual([true, false]);
  act(() => layers()[1]?.onDismiss());
  expect(layers()[0]?.visible).toBe(false);

  // Back at once, they leave in the same order again.
  act(() => layers()[0]?.onDismiss());
  screen.rerender(draw(true));
  act(() => {
    for (const { onShow } of layers()) onShow();
  });
  act(() => jest.advanceTimersByTime(2000));
  screen.rerender(draw(false));
  expect(layers().map(({ visible }) => visible)).toEqual([true, false]);
  screen.unmount();
  act(() => jest.runAllTimers());
});
