/*
 * Checks that `EmptyState` leaves out a button that would have no text or do nothing. The same
 * panel is rendered with only a label, only a handler and then both, and a final press proves that
 * the handler is connected.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { EmptyState } from './EmptyState';

test('shows a button only if it has both a label and a handler', async () => {
  const browse = jest.fn();
  render(<EmptyState icon="heart-outline" title="Nothing saved yet" ctaLabel="Browse" />);
  expect(screen.queryByRole('button')).toBeNull();
  screen.rerender(<EmptyState icon="heart-outline" title="Nothing saved yet" onCtaPress={browse} />);
  expect(screen.queryByRole('button')).toBeNull();
  screen.rerender(
    <EmptyState icon="heart-outline" title="Nothing saved yet" ctaLabel="Browse" onCtaPress={browse} />,
  );
  await userEvent.press(screen.getByRole('button', { name: 'Browse' }));
  expect(browse).toHaveBeenCalledTimes(1);
});
