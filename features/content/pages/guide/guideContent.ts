/**
 * Holds the wording of the two guides, one for the marketplace and one for auctions, as plain data
 * that the guide components lay out. Timeline takes lists of steps and numbers them by position,
 * so the order in a list is the order the reader follows. Receipt picks one of the two sample
 * bills by its key, and BidExtension shows the sample bids. The same facts, such as the £125 fee,
 * the £100 reward and the 3-minute extension, occur in several lists, and nothing links them, so a
 * change in one place has to be carried to the others by hand.
 */
export interface Step {
  /**
   * Also the React key in Timeline, so it must be unique within its list.
   */
  title: string;
  desc: string;
  /** A short label below the text. */
  tag?: string;
}

/**
 * The shape of a sample bill. Amounts are text with the pound sign, the thousands comma and any
 * plus sign already in place, and are shown exactly as written.
 */
interface ReceiptContent {
  label: string;
  /**
   * The k is the name on the left and the key of the row, and v is the amount on the right. The
   * note is required here, although a row can be drawn without one, so that Receipt can read it
   * from each row of the literal content.
   */
  rows: readonly { k: string; v: string; note: string }[];
  /**
   * Kept apart from the rows because it is drawn differently, with a line above it and a coloured
   * sum.
   */
  total: { k: string; v: string };
}

