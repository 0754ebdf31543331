import { requestNumberedPage } from '@/core/requests/request';
import type { AdminAuction, AdminTransaction } from './ledgerRules';

const PAGE = 20;

/** The filters that are set, as they stand in an address. */
function pathWith(path: string, filters: Record<string, string>): string {
  const set = Object.entries(filters).flatMap(([name, value]) =>
    value.trim() ? [[name, value.trim()]] : [],
  );
  return set.length > 0 ? `${path}?${new URLSearchParams(set)}` : path;
}

export const getNativeAdminTransactions = (page = 1, limit = PAGE, filters: Record<string, string> = {}) =>
  requestNumberedPage<AdminTransaction>(
    pathWith('/admin/transactions', filters),
    Math.max(1, page),
    limit,
    true,
  );

export const getNativeAdminAuctions = (page = 1, limit = PAGE, search = '') =>
  requestNumberedPage<AdminAuction>(pathWith('/admin/auctions', { search }), Math.max(1, page), limit, true);
