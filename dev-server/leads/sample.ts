/*
 * Fills the sample state with leads, first from offers, conversations and enquiries, then from
 * retail sales, and last from a handwritten list. The accounts, listings, offers, rooms, enquiries
 * and sales must be in the state before `seedLeads` runs. The steps share one seeded random
 * generator, so adding or moving a draw changes the ids and choices after it. Their order also
 * matters because the earlier leads keep later steps from adding the same buyer for the same car
 * again.
 */
import { accountByEmail, accountsIn } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { roomsIn } from '../chat/records';
import { createSeededRandom, type Random } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo, iso } from '../kit/time';
import { enquiriesIn } from '../listings/enquiries';
import { listingsIn } from '../listings/records';
import { getUpToDateOffers, type Offer } from '../offers/records';
import { isRetail, salesIn } from '../sales/records';
import { addLead, findBuyerLead, type Lead, leadsOf, toLeadVehicle } from './records';

/**
 * The `Record` type makes this fail to compile if an offer status has no lead status.
 */
const statusOf: Record<Offer['status'], Lead['status']> = {
  PENDING: 'NEW',
  COUNTERED: 'NEGOTIATING',
  ACCEPTED: 'WON',
  REJECTED: 'LOST',
  WITHDRAWN: 'LOST',
  CANCELLED: 'LOST',
};

function nameOf(state: ServerState, id: string): string {
  // An unknown account gives an empty name, which `seedBuyers` takes as a reason to skip the sale.
  const { firstName = '', lastName = '' } = accountsIn(state).get(id) ?? {};
  return `${firstName} ${lastName}`.trim();
}

/** Adds the leads that would have come from the sample's offers, conversations and enquiries. */
function seedLeadsFromActivity(state: ServerState, random: Random): void {
  // The first source wins. Offers are read before conversations, so a buyer who made an offer and
  // also wrote a message gets just the lead with the source `offer`.
  function addLeadIfNew(listingId: string | null, buyerId: string | null, values: Partial<Lead>): void {
    const listing = listingsIn(state).get(listingId ?? '');
    if (!listing?.sellerId || listing.type !== 'CLASSIFIED' || findBuyerLead(state, listing.id, buyerId))
      return;
    const buyerName = nameOf(state, buyerId ?? '');
    const vehicle = toLeadVehicle(listing);
    const { sellerId } = listing;
    // The given values come last, so they replace defaults such as the source `chat`.
    addLead(state, { id: random.id(), sellerId, buyerId, buyerName, vehicle, source: 'chat', ...values });
  }

  for (const { listingId, buyerId, status, createdAt, updatedAt: lastActivityAt } of getUpToDateOffers(
    state,
  )) {
    addLeadIfNew(listingId, buyerId, {
      source: 'offer',
      status: statusOf[status],
      createdAt,
      lastActivityAt,
    });
  }
  for (const { listingId, memberIds, messages } of roomsIn(state)) {
    const sellerId = listingsIn(state).get(listingId ?? '')?.sellerId;
    // If the listing is gone, `sellerId` is undefined and this picks the first member, but
    // `addLeadIfNew` then adds nothing.
    const buyerId = memberIds.find((id) => id !== sellerId);
    const [first] = messages;
    if (!first || !buyerId) continue;
    // One message from the seller at any point in the conversation is enough for `CONTACTED`.
    const isAnswered = messages.some(({ senderId }) => senderId === sellerId);
    const lastActivityAt = messages.at(-1)?.createdAt;
    addLeadIfNew(listingId, buyerId, {
      status: isAnswered ? 'CONTACTED' : 'NEW',
      createdAt: first.createdAt,
      lastActivityAt,
    });
  }
  for (const { listingId, fullName, email, phone, message, verifiedAt: createdAt } of enquiriesIn(state)) {
    const contact = { buyerName: fullName, buyerEmail: email, buyerPhone: phone };
    // Guests have no account, so `buyerId` is null and the name from the form replaces the one
    // looked up by `nameOf`.
    addLeadIfNew(listingId, null, { source: 'listing_enquiry', ...contact, notes: message, createdAt });
  }
}

const MAX_SALE_AGE_DAYS = 200;