/** These texts repeat fees from `PRICING`: update them when it changes. The vehicle prices are examples. */
export const GUIDE_CONTENT = {
  marketplace: {
    SELLER_STEPS: [
      {
        title: 'Get your valuation',
        desc: 'Enter the registration and a few details for an instant estimate. It is free, with no obligation.',
        tag: 'Sample valuation',
      },
      {
        title: 'Go live in auction',
        desc: 'Your car goes live for verified dealers to view and bid on.',
        tag: 'LIVE · 24h',
      },
      {
        title: 'Dealers compete',
        desc: 'Verified trade buyers bid against each other, not against you.',
        tag: 'Dealer bids',
      },
      {
        title: 'Dealer contacts you',
        desc: 'The winning dealer gets in touch to arrange the inspection and collection with you directly.',
        tag: 'Direct chat',
      },
      {
        title: 'Dealer pays you directly',
        desc: 'The money goes from the dealer to you. Velostra never handles it.',
        tag: 'Seller paid',
      },
      {
        title: 'Get your £100 reward',
        desc: 'A qualifying auction sale earns you £100 once you have confirmed the payment and your handover photo is approved.',
        tag: '+£100',
      },
    ],
    DEALER_STEPS: [
      {
        title: 'Search & find',
        desc: 'Filter by make, model, grade and location to shortlist the cars that suit your forecourt.',
        tag: 'Browse stock',
      },
      {
        title: 'Join the auction',
        desc: 'Only verified motor traders with bidding access can bid live.',
        tag: 'LIVE · 24h',
      },
      {
        title: 'Win the auction',
        desc: 'The highest qualifying bid can win at the close. An offer below the reserve needs the seller to accept it.',
        tag: 'Won',
      },
      {
        title: 'Complete checkout',
        desc: "Pay the standard £125 buyer fee, unless an approved waiver applies. Once the fee is cleared, you see the seller's contact details.",
        tag: '£125 fee',
      },
      {
        title: 'Arrange collection',
        desc: 'Agree the inspection and collection directly with the seller.',
        tag: 'Direct chat',
      },
      {
        title: 'Drive with confidence',
        desc: 'Inspect the car, complete the handover, and it is yours.',
        tag: '✓ Done',
      },
    ],
    RECEIPTS: {
      seller: {
        label: 'Illustrative seller auction example',
        rows: [
          { k: 'Vehicle sale price', v: '£8,450', note: 'paid to you, by the dealer' },
          { k: 'Velostra listing fee', v: '£0', note: 'free, always' },
          { k: 'Velostra seller reward', v: '+£100', note: 'qualifying sales, after approval' },
        ],
        total: { k: 'You receive', v: '£8,550' },
      },
      buyer: {
        label: 'Illustrative dealer auction example',
        rows: [
          { k: 'Winning bid', v: '£8,450', note: 'paid to the seller, directly' },
          { k: 'Velostra buyer fee', v: '£125', note: "unlocks the seller's contact details" },
        ],
        total: { k: 'Vehicle price + standard buyer fee', v: '£8,575' },
      },
    },
    TRUST_STRIP: [
      { label: 'Free auction listing' },
      { label: 'Verified dealers only' },
      { label: 'Paid direct, no middleman' },
      { label: '£100 reward for qualifying sales' },
    ],
    BID_LOG: [
      { t: '23:57:02', amount: '£41,000', reset: true },
      { t: '23:58:41', amount: '£42,500', reset: true },
    ],
  },
  auction: {
    SELLER_STEPS: [
      {
        title: 'List your vehicle for free',
        desc: 'Add the details, photos and every fault you know of. For motor vehicles, the registration fills in much of it. For a touring caravan you enter the details yourself, with at least one photo: it needs no registration, VIN, mileage or year.',
      },
      {
        title: 'Choose a private reserve',
        desc: 'Set the lowest price you would accept. Bidders cannot see it.',
      },
      {
        title: 'Let verified dealers bid',
        desc: 'Once approved, your listing enters a 24-hour auction. Late bids can extend the close.',
      },
      {
        title: 'Agree a successful sale',
        desc: 'A qualifying winning bid completes the auction. So does an offer below your reserve, if you explicitly accept it. Without a sale, you can list the vehicle again.',
      },
      {
        title: 'Arrange the handover',
        desc: 'The winning dealer can contact you once the buyer fee is paid or an approved waiver applies. You arrange the inspection and collection between you.',
      },
      {
        title: 'Receive payment directly',
        desc: 'The dealer pays you. Confirm that the money has arrived before you release the vehicle and send in your handover evidence.',
      },
      {
        title: 'Receive the qualifying £100 incentive',
        desc: 'After a qualifying sale, a confirmed payment and an approved handover photo, Velostra releases the £100 through its payout process.',
      },
    ],
    BUYER_STEPS: [
      {
        title: 'Complete dealer verification',
        desc: 'Use your Partner Account, or create one. Only verified motor traders can bid; retail customers cannot.',
      },
      {
        title: 'Find and review a vehicle',
        desc: 'Go through the photographs, the declared faults and the available history. The exterior grade is not a mechanical inspection.',
      },
      {
        title: 'Place a bid or request Buy It Now',
        desc: "Bid in real time. Buy It Now is a request at the seller's price, which the seller must accept: it does not win the vehicle at once.",
      },
      {
        title: 'Wait for a confirmed win',
        desc: "The highest qualifying bid can win at the close. An offer below the reserve needs the seller's explicit acceptance.",
      },
      {
        title: 'Pay the standard £125 buyer fee',
        desc: "Pay within the 72-hour deadline that you are shown, unless an approved waiver applies. This unlocks the seller's contact details and the chat. The fee is separate from the vehicle price.",
      },
      {
        title: 'Inspect and arrange collection',
        desc: 'Once you have won and the fee is cleared, use the inspection or delivery request of your purchase where it is available. Inspect the vehicle before the handover.',
      },
      {
        title: 'Pay the seller and complete handover',
        desc: 'Pay the vehicle price directly to the seller. Velostra neither collects nor holds the purchase money.',
      },
    ],
    RULES: [
      {
        term: '24-hour auction',
        def: 'The first auction window lasts 24 hours. Late bids may extend it.',
      },
      {
        term: 'Late-bid extension',
        def: 'A qualifying bid in the final 3 minutes adds 3 minutes to the scheduled close. This can happen more than once.',
      },
      {
        term: 'Reserve price',
        def: "The seller's minimum stays private. A bid below it does not complete a sale by itself, though the seller may explicitly accept it as a provisional offer.",
      },
      {
        term: 'Buy It Now',
        def: 'The seller has 24 hours from the request to accept it, or until the auction closes if that comes first.',
      },
      {
        term: 'Buyer fee',
        def: 'The standard £125 is charged after a confirmed win, unless an approved waiver applies. It is separate from the vehicle price.',
      },
      {
        term: 'Seller incentive',
        def: 'The £100 depends on a qualifying completed sale and on approved handover evidence.',
      },
    ],
    TRUST: [
      {
        title: 'Verified trade buyers',
        desc: 'Dealers must be verified before they can bid. Private buyers use the retail marketplace.',
      },
      {
        title: 'Seller-reported condition',
        desc: 'You see the faults that the seller declares, and photographs. Exterior damage grades come from reported damage, not from independent mechanical checks. For touring caravans, the details come from the seller.',
      },
      {
        title: 'Available vehicle history',
        desc: 'Listings of motor vehicles show the MOT and registration information that is available. It does not guarantee a vehicle without faults.',
      },
    ],
    FAQS: [
      {
        q: 'Can a private individual sell at auction?',
        a: 'Yes. Private sellers and motor traders both list for free. Only verified trade dealers can bid.',
      },
      {
        q: 'What if my reserve is not met?',
        a: 'Nothing is sold automatically. You can accept a provisional offer below your reserve, or list the vehicle again.',
      },
      {
        q: 'When do I receive the £100 incentive?',
        a: 'After a qualifying sale, once you have confirmed that the dealer paid you directly and your handover photo is approved. The terms apply.',
      },
      {
        q: 'Does Velostra hold the vehicle purchase price?',
        a: 'No. Buyers pay sellers directly. The buyer fee, the seller incentive and the Brevanta services that are paid separately each have their own payment process.',
      },
      {
        q: 'Can a winning dealer arrange an independent inspection?',
        a: 'Where the service is available, an eligible winner can request a linked inspection after the fee is cleared and before the handover is approved. If the completed inspection records faults, the auction terms may allow the dealer to refuse the vehicle. A paid £125 fee is then refunded; a waived fee gives no cash refund.',
      },
      {
        q: 'Can I arrange vehicle delivery?',
        a: 'Yes, where it is available: use the linked delivery option of an eligible purchase. Delivery is a separate paid service and not part of the auction fee.',
      },
    ],
  },
} as const satisfies {
  /**
   * The check with satisfies reports a missing or misspelt field without widening the content to
   * these types. Together with as const, this keeps the exact keys and texts, so keyof on the
   * receipts gives 'seller' or 'buyer' and not just any string.
   */
  marketplace: {
    /**
     * The reward comes last because it depends on the steps before it: the seller has to confirm
     * the dealer's payment and have a handover photo approved first.
     */
    SELLER_STEPS: readonly Step[];
    /**
     * Checkout stands before collection because paying the fee, or having it waived, is what
     * reveals the seller's contact details.
     */
    DEALER_STEPS: readonly Step[];
    /**
     * The totals are typed in by hand and must be worked out again when a row changes. For the
     * seller, £8,450 + £0 + £100 gives £8,550; for the buyer, £8,450 + £125 gives £8,575. Both
     * bills use the same sale price, so they read as two sides of one sale, and a new price has to
     * go into both.
     */
    RECEIPTS: Record<'seller' | 'buyer', ReceiptContent>;
    /**
     * Short claims without further explanation. The £100 here is qualified by "for qualifying
     * sales", which has to stay, because the reward depends on conditions given in the steps.
     */
    TRUST_STRIP: readonly { label: string }[];
    /**
     * The t is a time of day as text and also the key of its row, so it can't occur twice. Where
     * reset is true, BidExtension adds the label "3 min added"; a false value leaves just the time
     * and the amount.
     */
    BID_LOG: readonly { t: string; amount: string; reset: boolean }[];
  };
  /**
   * Goes into more detail than the marketplace guide and covers the same sale, so the two must
   * agree on fees, deadlines and who pays whom. Its steps have no tags, which Timeline allows for
   * by leaving out the label.
   */
  auction: {
    /**
     * The order carries a rule for the seller: confirming that the money has arrived comes before
     * releasing the vehicle, and the £100 follows both. If the list is split after the fourth
     * step, the second Timeline needs a start of 4 so that the handover is numbered 05.
     */
    SELLER_STEPS: readonly Step[];
    /**
     * The fee and the vehicle price are two separate payments. The fee, due within 72 hours, is
     * the fifth step and opens up contact with the seller; the price goes directly to the seller
     * in the last step, after the inspection.
     */
    BUYER_STEPS: readonly Step[];
    /**
     * Definitions that the steps rely on. Two of them involve a sum: two late bids move the close
     * by 6 minutes in total, since each adds 3, and a Buy It Now request made 5 hours before the
     * close lapses after those 5 hours, not after 24.
     */
    RULES: readonly { term: string; def: string }[];
    /**
     * These entries state limits as well as benefits: grades rest on reported damage, and the
     * history shown is no guarantee. Shortening a text must not drop its limit.
     */
    TRUST: readonly { title: string; desc: string }[];
    /**
     * The q is the question and a the answer. The answers restate conditions from the steps and
     * rules, so they change with them. One has a case of its own: when an inspection lets the
     * dealer refuse the vehicle, a paid £125 fee is refunded, but a waived fee returns nothing
     * because nothing was paid.
     */
    FAQS: readonly { q: string; a: string }[];
  };
};
