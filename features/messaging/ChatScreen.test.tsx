/*
 * Runs the whole app against a sample marketplace and follows conversations through the chat page.
 * The tests sign in, open a room by its id and then compare the screen with the server's own
 * records. They also change those records or make requests fail, to see how the page reacts to
 * unpaid fees, errors and new messages.
 */
import { randomUUID } from 'node:crypto';
import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef, openTarget } from '@/core/navigationRef';
import type { SampleEmail } from '@/dev-server/accounts/sample';
import { auctionOf } from '@/dev-server/auctions/records';
import { type Room, roomsOf } from '@/dev-server/chat/records';
import { callerAs, idOf } from '@/dev-server/testCaller';
import { field, press, startApp, type } from '@/scripts/jest/openApp';

const app = startApp();

/**
 * Finds the room in the server's records by its two members. The tests read this object again
 * later to see what the app has sent or marked as read.
 */
const roomOf = (one: SampleEmail, other: SampleEmail): Room => {
  const room = roomsOf(app.marketplace.world, idOf(app.marketplace, one)).find(({ memberIds }) =>
    memberIds.includes(idOf(app.marketplace, other)),
  );
  if (!room) throw new Error(`${one} and ${other} don't talk`);
  return room;
};

/**
 * Waits for the main routes, since a conversation can't be opened before they exist.
 */
async function signIn(email: SampleEmail) {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login(email, 'velostra'));
  await waitFor(() => expect(navigationRef.getRootState()?.routeNames).toContain('Main'));
}
const openRoom = (threadId: string) =>
  act(async () => openTarget({ name: 'ChatScreen', params: { threadId } }));

test('each conversation keeps what is written in it, and none takes over from another', async () => {
  await signIn('buyer@velostra.test');
  const [seller, dealer] = [
    roomOf('buyer@velostra.test', 'seller@velostra.test'),
    roomOf('buyer@velostra.test', 'dealer@velostra.test'),
  ];
  await openRoom(seller.id);
  await screen.findByText('Callum Fraser');
  // Wait for the field itself: the name of the other person may appear before it.
  await waitFor(() => expect(field('Message')).toBeTruthy());
  type('Message', 'Could you');

  await openRoom(dealer.id);
  await screen.findByText('Priya Nair');
  // The unfinished text for the seller must not show up in the dealer's conversation.
  expect(field('Message').props.value).toBe('');
  type('Message', 'Friday at nine it is');
  press('Send message');
  // Checks the server's record, so the message has really arrived and isn't just shown.
  await waitFor(() => expect(dealer.messages.at(-1)?.content).toBe('Friday at nine it is'));

  await openRoom(seller.id);
  await screen.findByText('Callum Fraser');
  expect(field('Message').props.value).toBe('Could you');
  expect(screen.queryByText('Friday at nine it is')).toBeNull();
});

test('what could not be loaded never looks empty or gone', async () => {
  // The failing requests below are expected, so their errors and warnings are kept out of the test
  // output.
  for (const kind of ['error', 'warn'] as const) jest.spyOn(console, kind).mockImplementation();
  await signIn('buyer@velostra.test');
  const { id, messages } = roomOf('buyer@velostra.test', 'seller@velostra.test');
  // Both the list of rooms and the messages fail. The app then can't know whether the room exists
  // and must offer another try.
  app.marketplace.faults.set({ failPaths: '^/chat/rooms$|/messages$' });
  await openRoom('unknown');
  await screen.findByText('Try again');
  expect(screen.queryByText('Conversation not found')).toBeNull();

  // The list loads again, so the unknown room can now be reported as not found. Messages still
  // fail for the next step.
  app.marketplace.faults.set({ failPaths: '/messages$' });
  press('Try again');
  await screen.findByText('Conversation not found');
  await openRoom(id);
  await screen.findByText('Try again');
  expect(screen.queryByText('No messages yet')).toBeNull();

  // Without arguments, this ends the failures.
  app.marketplace.faults.set();
  press('Try again');
  await screen.findByText(messages.at(-1)?.content ?? '');
});

test('a dealership’s staff talk to the seller once the buyer fee is paid', async () => {
  const { listingId } = roomOf('dealer@velostra.test', 'seller@velostra.test');
  const auction = auctionOf(app.marketplace.world, listingId ?? '');
  const asStaff = callerAs(app.marketplace, 'staff@velostra.test');
  const seller = idOf(app.marketplace, 'seller@velostra.test');
  // Staff open their own room with the seller through the API, as the sample room belongs to the
  // dealer.
  const { data } = await asStaff('/chat/rooms', { body: { participantId: seller, listingId } });
  await signIn('staff@velostra.test');
  await openRoom(data.id);
  await screen.findByText('£125 Buyer Fee Due');
  expect(screen.queryByLabelText('Message')).toBeNull();

  // Pays the fee in the server's records; the button then makes the page load the change.
  if (auction) auction.buyerFeePaid = true;
  press("I've paid, refresh chat");
  await screen.findByLabelText('Message');
});

test('messages count as read once they have been seen', async () => {
  const room = roomOf('dealer@velostra.test', 'seller@velostra.test');
  const auction = auctionOf(app.marketplace.world, room.listingId ?? '');
  // A function, because the last message changes during the test.
  const newest = () => room.messages.at(-1);
  await signIn('dealer@velostra.test');
  await openRoom(room.id);
  await screen.findByText('£125 Buyer Fee Due');
  // The conversation is open, but the fee notice takes the place of its messages, so nothing has
  // been seen.
  expect(newest()?.isRead).toBe(false);
  if (auction) auction.buyerFeePaid = true;

  // Coming back, from the payment say, opens the conversation by itself.
  await act(async () => openTarget({ name: 'Notifications' }));
  expect(newest()?.isRead).toBe(false);
  await act(async () => app.goBack());
  await screen.findByLabelText('Message');
  await waitFor(() => expect(newest()?.isRead).toBe(true));

  await act(async () => openTarget({ name: 'Notifications' }));
  const body = { content: 'When do you come?', clientMessageId: randomUUID() };
  await callerAs(app.marketplace, 'seller@velostra.test')(`/chat/rooms/${room.id}/messages`, { body });
  // The chat is still mounted beneath the notifications and receives the message there. Hidden
  // elements have to be included to find it, and it must stay unread until the user goes back.
  await screen.findByText('When do you come?', { includeHiddenElements: true });
  expect(newest()).toMatchObject({ content: 'When do you come?', isRead: false });
  await act(async () => app.goBack());
  await waitFor(() => expect(newest()?.isRead).toBe(true));
});
