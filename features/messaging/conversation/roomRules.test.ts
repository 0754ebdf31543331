import { getInitials } from '@/core/session/accountMapping';
import type { ChatMessage, ChatRoom } from '@/data/chat/chatApi';
import {
  canReport,
  formatListingPrice,
  getDisplayName,
  getFeeDebtorId,
  hasSupportAssistant,
} from './roomRules';

type Listing = NonNullable<ChatRoom['listing']>;
type Auction = NonNullable<Listing['auction']>;

const listing = (type: string, auction?: Partial<Auction>) =>
  ({ type, price: '9999.5', auction: auction as Auction }) as Listing;

test.each([
  [listing('CLASSIFIED'), 'Price: £9,999.5'],
  [{ ...listing('CLASSIFIED'), price: null }, 'Price: £0'],
  [listing('AUCTION', { winningBidAmount: '8510', currentBid: 8000 }), 'Winning Bid: £8,510'],
  [
    listing('AUCTION', { winningBidAmount: null, currentBid: 8000, startingBid: 5000 }),
    'Current Bid: £8,000',
  ],
  [listing('AUCTION', { currentBid: null, startingBid: '5000' }), 'Starting Bid: £5,000'],
  [listing('AUCTION'), 'Auction'],
])('what a vehicle costs: %#', (vehicle, text) => {
  expect(formatListingPrice(vehicle)).toBe(text);
});

test.each([
  ['an unpaid win', listing('AUCTION', { winnerId: 'w', buyerFeePaid: false }), 'w'],
  ['a paid win', listing('AUCTION', { winnerId: 'w', buyerFeePaid: true }), undefined],
  ['no winner', listing('AUCTION', { winnerId: null, buyerFeePaid: false }), undefined],
  ['a retail advert', listing('CLASSIFIED', { winnerId: 'w', buyerFeePaid: false }), 'w'],
  ['no vehicle', null, undefined],
])('the buyer fee is due for %s', (_case, vehicle, feeDebtorId) => {
  expect(getFeeDebtorId({ listing: vehicle } as ChatRoom)).toBe(feeDebtorId);
});

test.each([
  [{ firstName: 'Callum', lastName: 'Fraser' }, 'Callum Fraser', 'CF'],
  [{ firstName: 'Ana Maria', lastName: 'de Souza' }, 'Ana Maria de Souza', 'AM'],
  [{ firstName: 'Cher', lastName: null }, 'Cher', 'C'],
  [{ firstName: null, lastName: 'Fraser' }, 'Anonymous User', 'AU'],
  [null, 'Deleted User', 'DU'],
])('%j is called %s', (user, name, initials) => {
  expect(getDisplayName(user as ChatRoom['otherUser'])).toBe(name);
  expect(getInitials(name)).toBe(initials);
});

const room = { context: 'LISTING', otherUser: { role: 'SELLER' } } as ChatRoom;
const message = { senderId: 'other', sender: { role: 'SELLER' } } as ChatMessage;

test.each([
  ['the other side', message, room, true],
  ['a closed account', { ...message, sender: null }, room, true],
  ['the person themselves', { ...message, senderId: 'me' }, room, false],
  ['the team', { ...message, sender: { role: 'ADMIN' } } as ChatMessage, room, false],
  ['support', message, { ...room, context: 'SUPPORT' }, false],
])('a message of %s can be reported: %#', (_case, chatMessage, chatRoom, expected) => {
  expect(canReport(chatMessage, chatRoom, 'me')).toBe(expected);
});

test('the assistant has a menu only on the customer’s side', () => {
  const support = { ...room, context: 'SUPPORT' };
  expect(hasSupportAssistant({ ...support, otherUser: { role: 'ADMIN' } } as ChatRoom)).toBe(true);
  expect(hasSupportAssistant(support)).toBe(false);
});
