/*
 * Reads and writes a dealership's leads on the server. Records arrive as `ApiLead`, where nearly
 * everything may be missing, and `mapApiLead` turns them into `Lead`, whose fields are always
 * present, with `null` or a default for what is unknown. `getLeads` collects the pages into one
 * list without duplicates, and `createLead` maps the reply in the same way. `updateLead` returns
 * no mapped lead, so its callers show the change themselves.
 */
import { numberFrom, textFrom } from '@/core/formats';
import { pathSegment } from '@/core/requests/apiClient';
import { requestPage, send } from '@/core/requests/request';
import { getFullName } from '@/core/session/accountMapping';

/** In the order in which the app shows the stages. */
export const leadStatuses = ['NEW', 'CONTACTED', 'QUALIFIED', 'NEGOTIATING', 'WON', 'LOST'] as const;
/**
 * Derived from the array, so a stage added there is also accepted here.
 */
export type LeadStatus = (typeof leadStatuses)[number];

export type LeadSource = 'listing_enquiry' | 'chat' | 'offer' | 'walk_in' | 'phone';

export interface ApiLead {
  id: string | number;
  buyerId?: string | null;
  buyer?: { id?: string | null } | null;
  listingId?: string | null;
  listing?: {
    id?: string | null;
    title?: string | null;
    images?: string[] | null;
    price?: number | string | null;
  } | null;
  buyerName?: string | null;
  buyerEmail?: string | null;
  buyerPhone?: string | null;
  source?: string | null;
  notes?: string | null;
  status?: string | null;
  createdAt?: string | null;
  updatedAt?: string | null;
  lastActivityAt?: string | null;
  nextFollowUpAt?: string | null;
  assignedToId?: string | null;
  assignedTo?: {
    id?: string | null;
    firstName?: string | null;
    lastName?: string | null;
    email?: string | null;
  } | null;
}

/** A potential customer of a dealership. */
export interface Lead {
  id: string;
  /** The customer's user id. `null` for guests, and for customers that the dealership has added itself. */
  buyerId: string | null;
  name: string;
  email: string | null;
  phone: string | null;
  listingId: string | null;
  /** The title of the listing, if there is one. */
  vehicle: string | null;
  listingImage: string | null;
  listingPrice: number | null;
  /**
   * `string & {}` admits values that the app doesn't know, while editors still suggest the known
   * ones. Code that reads this must handle an unknown source.
   */
  source: LeadSource | (string & {}) | null;
  notes: string;
  status: LeadStatus | (string & {});
  createdAt: string | null;
  /**
   * Falls back to the time of the last update and then to that of the creation, so it is `null`
   * only if all three are missing.
   */
  lastActivityAt: string | null;
  nextFollowUpAt: string | null;
  assignedToId: string | null;
  assignedToName: string | null;
}

/**
 * Where a value can come from two places, the nested record goes first: with `listingId: 'old'`
 * and `listing.id: 'new'`, the lead gets `new`. The assignee's name uses `||` and not `??`, so
 * that an empty full name also gives way to the email address.
 */
export function mapApiLead(lead: ApiLead): Lead {
  const { listing, assignedTo, createdAt } = lead;
  return {
    id: String(lead.id),
    buyerId: textFrom(lead.buyerId) ?? textFrom(lead.buyer?.id),
    name: textFrom(lead.buyerName) ?? 'Unknown',
    email: textFrom(lead.buyerEmail),
    phone: textFrom(lead.buyerPhone),
    listingId: textFrom(listing?.id) ?? textFrom(lead.listingId),
    vehicle: textFrom(listing?.title),
    listingImage: textFrom(listing?.images?.[0]),
    listingPrice: numberFrom(listing?.price),
    source: textFrom(lead.source),
    notes: textFrom(lead.notes) ?? '',
    status: textFrom(lead.status) ?? 'NEW',
    createdAt: textFrom(createdAt),
    lastActivityAt: textFrom(lead.lastActivityAt) ?? textFrom(lead.updatedAt) ?? textFrom(createdAt),
    nextFollowUpAt: textFrom(lead.nextFollowUpAt),
    assignedToId: textFrom(assignedTo?.id) ?? textFrom(lead.assignedToId),
    assignedToName: getFullName(assignedTo) || textFrom(assignedTo?.email),
  };
}

/**
 * `getLeads` takes a page with fewer records than this as the last one, so the server must be able
 * to return this many at once.
 */
const PAGE_SIZE = 50;
/**
 * Limits one load to 40 × 50 = 2,000 leads, and ends the loop even if the server keeps sending new
 * records.
 */
const MAX_PAGES = 40;

export interface LeadCollection {
  leads: Lead[];
  /** Whether there may be older leads, because loading stopped after `MAX_PAGES`. */
  hasOlder: boolean;
}

/** Loads the dealership's leads in the server's order. A lead that appears on two pages keeps its first position. */
export async function getLeads(): Promise<LeadCollection> {
  // A `Map` keeps the order of insertion, which preserves the server's order, and makes the check
  // for duplicates cheap.
  const leads = new Map<string, Lead>();
  for (let page = 1; page <= MAX_PAGES; page += 1) {
    const previousSize = leads.size;
    const response = await requestPage<ApiLead | null>('/dealers/leads', page, PAGE_SIZE);
    for (const item of response.items) {
      // Skips empty entries and records without an id. Ids are compared as text, so 3 and `'3'`
      // are the same lead.
      if (item?.id && !leads.has(String(item.id))) leads.set(String(item.id), mapApiLead(item));
    }
    // Any one of these signs is enough. A page that adds nothing new ends the loading too, in case
    // the server repeats a page. A missing total or number of pages counts as infinite, so it
    // never stops the loop.
    const isLast =
      leads.size === previousSize ||
      response.items.length < PAGE_SIZE ||
      page >= (response.totalPages ?? Number.POSITIVE_INFINITY) ||
      leads.size >= (response.total ?? Number.POSITIVE_INFINITY);
    if (isLast) return { leads: [...leads.values()], hasOlder: false };
  }
  return { leads: [...leads.values()], hasOlder: true };
}

interface NewLead {
  buyerName: string;
  buyerEmail?: string;
  buyerPhone?: string;
  notes?: string;
  source: LeadSource;
  assignedToId?: string;
  listingId?: string;
}

/**
 * Resolves to `undefined` if the response has no lead. The caller must then reload to show the new
 * one.
 */
export async function createLead(lead: NewLead): Promise<Lead | undefined> {
  const created = await send<ApiLead>('POST', '/dealers/leads', lead);
  return created && mapApiLead(created);
}

/** `null` removes a reminder or an assignment. */
type LeadChange =
  | { status: LeadStatus }
  | { notes: string }
  | { nextFollowUpAt: string | null }
  | { assignedToId: string | null };

export const updateLead = (id: string, change: LeadChange) =>
  send('PATCH', `/dealers/leads/${pathSegment(id)}`, change);
