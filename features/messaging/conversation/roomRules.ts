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

/** The customer's side of the support room: the assistant answers there, until one of the team takes over. */
export const hasSupportAssistant = (room: ChatRoom): boolean =>
  isSupportRoom(room) && room.otherUser?.role === 'ADMIN';

/** Whether the person talks with Velostra. Its team sees with whom they talk. */
export const isVelostraConversation = (room: ChatRoom): boolean =>
  hasSupportAssistant(room) || (isSupportRoom(room) && !room.otherUser);

/** Until when a member of the team has the conversation, as a time in milliseconds. 0 when nobody took it over. */
export const getTakeoverEnd = ({ supportHumanTakeoverAt }: ChatRoom): number =>
  supportHumanTakeoverAt ? Date.parse(supportHumanTakeoverAt) + TAKEOVER_MS : 0;

type Listing = NonNullable<ChatRoom['listing']>;

/** What the vehicle costs. The seller's own valuation of an auctioned one is nobody else's business. */
export function formatListingPrice({ type, price, auction }: Listing): string {
  const pounds = (amount: unknown) => formatPounds(numberFrom(amount) ?? 0, 'asGiven');
  if (type !== 'AUCTION') return `Price: ${pounds(price)}`;
  const { winningBidAmount, currentBid, startingBid } = auction ?? {};
  if (winningBidAmount) return `Winning Bid: ${pounds(winningBidAmount)}`;
  if (currentBid) return `Current Bid: ${pounds(currentBid)}`;
  return startingBid ? `Starting Bid: ${pounds(startingBid)}` : 'Auction';
}

/** The winner of the auction who has yet to pay the buyer fee. Until then they and the seller don't talk. */
export function getFeeDebtorId({ listing }: ChatRoom): string | undefined {
  const auction = listing?.auction;
  return auction?.winnerId && auction.buyerFeePaid !== true ? auction.winnerId : undefined;
}

/** Support rooms and Velostra's own team are beyond reports. */
export const canReport = (
  { senderId, deliveryStatus, sender }: ChatMessage,
  room: ChatRoom,
  viewerId: string | undefined,
): boolean => senderId !== viewerId && !deliveryStatus && !isSupportRoom(room) && sender?.role !== 'ADMIN';
