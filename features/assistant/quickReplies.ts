/*
 * Picks four suggested questions for the day from a fixed list, and decides from the user's last
 * question whether to offer them. The choice depends on nothing but the time passed in, so all
 * calls on one UTC day give the same replies.
 */
import type { AiChatEntry } from './assistant';

export interface QuickReply {
  label: string;
  action: string;
}

const QUICK_REPLIES: readonly QuickReply[] = [
  { label: 'Show SUVs', action: 'Show me SUVs' },
  { label: 'Under £15k', action: 'Cars under £15,000' },
  { label: 'Diesel only', action: 'Diesel cars' },
  { label: 'Electric', action: 'Electric vehicles' },
  { label: '2020+', action: 'Cars from 2020 onwards' },
  { label: 'ULEZ', action: 'ULEZ compliant cars' },
  { label: 'Hatchbacks', action: 'Show me hot hatchbacks' },
  { label: 'Sports Cars', action: 'Show me sports cars' },
  { label: 'Family Cars', action: 'Spacious family cars' },
  { label: 'First Cars', action: 'Good cars for new drivers' },
  { label: 'Low CO2', action: 'Cars with low CO2 emissions' },
  { label: 'Executive', action: 'Executive saloons' },
];

/**
 * The length of `QUICK_REPLIES` must stay a multiple of this number: `slice` doesn't wrap round,
 * so the last group would otherwise come out short.
 */
const PER_DAY = 4;
const DAY = 86_400_000;

export function getDailyQuickReplies(now: number): QuickReply[] {
  // With 12 replies, consecutive days start at 0, 4 and 8, and the next one at 12 % 12 = 0 again.
  const start = (Math.floor(now / DAY) * PER_DAY) % QUICK_REPLIES.length;
  return QUICK_REPLIES.slice(start, start + PER_DAY);
}

const shoppingPattern =
  /\b(?:show|search|find|looking for|recommend|suv|hatchback|electric car|diesel car|under £|under \d|budget)\b/i;
/**
 * This pattern wins over `shoppingPattern`: "Show me auctions" matches both, and hides the
 * replies.
 */
const otherTopicPattern =
  /\b(?:auctions?|bids?|bidding|listings?|upload|payout|refund|dealer account|service|fees?|verification|support)\b/i;

/**
 * Quick replies are about finding a car, so they're hidden after other questions. Questions without a word from
 * `shoppingPattern`, such as "Diesel cars", hide them too.
 */
export function shouldShowQuickReplies(entries: readonly AiChatEntry[]): boolean {
  const lastQuestion = entries.findLast(({ isUser }) => isUser)?.text;
  return (
    lastQuestion === undefined ||
    (shoppingPattern.test(lastQuestion) && !otherTopicPattern.test(lastQuestion))
  );
}