/** Adds leads for buyers from recent Retail sales, and for other customers who wanted the same cars. */
function seedBuyers(state: ServerState, random: Random, sellerId: string): void {
  for (const sale of salesIn(state).values()) {
    const { buyerId, listingSnapshot, agreedAt, recordedBy } = sale;
    const name = sale.buyerName ?? nameOf(state, buyerId ?? '');
    // Also false for a buyer without a name. A buyer who already has a lead for this car, for
    // example from an accepted offer, isn't added again.
    const isNewCustomer = name && !findBuyerLead(state, listingSnapshot.id, buyerId);
    // Skipped sales draw nothing from `random`, so they don't shift the values of the sales after
    // them.
    if (sale.sellerId !== sellerId || !isRetail(sale) || !isNewCustomer) continue;
    if (agreedAt < daysAgo(MAX_SALE_AGE_DAYS)) continue;
    // Shared by the buyer who won the car and the customer who lost it, so both leads had their
    // last activity when the sale was agreed.
    const commonValues = {
      sellerId,
      vehicle: toLeadVehicle(listingSnapshot),
      assignedToId: recordedBy,
      lastActivityAt: agreedAt,
    };
    // A function, so that each lead draws its own time. With a draw of 48, a sale agreed on the
    // 10th at noon gives a lead created on the 8th at noon. The draw is positive, so a lead is
    // never created after its last activity.
    const createdAt = () => iso(Date.parse(agreedAt) - random.integer(20, 220) * 3_600_000);
    const buyer = { buyerId, buyerName: name, source: buyerId ? 'offer' : 'walk_in' } as const;
    // The order of the properties counts: `id` takes its value from `random` before `createdAt`
    // does.
    addLead(state, { ...commonValues, ...buyer, id: random.id(), status: 'WON', createdAt: createdAt() });
    // About six in ten of these sales also get a customer who missed out.
    if (!random.chance(0.6)) continue;
    const other = random.pick(tradersIn(state).people).id;
    const lostLead = { buyerId: other, buyerName: nameOf(state, other), source: 'chat' } as const;
    addLead(state, { ...commonValues, ...lostLead, id: random.id(), status: 'LOST', createdAt: createdAt() });
  }
}

type Row = Partial<Lead> & {
  /**
   * Age of the lead in days. Fractions work: 0.2 is 4.8 hours ago.
   */
  days: number;
  /** Index in the dealership's stock. Not set for customers who haven't chosen a car. */
  carIndex?: number;
  /** Whether the lead is assigned to Tom, the sample sales agent. */
  isToms?: boolean;
  /** Negative if the follow-up is overdue. */
  followUpInDays?: number;
};

/**
 * Ids are drawn in the order of the rows, so a row inserted in the middle changes the ids of those
 * below it. Append new rows to keep them.
 */
