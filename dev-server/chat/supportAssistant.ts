/*
 * Answers a customer's support message with a canned text after a short pause, during which the
 * customer sees a typing indicator. The reply is chosen by the first pattern that matches the
 * message. Whether the assistant may speak is checked twice, before the pause and after it,
 * because a person may take over or the room may change in between.
 */
import type { ServerState } from '../kit/serverState';
import { addMessageAndNotify, newMessage, otherMember, type Room, roomsIn } from './records';

const TAKEOVER_MS = 15 * 60_000;
const REPLY_DELAY_MS = 900;

type CannedReply = [pattern: RegExp, reply: string];

const cannedReplies: CannedReply[] = [
  [
    /\b(person|human|someone|somebody|agent|call me|speak|talk)\b/i,
    'Of course. I have asked our team to join this conversation. They reply **Monday to Friday, 9am to 6pm**, and they will see everything that you wrote here.',
  ],
  [
    /\b(bid|auction|reserve|buyer fee|£?125)\b/i,
    'Verified dealers bid in our auctions. The winner pays a **£125 buyer fee** within 72 hours, and then arranges payment and collection with the seller directly. [How auctions work](/auctions/how-it-works) explains each step.',
  ],
  [
    /\b(deliver|delivery|transport|collect|collection|recovery|inspect|inspection)\b/i,
    'You can ask approved providers for a fixed price for delivery, collection, recovery or an inspection. [Brevanta services](/services) shows what is available for your vehicle, and your requests are under **My service requests**.',
  ],
  [
    /\b(pay|payment|paid|payout|refund|money|bank|card|fee|price|cost|charge)\b/i,
    'Buyers pay sellers directly; Velostra only takes listing, buyer and service fees. You’ll find each payment in your dashboard, and the listing packages under [Pricing](/pricing). If a payment looks wrong, tell me its date and amount and **don’t pay again** in the meantime.',
  ],
  [
    /\b(sell|listing|advert|photo|publish|draft|review)\b/i,
    'To sell a vehicle, open [Sell](/sell), choose auction or retail, and add your own photos. Our team reviews each listing before it goes live, usually **within a working day**.',
  ],
  [
    /\b(account|password|sign|log ?in|e-?mail|verify|verification|delete)\b/i,
    'You can change your password, your details and your account type in **Account Settings**. If you can’t get in, choose “Forgot password?” on the sign-in page and we will send you a link.',
  ],
  [/\b(thanks|thank you|cheers|great|perfect)\b/i, 'You’re welcome. I’m here if anything else comes up.'],
];

const fallbackReply =
  'Thanks for your message. Could you tell me a little more, for example which vehicle or payment it is about? You can also **ask for a person** at any time.';

/**
 * A set `aiPausedAt` silences the assistant without a time limit, but a takeover does so for 15
 * minutes: after one at 10:00 it may answer again from 10:15.
 */
const isAssistantActive = ({ aiPausedAt, humanTakeoverAt }: Room) =>
  !aiPausedAt && !(humanTakeoverAt && Date.parse(humanTakeoverAt) + TAKEOVER_MS > Date.now());

/**
 * Call this after the customer's message has been added, since the last message in the room is
 * taken as the question.
 */
export function replyAsAssistant(state: ServerState, room: Room, customerId: string): void {
  const question = room.messages.at(-1);
  if (!question || !isAssistantActive(room)) return;
  const senderId = otherMember(room, customerId);
  const emitTyping = (isTyping: boolean) =>
    state.sockets.emit('/chat', [customerId], 'user:typing', { roomId: room.id, userId: senderId, isTyping });
  emitTyping(true);
  setTimeout(() => {
    // Comes before the checks, so that the indicator ends even when no reply follows.
    emitTyping(false);
    // Don't reply if anyone has written in the meantime.
    if (room.messages.at(-1) !== question || !isAssistantActive(room) || !roomsIn(state).includes(room))
      return;
    const content = cannedReplies.find(([pattern]) => pattern.test(question.content))?.[1] ?? fallbackReply;
    // `unref` lets the process exit without waiting for a pending reply.
    addMessageAndNotify(state, room, newMessage({ senderId, content, aiGenerated: true }));
  }, REPLY_DELAY_MS).unref();
}
