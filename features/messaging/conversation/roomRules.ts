import { formatPounds, numberFrom } from '@/core/formats';
import type { ChatMessage, ChatRoom, ChatUser } from '@/data/chat/chatApi';
import { Colors } from '@/ui/colors';

const TAKEOVER_MS = 15 * 60_000;

export function getDisplayName(user: ChatUser | null | undefined): string {
  if (!user) return 'Deleted User';
  const { firstName, lastName } = user;
  return firstName ? `${firstName} ${lastName ?? ''}`.trim() : 'Anonymous User';
}

const avatarColors: Record<string, string> = {
  AM: Colors.dashboardBuy,
  JS: Colors.dashboardServices,
  DT: Colors.dashboardBusiness,
};

export const getAvatarBg = (initials: string): string => avatarColors[initials] ?? Colors.accentDark;

export const isSupportRoom = ({ context }: ChatRoom): boolean => context === 'SUPPORT';

/** Whether the other user in a support room is the Velostra team. The assistant doesn't reply to the team itself. */
export const hasSupportAssistant = (room: ChatRoom): boolean =>
  isSupportRoom(room) && room.otherUser?.role === 'ADMIN';

/**
 * Whether to show the conversation as "Velostra". The support team sees the customer's name instead, unless the
 * customer's account was deleted.
 */
export const isVelostraConversation = (room: ChatRoom): boolean =>
  hasSupportAssistant(room) || (isSupportRoom(room) && !room.otherUser);

/**
 * Returns the end of the break that the assistant takes after a support team member has written, as a timestamp in
 * milliseconds. Returns 0 if no team member has written.
 */
export const getTakeoverEnd = ({ supportHumanTakeoverAt }: ChatRoom): number =>
  supportHumanTakeoverAt ? Date.parse(supportHumanTakeoverAt) + TAKEOVER_MS : 0;

type Listing = NonNullable<ChatRoom['listing']>;

/** Never shows an auction's `price`, which is only an estimate of the vehicle's value. */
export function formatListingPrice({ type, price, auction }: Listing): string {
  const pounds = (amount: unknown) => formatPounds(numberFrom(amount) ?? 0, 'asGiven');
  if (type !== 'AUCTION') return `Price: ${pounds(price)}`;
  const { winningBidAmount, currentBid, startingBid } = auction ?? {};
  if (winningBidAmount) return `Winning Bid: ${pounds(winningBidAmount)}`;
  if (currentBid) return `Current Bid: ${pounds(currentBid)}`;
  return startingBid ? `Starting Bid: ${pounds(startingBid)}` : 'Auction';
}

/** Returns the id of the auction's winner if the buyer fee, which unlocks the conversation, hasn't been paid. */
export function getFeeDebtorId({ listing }: ChatRoom): string | undefined {
  const auction = listing?.auction;
  return auction?.winnerId && auction.buyerFeePaid !== true ? auction.winnerId : undefined;
}

export const canReport = (
  { senderId, deliveryStatus, sender }: ChatMessage,
  room: ChatRoom,
  viewerId: string | undefined,
): boolean => senderId !== viewerId && !deliveryStatus && !isSupportRoom(room) && sender?.role !== 'ADMIN';
