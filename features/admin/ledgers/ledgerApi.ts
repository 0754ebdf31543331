/*
 * Requests numbered pages of transactions and auctions for administrators. Both functions first
 * put their filters into the path, then raise a page below 1 to 1 and hand path, page and limit to
 * `requestNumberedPage`.
 */
import { requestNumberedPage } from '@/core/requests/request';
import type { AdminAuction, AdminTransaction } from './ledgerRules';

const PAGE = 20;

/** Leaves out empty filters. */
function addQuery(path: string, filters: Record<string, string>): string {
  // `flatMap` lets a blank value contribute no pair: `{ type: 'REFUND', status: ' ' }` yields
  // `?type=REFUND`.
  const params = Object.entries(filters).flatMap(([name, value]) =>
    value.trim() ? [[name, value.trim()]] : [],
  );
  return params.length > 0 ? `${path}?${new URLSearchParams(params)}` : path;
}

export const getNativeAdminTransactions = (page = 1, limit = PAGE, filters: Record<string, string> = {}) =>
  requestNumberedPage<AdminTransaction>(
    addQuery('/admin/transactions', filters),
    Math.max(1, page),
    limit,
    true,
  );

export const getNativeAdminAuctions = (page = 1, limit = PAGE, search = '') =>
  requestNumberedPage<AdminAuction>(addQuery('/admin/auctions', { search }), Math.max(1, page), limit, true);
