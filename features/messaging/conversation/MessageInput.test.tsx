/*
 * Checks which key presses in the message field send the draft in a browser. Each row renders
 * `MessageInput` with a stub conversation, fires one key press and counts the sends and the
 * prevented default actions.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { createStore } from 'zustand/vanilla';
import type { Conversation } from './conversation';
import { MessageInput } from './MessageInput';

jest.mock('./useTyping', () => ({ useOwnTyping: () => ({ type() {}, stop() {} }) }));

const enter = { key: 'Enter', shiftKey: false, keyCode: 13 };

// The optional fourth value is `isTouch`, which is false where a row leaves it out.
test.each([
  ['Enter', true, enter],
  ['a letter', false, { ...enter, key: 'a', keyCode: 65 }],
  ['Shift + Enter', false, { ...enter, shiftKey: true }],
  ['Enter to accept a suggestion', false, { ...enter, keyCode: 229 }],
  ['Enter on a touch screen', false, enter, true],
])('in a browser, %s sends the message: %s', (_, sends, nativeEvent, isTouch = false) => {
  jest.replaceProperty(Platform, 'OS', 'web');
  // Answers the coarse pointer query in `handleKeyPress`.
  Object.assign(globalThis, { matchMedia: () => ({ matches: isTouch }) });
  const sendText = jest.fn(async () => {});
  const store = createStore(() => ({ draft: 'Hello', isSendingPhoto: false }));
  // Holds just what the component uses in this test, so the cast has to go through `unknown`.
  const conversation = { ...store, setDraft() {}, sendText } as unknown as Conversation;
  render(<MessageInput roomId="r1" conversation={conversation} placeholder="" />);
  const preventDefault = jest.fn();
  fireEvent(screen.getByLabelText('Message'), 'keyPress', { nativeEvent, preventDefault });
  // Both counts go together: an Enter that sends must not also add a line break, and any other key
  // must keep its default action.
  expect([sendText.mock.calls.length, preventDefault.mock.calls.length]).toEqual(sends ? [1, 1] : [0, 0]);
});
