/*
 * Holds the rules that the customer views share: stage names and tones, tags, ages, follow-up
 * checks, counts, filters and the options for pickers. These are functions without state, and the
 * current time is passed in, so a view decides when ages and overdue marks are refreshed. Statuses
 * and sources are often looked up as plain strings, so a value outside the tables still gets a
 * usable result.
 */
import { formatTimeAgo } from '@/core/formats';
import { vehicleMatchesSearch } from '@/core/searchText';
import { getInitials } from '@/core/session/accountMapping';
import type { ApiListing } from '@/data/listings/apiListing';
import { listingTitle } from '@/data/listings/vehicleName';
import type { Tone } from '@/ui/Badge';
import { type Lead, type LeadSource, type LeadStatus, leadStatuses } from './leads';

interface Stage {
  label: string;
  hint: string;
  tone: Tone;
}

/**
 * Typed by `LeadStatus`, so a new status does not compile until it has an entry here.
 */
const stages: Record<LeadStatus, Stage> = {
  NEW: { label: 'New Leads', hint: 'Just enquired, not yet contacted', tone: 'planned' },
  CONTACTED: { label: 'Contacted', hint: "You've replied or called", tone: 'planned' },
  QUALIFIED: { label: 'Viewing / Qualified', hint: 'Viewed or test-drove the car', tone: 'planned' },
  NEGOTIATING: { label: 'Negotiating', hint: 'Agreeing price or terms', tone: 'waiting' },
  WON: { label: 'Closed Won', hint: 'Sale agreed', tone: 'good' },
  LOST: { label: 'Lost', hint: 'No longer buying', tone: 'current' },
};

/**
 * Follows the order of `leadStatuses`, which is therefore the order of the stages in the status
 * bar and the move sheet.
 */
export const leadStages = leadStatuses.map((status) => ({ status, ...stages[status] }));

export const getStageLabel = (status: string): string =>
  leadStages.find((stage) => stage.status === status)?.label ?? status;

export const sourceLabels: Record<LeadSource, string> = {
  listing_enquiry: 'Listing enquiry',
  chat: 'Velostra message',
  offer: 'Retail offer',
  walk_in: 'Walk-in',
  phone: 'Phone',
};

/**
 * A known source gets its label and an unknown one is shown as it is. A null source stays null,
 * which lets each view choose its own fallback.
 */
export const getSourceLabel = ({ source }: Lead): string | null =>
  source && ((sourceLabels as Record<string, string>)[source] ?? source);

type LeadTag = 'HOT' | 'WARM' | 'COLD';

const tags: Record<string, LeadTag> = {
  NEW: 'HOT',
  CONTACTED: 'HOT',
  QUALIFIED: 'WARM',
  NEGOTIATING: 'WARM',
};

/**
 * WON, LOST and unknown statuses have no entry and so count as COLD.
 */
export const getLeadTag = (status: string): LeadTag => tags[status] ?? 'COLD';

/**
 * Tests for the two closed statuses, so an unknown status counts as active.
 */
const isActive = ({ status }: Lead) => status !== 'WON' && status !== 'LOST';

/**
 * A missing or invalid date parses to NaN, and NaN < now is false, so such a lead is never
 * overdue.
 */
export const isFollowUpOverdue = (lead: Lead, now: number): boolean =>
  isActive(lead) && Date.parse(lead.nextFollowUpAt ?? '') < now;

/** Returns an age such as "2d" or "now", or a dash if the time is missing or invalid. */
export const formatLeadAge = (time: string | null, now: number): string =>
  time && !Number.isNaN(Date.parse(time)) ? formatTimeAgo(time, now, 'now') : '–';

/** Returns an age such as "2d ago" or "now", or a dash if the time is missing or invalid. */
export const formatLeadTimeAgo = (time: string | null, now: number): string =>
  formatLeadAge(time, now).replace(/[mhd]$/, '$& ago');

export const getLeadInitials = (name: string): string => getInitials(name.trim()) || '?';

/** Returns 9 a.m. tomorrow in the device's time zone. */
export function getTomorrowMorning(now = new Date()): string {
  // `Date` carries overflowing days over: on 31 January, day 32 becomes 1 February. The hour is
  // local but the result is in UTC, so 9 a.m. at UTC+1 gives 08:00Z.
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1, 9).toISOString();
}

export const countLeads = (leads: readonly Lead[], now: number) => ({
  new: leads.filter(({ status }) => status === 'NEW').length,
  active: leads.filter(isActive).length,
  due: leads.filter((lead) => isFollowUpOverdue(lead, now)).length,
  sold: leads.filter(({ status }) => status === 'WON').length,
});

/**
 * The groups overlap: a NEW lead matches All, Hot and New. The keys double as the `LeadFilter`
 * type and, in this order, as the `leadFilters` list.
 */
const filters = {
  All: () => true,
  Hot: ({ status }) => getLeadTag(status) === 'HOT',
  Warm: ({ status }) => getLeadTag(status) === 'WARM',
  New: ({ status }) => status === 'NEW',
  Won: ({ status }) => status === 'WON',
  Lost: ({ status }) => status === 'LOST',
} satisfies Record<string, (lead: Lead) => boolean>;

export type LeadFilter = keyof typeof filters;
export const leadFilters = Object.keys(filters) as LeadFilter[];

export const filterLeads = (leads: readonly Lead[], filter: LeadFilter): Lead[] =>
  leads.filter(filters[filter]);

export interface StaffOption {
  userId: string;
  name: string;
}

/**
 * The blank value stands for no assignee, and whoever handles the choice must turn it back into
 * null.
 */
export const toAssigneeOptions = (staff: readonly StaffOption[]) => [
  { value: '', label: 'Unassigned' },
  ...staff.map(({ userId, name }) => ({ value: userId, label: name })),
];

/** One of the dealership's listings, which can be linked to a new customer. */
interface ListingOption {
  id: string;
  title: string;
  make: string;
  vrm: string;
}

export const toListingOption = (listing: ApiListing): ListingOption => ({
  id: listing.id,
  title: listingTitle(listing),
  make: listing.make ?? '',
  vrm: listing.vrm ?? listing.registrationNumber ?? '',
});

const MAX_LISTING_MATCHES = 5;

/**
 * A blank search returns nothing instead of the first five listings. Otherwise matches keep the
 * order of `listings` and are cut after `MAX_LISTING_MATCHES`, so 8 matches give the first 5.
 */
export const findListings = (listings: readonly ListingOption[], input: string): ListingOption[] =>
  input.trim()
    ? listings
        .filter(({ title, make, vrm }) => vehicleMatchesSearch(vrm, [title, make], input))
        .slice(0, MAX_LISTING_MATCHES)
    : [];
