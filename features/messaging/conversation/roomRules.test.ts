/*
 * Checks the room rules as pure functions, with no store or server. Most cases are tables in which
 * each row names one situation and its expected result. The fixtures are partial objects cast to
 * the full types, so they hold only some fields, and a rule that starts to read another field
 * needs it added here.
 */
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

/**
 * The price stays at 9999.5 for auctions too, so a formatter that fell back to it would print
 * £9,999.5 and fail the auction rows.
 */
const listing = (type: string, auction?: Partial<Auction>) =>
  ({ type, price: '9999.5', auction: auction as Auction }) as Listing;

// The auction rows follow the order of precedence: a winning bid of 8510 hides the current bid of
// 8000, which in turn hides the starting bid of 5000. Amounts come as strings and as numbers, and
// a null price counts as 0.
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
])('formats the price of a listing: %#', (vehicle, text) => {
  expect(formatListingPrice(vehicle)).toBe(text);
});

// The classified row still returns the winner: the rule reads only the auction's data and ignores
// the listing's type.
test.each([
  ['an unpaid win', listing('AUCTION', { winnerId: 'w', buyerFeePaid: false }), 'w'],
  ['a paid win', listing('AUCTION', { winnerId: 'w', buyerFeePaid: true }), undefined],
  ['no winner', listing('AUCTION', { winnerId: null, buyerFeePaid: false }), undefined],
  ['a retail listing', listing('CLASSIFIED', { winnerId: 'w', buyerFeePaid: false }), 'w'],
  ['no vehicle', null, undefined],
])('returns who owes the buyer fee for %s', (_case, vehicle, feeDebtorId) => {
  expect(getFeeDebtorId({ listing: vehicle } as ChatRoom)).toBe(feeDebtorId);
});

// The initials are taken from the displayed name, so "Ana Maria de Souza" gives AM, from its first
// two words. Without a first name, the last name isn't shown either.
test.each([
  [{ firstName: 'Callum', lastName: 'Fraser' }, 'Callum Fraser', 'CF'],
  [{ firstName: 'Ana Maria', lastName: 'de Souza' }, 'Ana Maria de Souza', 'AM'],
  [{ firstName: 'Cher', lastName: null }, 'Cher', 'C'],
  [{ firstName: null, lastName: 'Fraser' }, 'Anonymous User', 'AU'],
  [null, 'Deleted User', 'DU'],
])('shows %j as %s', (user, name, initials) => {
  expect(getDisplayName(user as ChatRoom['otherUser'])).toBe(name);
  expect(getInitials(name)).toBe(initials);
});

/**
 * This room and message can be reported as they stand. Each later row changes one thing, so a
 * failure points to a single condition.
 */
const room = { context: 'LISTING', otherUser: { role: 'SELLER' } } as ChatRoom;
const message = { senderId: 'other', sender: { role: 'SELLER' } } as ChatMessage;

test.each([
  ['the other user', message, room, true],
  ['a closed account', { ...message, sender: null }, room, true],
  ['the signed-in user', { ...message, senderId: 'me' }, room, false],
  ['the Velostra team', { ...message, sender: { role: 'ADMIN' } } as ChatMessage, room, false],
  ['a support room', message, { ...room, context: 'SUPPORT' }, false],
])('decides whether a message from %s can be reported', (_case, chatMessage, chatRoom, expected) => {
  expect(canReport(chatMessage, chatRoom, 'me')).toBe(expected);
});

// The second check keeps the SELLER role of the base room, which is how the support team sees a
// customer.
test('only the customer sees the assistant’s menu in a support room', () => {
  const support = { ...room, context: 'SUPPORT' };
  expect(hasSupportAssistant({ ...support, otherUser: { role: 'ADMIN' } } as ChatRoom)).toBe(true);
  expect(hasSupportAssistant(support)).toBe(false);
});
