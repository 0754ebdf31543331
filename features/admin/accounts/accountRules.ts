/*
 * Derives what the admin pages show about an account: a status, a name and the range of a page.
 * The status depends on three fields and the server's clock, and deletion is checked before a
 * lockout.
 */
import { serverNow } from '@/core/requests/serverClock';
import { getFullName } from '@/core/session/accountMapping';
import { settings } from '@/core/settings';

export interface AdminUserSummary {
  id: string;
  firstName?: string | null;
  lastName?: string | null;
  email?: string | null;
  role: string;
  dealerProfile?: { isVerified?: boolean } | null;
  deletedAt?: string | null;
  lockoutUntil?: string | null;
}

/** When users delete their own account, the server gives it an email address at this domain. */
export const DELETED_EMAIL_DOMAIN = settings.DELETED_EMAIL_DOMAIN;

/**
 * The @ is part of the comparison, so an address at a subdomain of the domain doesn't match.
 */
const isSelfDeletedEmail = (value: unknown): boolean =>
  typeof value === 'string' && value.toLowerCase().endsWith(`@${DELETED_EMAIL_DOMAIN}`);

type AccountStatus = 'DELETED BY USER' | 'BANNED' | 'LOCKED';

export function accountStatus(
  { email, deletedAt, lockoutUntil }: Pick<AdminUserSummary, 'email' | 'deletedAt' | 'lockoutUntil'>,
  now = serverNow(),
): AccountStatus | null {
  if (deletedAt) return isSelfDeletedEmail(email) ? 'DELETED BY USER' : 'BANNED';
  // This address without a deletion date gives no status, even during a lockout.
  if (isSelfDeletedEmail(email)) return null;
  // A missing or unreadable date parses to NaN, and NaN > now is false, so the account doesn't
  // count as locked.
  return Date.parse(lockoutUntil ?? '') > now ? 'LOCKED' : null;
}

type Named = Pick<AdminUserSummary, 'firstName' | 'lastName' | 'email'>;

export const accountName = (user: Named): string => getFullName(user) || user.email || 'User';

/** For example, "Showing 21–40 of 45". */
export const formatPageRange = (page: number, size: number, total: number): string =>
  `Showing ${(page - 1) * size + 1}–${Math.min(page * size, total)} of ${total.toLocaleString()}`;
