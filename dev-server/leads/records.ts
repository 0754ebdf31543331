import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import type { Listing } from '../listings/records';

export const leadStatuses = ['NEW', 'CONTACTED', 'QUALIFIED', 'NEGOTIATING', 'WON', 'LOST'] as const;
export const leadSources = ['listing_enquiry', 'chat', 'offer', 'walk_in', 'phone'] as const;

/** Somebody who is, or was, interested in what a seller has on Retail. */
export type Lead = {
  id: string;
  sellerId: string;
  /** Null for people without an account. */
  buyerId: string | null;
  buyerName: string;
  /** What the person has given to the seller. Their account's own contacts are not passed on. */
  buyerEmail: string | null;
  buyerPhone: string | null;
  /** As it stood when they asked: its listing may be gone since. */
  vehicle: Pick<Listing, 'id' | 'title' | 'images' | 'price'> | null;
  source: (typeof leadSources)[number];
  status: (typeof leadStatuses)[number];
  notes: string;
  /** Who of the seller's people looks after them. */
  assignedToId: string | null;
  nextFollowUpAt: string | null;
  createdAt: string;
  updatedAt: string;
  /** When the person and the seller last had to do with each other. */
  lastActivityAt: string;
};

/** Every lead by its id. */
export const leadsIn = defineStore(() => new Map<string, Lead>());

export const leadsOf = (state: ServerState, sellerId: string): Lead[] =>
  [...leadsIn(state).values()].filter((lead) => lead.sellerId === sellerId);

export const toLeadVehicle = ({ id, title, images, price }: Listing): Lead['vehicle'] => ({
  id,
  title,
  images: images.slice(0, 1),
  price,
});

type LeadValues = Pick<Lead, 'sellerId' | 'buyerName' | 'source'> & Partial<Lead>;

export function addLead(state: ServerState, values: LeadValues): Lead {
  const createdAt = values.createdAt ?? now();
  const lead: Lead = {
    id: randomUUID(),
    buyerId: null,
    buyerEmail: null,
    buyerPhone: null,
    vehicle: null,
    status: 'NEW',
    notes: '',
    assignedToId: null,
    nextFollowUpAt: null,
    createdAt,
    updatedAt: createdAt,
    lastActivityAt: createdAt,
    ...values,
  };
  leadsIn(state).set(lead.id, lead);
  return lead;
}

/** The lead of this buyer and vehicle, if there is one. */
export const findBuyerLead = (
  state: ServerState,
  listingId: string,
  buyerId: string | null,
): Lead | undefined =>
  buyerId === null
    ? undefined
    : [...leadsIn(state).values()].find((lead) => lead.buyerId === buyerId && lead.vehicle?.id === listingId);

/** A buyer turns to a seller: the first time makes a lead, and whatever comes later belongs to it. */
export function recordInterest(
  state: ServerState,
  listing: Listing,
  buyerId: string,
  source: Lead['source'],
): void {
  const existing = findBuyerLead(state, listing.id, buyerId);
  if (existing) {
    existing.lastActivityAt = now();
    return;
  }
  const account = accountsIn(state).get(buyerId);
  if (listing.type !== 'CLASSIFIED' || !listing.sellerId || !account) return;
  addLead(state, {
    sellerId: listing.sellerId,
    buyerId,
    buyerName: `${account.firstName} ${account.lastName}`.trim(),
    // Whoever rings shows their number.
    buyerPhone: (source === 'phone' && account.phone) || null,
    vehicle: toLeadVehicle(listing),
    source,
  });
}

/** Follows what is said about a vehicle: by a buyer, or in answer to one. */
export function recordMessageInterest(
  state: ServerState,
  listing: Listing,
  senderId: string,
  receiverId: string,
): void {
  const sender = dealershipOf(state, senderId)?.ownerId ?? senderId;
  if (sender !== listing.sellerId) recordInterest(state, listing, senderId, 'chat');
  const lead = sender === listing.sellerId && findBuyerLead(state, listing.id, receiverId);
  if (!lead) return;
  lead.lastActivityAt = now();
  if (lead.status === 'NEW') lead.status = 'CONTACTED';
}
