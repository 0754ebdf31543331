/*
 * Holds the requests of the admin pages: totals, the three queues that wait for a decision, the
 * decisions themselves, and the user accounts. The queues share loadPending, which turns an empty
 * response into an empty list. Each id goes through pathSegment before it becomes part of a path.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { request, requestNumberedPage, send } from '@/core/requests/request';
import type { DealerBusinessType } from '@/data/dealership/dealerKyc';
import type { AdminUserDetail } from './accounts/accountDetail';
import type { AdminUserSummary } from './accounts/accountRules';
import type { PendingHandover } from './handovers/handoverRules';
import type { KycFieldDecision, PendingKyc } from './kyc/kycReviewRules';
import type { PendingListing } from './listings/listingReviewRules';

export interface AdminStats {
  totalUsers: number;
  totalListings: number;
  activeListings: number;
  soldListings: number;
  totalAuctions: number;
  activeAuctions: number;
  endedAuctions: number;
  totalBids: number;
  /** In pounds. */
  totalRevenue: number;
}

/** Paying a seller can take the payment provider a while. */
const PAYOUT_TIMEOUT_MS = 30_000;

/**
 * Unlike the queues, this has no fallback for an empty response.
 */
export const getAdminStats = () => request<AdminStats>('GET', '/admin/stats');

/** The response may be empty if nothing is pending. */
const loadPending = async <T>(path: string): Promise<T[]> => (await send<T[]>('GET', path)) ?? [];

export const getPendingListingReviews = () => loadPending<PendingListing>('/admin/listings/pending-review');

export const approveListing = (id: string) => send('POST', `/admin/listings/${pathSegment(id)}/approve`);

export const rejectListing = (id: string, reason: string) =>
  send('POST', `/admin/listings/${pathSegment(id)}/reject`, { reason });

export const getPendingHandovers = () => loadPending<PendingHandover>('/admin/handovers/pending');

/**
 * Approval can trigger the payment to the seller, hence the longer time limit of 30 seconds. The
 * undefined is the request's body, which this call doesn't have.
 */
export const approveHandover = (auctionId: string) =>
  send('POST', `/admin/handovers/${pathSegment(auctionId)}/approve`, undefined, {
    timeoutMs: PAYOUT_TIMEOUT_MS,
  });

export const denyHandover = (auctionId: string, reason: string) =>
  send('POST', `/admin/handovers/${pathSegment(auctionId)}/deny`, { reason });

export const getPendingKycList = () => loadPending<PendingKyc>('/admin/dealers/kyc-pending');

/**
 * The business type is left out of the body when it isn't given, because spreading undefined adds
 * no key.
 */
export const reviewKyc = (id: string, fields: KycFieldDecision[], businessType?: DealerBusinessType) =>
  send('PATCH', `/admin/dealers/kyc/${pathSegment(id)}/review`, {
    fields,
    ...(businessType && { businessType }),
  });

/**
 * An empty search adds no query, so the path stays /admin/users. A search for "ann lee" makes it
 * /admin/users?search=ann+lee, and the page and limit are passed on separately.
 */
export const getAdminUsers = (page = 1, limit = 20, search = '') =>
  requestNumberedPage<AdminUserSummary>(
    `/admin/users${search && `?${new URLSearchParams({ search })}`}`,
    page,
    limit,
  );

export const getAdminUserDetail = (id: string) =>
  request<AdminUserDetail>('GET', `/admin/users/${pathSegment(id)}`);
