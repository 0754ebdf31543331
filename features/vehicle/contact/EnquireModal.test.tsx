import { act, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { ChatSendError } from '@/data/chat/chatStore';
import { type Room, roomsIn } from '@/dev-server/chat/records';
import type { DevServer } from '@/dev-server/devServer';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { accountIdOf } from '@/dev-server/testClient';
import { button, field, press, type } from '@/scripts/jest/openApp';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { EnquireModal } from './EnquireModal';

// Without a socket, messages are sent as HTTP requests.
const mockSend = async () => {
  throw new ChatSendError('SOCKET_UNAVAILABLE', 'No socket');
};
jest.mock('@/data/chat/ChatProvider', () => ({
  useChat: (select: (chat: object) => unknown) => select({ sendMessage: mockSend }),
}));

let devServer: DevServer;
const { fetch } = globalThis;

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login('buyer@velostra.test', 'velostra');
});
afterEach(() => {
  globalThis.fetch = fetch;
  devServer.faults.set();
});
afterAll(() => devServer.close());

const buyersRoom = ({ id }: Listing): Room | undefined =>
  roomsIn(devServer.state).find(
    ({ listingId, memberIds }) =>
      listingId === id && memberIds.includes(accountIdOf(devServer, 'buyer@velostra.test')),
  );

/** Opens the form for a vehicle about which the buyer and the seller have no conversation yet. */
function enquire() {
  const car = [...listingsIn(devServer.state).values()].find(
    (listing) =>
      listing.sellerId === accountIdOf(devServer, 'seller@velostra.test') &&
      listing.type === 'CLASSIFIED' &&
      !buyersRoom(listing),
  ) as Listing;
  const onSent = jest.fn();
  const sheet = (visible: boolean) => (
    <EnquireModal
      visible={visible}
      onClose={() => screen.rerender(sheet(false))}
      listing={car}
      sellerId={car.sellerId}
      onSent={onSent}
    />
  );
  render(sheet(true));
  return { car, onSent };
}

test('keeps the message after a lost response, and sends it again without a duplicate', async () => {
  const { car, onSent } = enquire();
  type('YOUR MESSAGE', 'Is it still for sale?');
  globalThis.fetch = async (...request) => {
    const response = await fetch(...request);
    if (!String(request[0]).endsWith('/messages')) return response;
    globalThis.fetch = fetch;
    throw new Error('Network request failed');
  };
  press('Send enquiry');
  // If the sheet could close now, the user might miss an error.
  expect(button('Close')).toBeDisabled();
  await screen.findByText(/Can’t reach Velostra/);
  expect(field('YOUR MESSAGE').props.value).toBe('Is it still for sale?');
  expect(onSent).not.toHaveBeenCalled();

  press('Send enquiry');
  await waitFor(() => expect(onSent).toHaveBeenCalledWith(buyersRoom(car)?.id));
  expect(buyersRoom(car)?.messages.map(({ content }) => content)).toEqual([
    'Is it still for sale? \n\nPreferred contact: In-app chat.',
  ]);
});

test('can open the conversation without a message', async () => {
  const { car, onSent } = enquire();
  type('YOUR MESSAGE', ' ');
  press('Send enquiry');
  screen.getByText('Please add a short message.');
  expect(buyersRoom(car)).toBeUndefined();
  await act(async () => press('Skip form & open chat'));
  await waitFor(() => expect(onSent).toHaveBeenCalledWith(buyersRoom(car)?.id));
  expect(buyersRoom(car)?.messages).toEqual([]);
  await waitFor(() => expect(button('Send enquiry')).toBeEnabled());
});
