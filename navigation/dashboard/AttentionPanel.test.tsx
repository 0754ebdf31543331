/*
 * Renders the panel with hand-made items and checks which rows remain and in what order, once with
 * the real clock and once with a simulated one.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { AttentionItem } from '@/data/dashboard/attentionItems';
import { AttentionPanel } from './AttentionPanel';

test('sorts items by deadline, and keeps the order of those without one', () => {
  const items = [
    ['Answer', undefined],
    ['Pay by Tuesday', 3],
    ['Pay by Monday', 1],
    ['Decide by Monday', 2],
    ['Read', undefined],
  ] as const;
  render(
    <AttentionPanel
      items={items.map(([title, dueBy]) => ({ key: title, kind: 'fee', title, detail: '', dueBy }))}
      onRetry={() => {}}
    />,
  );
  // Picks the rows by their titles, so that other buttons in the panel don't count.
  const rows = screen.getAllByRole('button', { name: / by |Answer|Read/ });
  expect(rows.map(({ props }) => props['aria-label'] ?? props.accessibilityLabel)).toEqual([
    'Pay by Monday',
    'Decide by Monday',
    'Pay by Tuesday',
    'Answer',
    'Read',
  ]);
});

// Fake timers come first, so that `expiresAt` and the panel use the same simulated clock. The
// advance of 90 s goes well past the expiry at 45 s.
test('removes an item when it expires', () => {
  jest.useFakeTimers();
  const item: AttentionItem = { key: 'a', kind: 'provisional', title: 'Decide on the offer', detail: '' };
  render(<AttentionPanel items={[{ ...item, expiresAt: Date.now() + 45_000 }]} onRetry={() => {}} />);
  screen.getByText('Decide on the offer');
  act(() => jest.advanceTimersByTime(90_000));
  expect(screen.queryByText('Decide on the offer')).toBeNull();
  screen.getByText(/^You're all caught up/);
});
