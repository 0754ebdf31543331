/*
 * Walks one buyer through the whole life of the assistant inside the real navigation: consent, a
 * question, the filter card, a report, withdrawal and sign-out. A second user then signs in to
 * prove that nothing carries over. The steps build on each other, so their order matters: the
 * report needs the reply, and the last part needs an open chat.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, LayoutAnimation } from 'react-native';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { alert } from '@/platform/dialog';
import { button, press, setUpApp } from '@/scripts/jest/openApp';
import { GlobalAIChatBot } from './GlobalAIChatBot';

// Replaces the dialogs, so that the test can check the calls to `alert`.
jest.mock('@/platform/dialog');
// The search screen renders nothing here, as only the route and its params are checked.
jest.mock('@/features/browse/SearchScreen', () => ({ SearchScreen: () => null }));

const app = setUpApp();
const signIn = (name: string) =>
  act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
/**
 * The button is missing while the chat is open, so this also waits for the chat to have closed.
 */
const openChat = async () =>
  fireEvent.press(await screen.findByRole('button', { name: 'Open Quillo AI assistant' }));
const acceptLabel = 'Accept Quillo AI data sharing and continue';

test('replies, opens the search, sends a report, and forgets the conversation at sign-out', async () => {
  await app.open('Login');
  await signIn('buyer');
  render(<GlobalAIChatBot />);
  await openChat();
  await waitFor(() => button(acceptLabel));
  expect(screen.getByLabelText('Message Quillo AI')).toHaveProp('editable', false);
  press(acceptLabel);
  // The field unlocks only after the consent has been stored, which is asynchronous.
  await waitFor(() => expect(screen.getByLabelText('Message Quillo AI')).toHaveProp('editable', true));
  fireEvent.changeText(screen.getByLabelText('Message Quillo AI'), 'Show me diesel cars under £15,000');
  press('Send message');

  fireEvent.press(await screen.findByRole('button', { name: /^Apply filters: / }));
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Search'));
  // The price arrives as the text '15000', without the pound sign and the comma of the question.
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ aiFilters: { maxPrice: '15000' } });

  // Only the open chat reacts to the keyboard.
  const animate = jest.spyOn(LayoutAnimation, 'configureNext');
  DeviceEventEmitter.emit('keyboardDidShow', {});
  // The chat is still mounted at this point, but hidden, because the search opened over it.
  expect(animate).not.toHaveBeenCalled();
  await openChat();
  DeviceEventEmitter.emit('keyboardDidShow', {});
  expect(animate).toHaveBeenCalledTimes(1);

  press('Report AI response');
  // A report needs a reason, so the button stays disabled until one is chosen.
  expect(button('Submit AI response report')).toBeDisabled();
  fireEvent.press(screen.getByRole('radio', { name: 'Other' }));
  press('Submit AI response report');
  await screen.findByText('Reported');
  expect(app.devServer.outbox.latest('admin@velostra.test')).toMatchObject({
    subject: 'A reply from Quillo was reported: other',
    text: [
      'From: buyer@velostra.test',
      'Question: Show me diesel cars under £15,000',
      expect.stringMatching(/^Reply: .*diesel/),
    ],
  });
  expect(alert).toHaveBeenCalledWith({
    title: 'Report sent',
    message: 'Velostra will review this AI response.',
  });

  // Withdrawing brings the consent card back.
  press('Stop AI sharing');
  await waitFor(() => button(acceptLabel));

  await act(() => useAuthStore.getState().logout());
  // Without a user the component renders nothing, so no button at all may be left.
  expect(screen.queryByRole('button')).toBeNull();
  await signIn('seller');
  await openChat();
  // Consent is stored per user, so the seller is asked even though the buyer had accepted.
  await waitFor(() => button(acceptLabel));
  expect(screen.queryByText(/diesel cars/i)).toBeNull();

  // Opening another screen closes the chat, even if it is a second screen of the same route.
  const openJob = (jobId: string) =>
    act(async () => navigateToTarget({ name: 'CustomerServiceJobDetail', params: { jobId } }));
  await openJob('first');
  await openChat();
  // The route name stays the same and only the route key changes, which has to be enough to close
  // the chat.
  await openJob('second');
  await waitFor(() => button('Open Quillo AI assistant'));
  // `Messages` is one of the routes without the assistant, so its button has to go too.
  await act(async () => navigationRef.navigate('Main', { screen: 'Messages' }));
  await waitFor(() => expect(screen.queryByRole('button')).toBeNull());
});
