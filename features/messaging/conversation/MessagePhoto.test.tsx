/*
 * Checks that a photo without a URL asks for one when it mounts, and that losing the URL later
 * doesn't ask again.
 */
import { render, screen } from '@testing-library/react-native';
import type { ChatMessage } from '@/data/chat/chatApi';
import { MessagePhoto } from './MessagePhoto';
import { chatAppearance } from './messageRules';

const msg = { id: 'wheel', attachmentPath: 'wheel.jpg', attachmentUrl: null } as ChatMessage;

test('requests the URL of a photo without one, but only once', () => {
  const onExpired = jest.fn();
  const photo = (fields: object) => (
    <MessagePhoto
      msg={{ ...msg, ...fields }}
      label="Photo"
      appearance={chatAppearance(msg, false)}
      onExpired={onExpired}
    />
  );
  render(photo({}));
  screen.getByText(/^Private photo unavailable/);
  expect(onExpired).toHaveBeenCalledWith(msg);
  // `rerender` keeps the component mounted, so its mount effect doesn't run again when the URL
  // disappears in the next step.
  screen.rerender(photo({ attachmentUrl: 'https://x.example/wheel.jpg' }));
  screen.getByLabelText('Photo');
  screen.rerender(photo({}));
  expect(onExpired).toHaveBeenCalledTimes(1);
});
