import { act, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { ChatSendError } from '@/data/chat/chatStore';
import { type Room, roomsIn } from '@/dev-server/chat/records';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import type { Marketplace } from '@/dev-server/marketplace';
import { idOf } from '@/dev-server/testCaller';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { button, field, press, type } from '@/scripts/jest/openApp';
import { EnquireModal } from './EnquireModal';

// The live line is down, so that messages go as requests.
const mockSend = async () => {
  throw new ChatSendError('SOCKET_UNAVAILABLE', 'No line');
};
jest.mock('@/data/chat/ChatProvider', () => ({
  useChat: (select: (chat: object) => unknown) => select({ sendMessage: mockSend }),
}));

let market: Marketplace;
const { fetch } = globalThis;

beforeAll(async () => {
  market = await connectToMarketplace();
  await useAuthStore.getState().login('buyer@velostra.test', 'velostra');
});
afterEach(() => {
  globalThis.fetch = fetch;
  market.faults.set();
});
afterAll(() => market.close());

const buyersRoom = ({ id }: Listing): Room | undefined =>
  roomsIn(market.world).find(
    ({ listingId, memberIds }) => listingId === id && memberIds.includes(idOf(market, 'buyer@velostra.test')),
  );

/** An enquiry about one of the seller's vehicles of which the buyer hasn't asked yet. */
function enquire() {
  const car = [...listingsIn(market.world).values()].find(
    (listing) =>
      listing.sellerId === idOf(market, 'seller@velostra.test') &&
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

test('a first message that may have arrived is kept, and sent again as the same one', async () => {
  const { car, onSent } = enquire();
  type('YOUR MESSAGE', 'Is it still for sale?');
  globalThis.fetch = async (...request) => {
    const reply = await fetch(...request);
    if (!String(request[0]).endsWith('/messages')) return reply;
    globalThis.fetch = fetch;
    throw new Error('Network request failed');
  };
  press('Send enquiry');
  // Whoever left now would never hear that it failed.
  expect(button('Close')).toBeDisabled();
  await screen.findByText(/can’t be reached/);
  expect(field('YOUR MESSAGE').props.value).toBe('Is it still for sale?');
  expect(onSent).not.toHaveBeenCalled();

  press('Send enquiry');
  await waitFor(() => expect(onSent).toHaveBeenCalledWith(buyersRoom(car)?.id));
  expect(buyersRoom(car)?.messages.map(({ content }) => content)).toEqual([
    'Is it still for sale? \n\nPreferred contact: In-app chat.',
  ]);
});

test('the conversation can be opened without a message', async () => {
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
