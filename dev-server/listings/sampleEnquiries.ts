/*
 * Gives the two sample accounts, seller and dealer, some enquiries from buyers. `seedEnquiries`
 * turns each row into one enquiry on a randomly picked live Retail listing of that row's account.
 * Accounts and listings must therefore be in the state before it runs. The random generator starts
 * from a fixed number, so the picks don't depend on chance between runs.
 */
import { accountByEmail } from '../accounts/records';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { enquiriesIn } from './enquiries';
import { listingsIn } from './records';

/**
 * `days` is the age of the enquiry and can be a fraction: 0.05 is 72 minutes.
 */
type Row = [
  seller: 'seller' | 'dealer',
  fullName: string,
  days: number,
  phone: string | null,
  message: string,
];

const rows: Row[] = [
  [
    'seller',
    'Moira Kinloch',
    0.3,
    '+44 (0)7700 900-455',
    'Is the car still for sale? I could come from Perth on Sunday morning.',
  ],
  [
    'seller',
    'Samir Patel',
    2.1,
    null,
    'Could you tell me when the timing belt was last changed, and whether there is a receipt for it?',
  ],
  [
    'seller',
    'Ffion & Gareth Lloyd',
    9,
    '07700 900512',
    'We are looking for our daughter’s first car. Has it ever failed an MOT?',
  ],
  ['seller', 'Jonas Weber', 31, '07700 900128', 'Would you hold it for a week against a small deposit?'],
  [
    'dealer',
    'Angela Crossley',
    0.05,
    '07700 900734',
    'Do you take part exchange? Mine is a 2015 Fiesta with 61,000 miles.',
  ],
  ['dealer', 'Ben Oyelaran', 0.9, null, 'Is the six months warranty valid at a garage near Carlisle, too?'],
  [
    'dealer',
    'Trudy Mistry',
    3.4,
    '07700 900266',
    'Please ring me after five. I would like a test drive this week.',
  ],
  ['dealer', 'Callum Reid', 6.2, '07700 900871', 'What is the best price for a quick sale without finance?'],
  ['dealer', 'Nora Whelan', 17, '07700 900390', 'Does it have Isofix on the front passenger seat?'],
  ['dealer', 'Hugh Dunmore', 44, null, 'Are there more photos of the boot and of the spare wheel?'],
  // The API leaves out enquiries that are older than 90 days.
  ['dealer', 'Ivy Lacey', 120, null, 'Is it still there?'],
];

export function seedEnquiries(state: ServerState): void {
  const random = createSeededRandom(53);
  for (const [seller, fullName, days, phone, message] of rows) {
    const sellerId = accountByEmail(state, `${seller}@velostra.test`).id;
    // Auction listings and drafts get no enquiries. Each account in the rows needs at least one
    // live Retail listing, because an id is read from the pick.
    const own = [...listingsIn(state).values()].filter(
      (listing) =>
        listing.sellerId === sellerId && listing.type === 'CLASSIFIED' && listing.status === 'ACTIVE',
    );
    // A run of characters other than a to z becomes one dot in the email address, so " & " between
    // two names gives a single dot. With a null phone, the spread adds nothing and the enquiry has
    // no `phone` key.
    enquiriesIn(state).push({
      id: random.id(),
      listingId: random.pick(own).id,
      fullName,
      email: `${fullName.toLowerCase().replace(/[^a-z]+/g, '.')}@example.com`,
      ...(phone && { phone }),
      message,
      verifiedAt: daysAgo(days),
    });
  }
}
