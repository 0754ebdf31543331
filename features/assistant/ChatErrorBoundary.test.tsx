/*
 * Renders a child that throws until the boundary's reset callback repairs it, then checks that
 * pressing the button calls the callback once and shows the child again.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ChatErrorBoundary } from './ChatErrorBoundary';

let text: string | null = null;
const Entry = () => <Text>{(text as string).trim()}</Text>;

test('a chat that fails to render can be closed and opened again', async () => {
  // React logs errors that a boundary catches, so the log is silenced for this render.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const close = jest.fn(() => {
    // Without this the child would throw again on the retry.
    text = 'Hello';
  });
  render(
    <ChatErrorBoundary onReset={close}>
      <Entry />
    </ChatErrorBoundary>,
  );
  log.mockRestore();
  expect(screen.getByText('Something went wrong with chat.')).toBeOnTheScreen();
  await userEvent.setup().press(screen.getByRole('button', { name: 'Close Quillo AI' }));
  expect(close).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Hello')).toBeOnTheScreen();
});
