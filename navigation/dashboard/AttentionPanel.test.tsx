import { act, render, screen } from '@testing-library/react-native';
import type { AttentionItem } from '@/data/dashboard/attentionItems';
import { AttentionPanel } from './AttentionPanel';

test('an entry leaves the list when its time has run out', () => {
  jest.useFakeTimers();
  const item: AttentionItem = { key: 'a', kind: 'provisional', title: 'Decide on the offer', detail: '' };
  render(<AttentionPanel items={[{ ...item, expiresAt: Date.now() + 45_000 }]} onRetry={() => {}} />);
  screen.getByText('Decide on the offer');
  act(() => jest.advanceTimersByTime(90_000));
  expect(screen.queryByText('Decide on the offer')).toBeNull();
  screen.getByText(/^You're all caught up/);
});