const manualLeads: (Row & Pick<Lead, 'buyerName' | 'source'>)[] = [
  {
    buyerName: 'Marjorie Fenwick-Stapleton',
    buyerEmail: 'marjorie.fenwick-stapleton@example.co.uk',
    buyerPhone: '+44 (0)7700 900-612',
    source: 'walk_in',
    status: 'QUALIFIED',
    notes: 'Sat in the red one for half an hour. Needs a boot that takes two folded wheelchairs.',
    days: 0.2,
    carIndex: 2,
    isToms: true,
    followUpInDays: 1,
  },
  { buyerName: 'Olu', source: 'walk_in', notes: 'Left no number, comes back on Saturday.', days: 0.4 },
  {
    buyerName: 'Priya Raman',
    buyerPhone: '07700 900841',
    source: 'phone',
    notes: 'Asks whether the tow bar can be taken off.',
    days: 0.7,
    carIndex: 6,
  },
  {
    buyerName: 'Desmond Achterberg',
    buyerEmail: 'des.achterberg@example.com',
    buyerPhone: '07700 900197',
    source: 'walk_in',
    status: 'NEGOTIATING',
    notes: 'Wants £600 off or new tyres. Spoke to Dan about the tyres.',
    days: 1.3,
    carIndex: 0,
    isToms: true,
    followUpInDays: -0.2,
  },
  {
    buyerName: 'Gwen Pallister',
    buyerPhone: '07700 900355',
    source: 'phone',
    status: 'CONTACTED',
    notes: 'Rang back, engaged. Try after four.',
    days: 2.1,
    carIndex: 8,
    followUpInDays: -1.1,
  },
  {
    buyerName: 'Hamish Orr',
    buyerEmail: 'h.orr@example.com',
    source: 'phone',
    status: 'QUALIFIED',
    notes: 'Test drive went well, brings his wife on Thursday.',
    days: 3,
    carIndex: 3,
    isToms: true,
    followUpInDays: 2,
  },
  {
    buyerName: 'Lorna & Pete Dacre',
    buyerPhone: '07700 900420',
    source: 'walk_in',
    status: 'QUALIFIED',
    notes: 'Part exchange: 2014 Yaris, one owner, small dent in the tailgate.',
    days: 4.5,
    carIndex: 9,
  },
  {
    buyerName: 'Yusuf Demir',
    buyerEmail: 'yusuf.demir@example.com',
    buyerPhone: '07700 900788',
    source: 'walk_in',
    status: 'CONTACTED',
    days: 5.2,
    notes: 'Looking for an automatic under £12,000. Nothing in stock yet.',
    isToms: true,
  },
  {
    buyerName: 'Sheila Brand',
    buyerPhone: '07700 900061',
    source: 'phone',
    status: 'LOST',
    notes: 'Bought her neighbour’s.',
    days: 8,
    carIndex: 4,
  },
  {
    buyerName: 'Curtis Mbeki',
    buyerEmail: 'curtis.mbeki@example.com',
    source: 'walk_in',
    status: 'NEGOTIATING',
    notes: 'Finance declined once. Waiting for his payslips.',
    days: 9.4,
    carIndex: 5,
    followUpInDays: 4,
  },
  {
    buyerName: 'Anneliese Park',
    buyerPhone: '07700 900934',
    source: 'phone',
    status: 'CONTACTED',
    days: 12,
    carIndex: 1,
    isToms: true,
  },
  {
    buyerName: 'Robert Tansley',
    buyerEmail: 'rob.tansley@example.com',
    source: 'walk_in',
    status: 'LOST',
    notes: 'Too far to come for a service.',
    days: 16,
    carIndex: 7,
  },
  {
    buyerName: 'Bronwen Teague',
    buyerPhone: '07700 900273',
    source: 'phone',
    status: 'QUALIFIED',
    notes: 'Has driven two, undecided between them.',
    days: 19,
    carIndex: 10,
  },
  {
    buyerName: 'Fergus Quill',
    buyerPhone: '07700 900515',
    source: 'walk_in',
    status: 'LOST',
    days: 27,
    isToms: true,
  },
  {
    buyerName: 'Nadia Sorrel',
    buyerEmail: 'nadia.sorrel@example.com',
    source: 'phone',
    status: 'LOST',
    days: 41,
    carIndex: 2,
  },
  {
    buyerName: 'Terence Oakden',
    buyerPhone: '07700 900646',
    source: 'walk_in',
    status: 'LOST',
    notes: 'Keeps his old one for another winter.',
    days: 63,
    carIndex: 8,
    isToms: true,
  },
];

export function seedLeads(state: ServerState): void {
  // The fixed seed gives the same ids and choices at each start.
  const random = createSeededRandom(83);
  const idOf = (name: string) => accountByEmail(state, `${name}@velostra.test`).id;
  const sellerId = idOf('dealer');
  const tom = idOf('staff');
  seedLeadsFromActivity(state, random);
  // Assigns the leads at index 1, 5, 9 and so on to Tom. This must come before `seedBuyers`, whose
  // leads belong to whoever recorded the sale and would otherwise be reassigned too.
  leadsOf(state, sellerId).forEach((lead, index) => {
    if (index % 4 === 1) lead.assignedToId = tom;
  });
  seedBuyers(state, random, sellerId);

  // `carIndex` counts in this filtered list, in the order in which the listings were added to the
  // state.
  const stock = [...listingsIn(state).values()].filter(
    (listing) =>
      listing.sellerId === sellerId && listing.type === 'CLASSIFIED' && listing.status === 'ACTIVE',
  );
  for (const { days, carIndex, isToms, followUpInDays, ...values } of manualLeads) {
    // The index wraps around: with 8 cars in stock, `carIndex` 10 gives 10 % 8 = 2. With no stock
    // the remainder is NaN, so the lead simply gets no vehicle.
    const listing = carIndex === undefined ? undefined : stock[carIndex % stock.length];
    // `daysAgo` counts backwards, so the sign is flipped: 1 becomes `daysAgo(-1)`, which is
    // tomorrow, and -0.2 becomes `daysAgo(0.2)`, a follow-up that is 4.8 hours overdue.
    addLead(state, {
      id: random.id(),
      sellerId,
      vehicle: listing ? toLeadVehicle(listing) : null,
      assignedToId: isToms ? tom : null,
      nextFollowUpAt: followUpInDays === undefined ? null : daysAgo(-followUpInDays),
      createdAt: daysAgo(days),
      ...values,
    });
  }
}
