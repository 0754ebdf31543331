import { render, screen, userEvent } from '@testing-library/react-native';
import { EmptyState } from './EmptyState';

test('the panel offers an action only when it has both words and a deed for it', async () => {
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
