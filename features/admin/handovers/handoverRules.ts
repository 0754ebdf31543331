/*
 * Turns the price list and a seller's payout details into the amounts, labels and decisions used
 * for handovers. The amounts are worked out once, when the module loads. `payoutState` and
 * `approvePayoutNote` rank the cases alike, with Stripe first, then a manual transfer, then no
 * payout, and must stay in step.
 */
import { formatPounds } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import { PRICING } from '@/data/pricing';

const { buyerFee, sellerReward } = PRICING.marketplace.auction;
/**
 * Has no pence for a whole amount, so buttons read "£100", while the fee rows pass `'always'` and
 * read "£100.00".
 */
const reward = formatPounds(sellerReward);

/** How the buyer's fee is divided. */
export const feeRows = [
  { label: 'Buyer paid', amount: formatPounds(buyerFee, 'always') },
  { label: '→ Seller bonus (on approval)', amount: formatPounds(sellerReward, 'always'), isForSeller: true },
  { label: 'Velostra keeps', amount: formatPounds(buyerFee - sellerReward, 'always') },
];

interface Person {
  firstName?: string | null;
  lastName?: string | null;
  email?: string | null;
}

/** An auction whose seller has submitted proof of the handover. */
export interface PendingHandover {
  id: string;
  listing?: {
    title?: string | null;
    year?: number | null;
    make?: string | null;
    model?: string | null;
    images?: string[] | null;
    seller?:
      | (Person & {
          stripeConnectOnboardingComplete?: boolean;
          bankAccountName?: string | null;
          bankSortCode?: string | null;
          bankAccountNumber?: string | null;
        })
      | null;
  } | null;
  winner?: Person | null;
  /**
   * Can be a string, so convert it before doing arithmetic: with a string, `+` would join the
   * digits.
   */
  winningBidAmount?: number | string | null;
  buyerFeePaid?: boolean;
  handoverProofUrl?: string | null;
  handoverSubmittedAt?: string | null;
}

/**
 * `||` also replaces an empty title, which `??` would keep.
 */
export const handoverTitle = ({ listing }: PendingHandover): string => listing?.title || 'Vehicle';

type Seller = NonNullable<NonNullable<PendingHandover['listing']>['seller']>;

interface PayoutState {
  tone: 'good' | 'planned' | 'waiting';
  text: string;
  approveLabel: string;
  /** Whether an administrator must transfer the bonus to the seller's bank account. */
  isManual: boolean;
}

/**
 * The order of the checks matters: a seller with both Stripe and a bank account is paid
 * automatically, so nobody is told to transfer the bonus as well. Without Stripe, the account
 * number alone decides, whether or not there is a name or sort code.
 */
export function payoutState(seller: Seller | null | undefined): PayoutState {
  if (seller?.stripeConnectOnboardingComplete) {
    return {
      tone: 'good',
      text: 'Seller Stripe account connected — payout fires automatically',
      approveLabel: `Approve & Pay ${reward}`,
      isManual: false,
    };
  }
  if (seller?.bankAccountNumber) {
    return {
      tone: 'planned',
      text: 'Manual bank transfer required — see details below',
      approveLabel: 'Approve (Manual Transfer)',
      isManual: true,
    };
  }
  // Reached for a null seller too. `isManual` is false here because there is no account to
  // transfer to, so false doesn't mean that Stripe pays; `tone` tells the two cases apart.
  return {
    tone: 'waiting',
    text: 'No payout method — seller must add bank details in Settings',
    approveLabel: 'Approve (No Payout)',
    isManual: false,
  };
}

/**
 * When `isConnected` is true, `hasBankAccount` has no effect.
 */
export function approvePayoutNote(isConnected: boolean, hasBankAccount: boolean): string {
  if (isConnected) return `The ${reward} seller bonus will be transferred automatically via Stripe.`;
  return hasBankAccount
    ? `\u26a0\ufe0f Stripe not connected. You will need to manually transfer ${reward} to the bank details shown. Approve to mark the handover as complete.`
    : '\u26a0\ufe0f The seller has no payout method set up. Approve to complete the handover — follow up with the seller to arrange payment separately.';
}

/**
 * Returns the values that mustn't have changed since the administrator saw them. Leaves out the URL of the proof: it
 * contains a new token in each response.
 */
export const getSeenHandoverValues = ({ handoverSubmittedAt, buyerFeePaid, listing }: PendingHandover) => [
  handoverSubmittedAt,
  buyerFeePaid,
  listing?.seller,
];

export const formatName = (person: Person | null | undefined): string => getFullName(person) || '—';
