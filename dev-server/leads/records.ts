import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import type { Listing } from '../listings/records';

export const leadStatuses = ['NEW', 'CONTACTED', 'QUALIFIED', 'NEGOTIATING', 'WON', 'LOST'] as const;
export const leadSources = ['listing_enquiry', 'chat', 'offer', 'walk_in', 'phone'] as const;

export type Lead = {
  id: string;
  sellerId: string;
  /** Null for guests, and for customers that the dealership has entered. */
  buyerId: string | null;
  buyerName: string;
  /**
   * `buyerEmail` and `buyerPhone` are only set if the customer has given them to the seller, for example by
   * calling.
   */
  buyerEmail: string | null;
  buyerPhone: string | null;
  /** A copy, because the listing may be deleted later. */
  vehicle: Pick<Listing, 'id' | 'title' | 'images' | 'price'> | null;
  source: (typeof leadSources)[number];
  status: (typeof leadStatuses)[number];
  notes: string;
  assignedToId: string | null;
  nextFollowUpAt: string | null;
  createdAt: string;
  updatedAt: string;
  /** Updated by messages about the vehicle, calls and new offers. */
  lastActivityAt: string;
};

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

export const findBuyerLead = (
  state: ServerState,
  listingId: string,
  buyerId: string | null,
): Lead | undefined =>
  buyerId === null
    ? undefined
    : [...leadsIn(state).values()].find((lead) => lead.buyerId === buyerId && lead.vehicle?.id === listingId);

/**
 * Records that a buyer has contacted the seller. Creates a lead if there is none, except for auction listings and
 * sellers without an account.
 */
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
    // The dealership normally sees a caller's number anyway.
    buyerPhone: (source === 'phone' && account.phone) || null,
    vehicle: toLeadVehicle(listing),
    source,
  });
}

/** A buyer's message can create a lead. The seller's reply marks a new lead as contacted. */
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
