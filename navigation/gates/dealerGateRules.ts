/*
 * Decides whether a member may open a dealer screen and, if not, what the lock page says.
 * `shouldLoadDealerAccess` comes first and tells the caller whether dealership access must be
 * fetched; the result of that load then goes into `getDealerLock`. Both are pure functions of
 * their arguments, so the caller has to run them again when the member or the load changes.
 */
import { type AuthState, isDealerMember } from '@/core/session/authState';
import type { DealerPermission, UseDealerAccessResult } from '@/data/dealership/dealerAccess';

export interface DealerGateOptions {
  requiredPermission?: DealerPermission;
  /**
   * Applies to owners only. Staff still need a verified dealership.
   */
  allowUnverifiedOwner?: boolean;
}

type Member = Pick<AuthState, 'accountRole' | 'user'>;

export const shouldLoadDealerAccess = (member: Member, { requiredPermission }: DealerGateOptions): boolean =>
  isDealerMember(member) && (Boolean(member.user?.isDealerStaff) || requiredPermission !== undefined);

/** The content of `DealerAccessRequired`. */
export interface DealerLock {
  title: string;
  message: string;
  /** Whether the owner can get access by verifying the business. */
  offersVerification: boolean;
  /**
   * True for a member whose access check failed.
   */
  offersRetry: boolean;
  listsFeatures: boolean;
  back: { label: string; tab: 'Profile' | 'DealerHome' | 'Home' };
}

const backLinks = {
  dashboard: { label: 'Back to dashboard', tab: 'Profile' },
  dealer: { label: 'Back to dealer dashboard', tab: 'DealerHome' },
  browsing: { label: 'Changed your mind? Go back to browsing', tab: 'Home' },
} as const;

/** Returns why a dealer screen is locked, or `null` if the user has access. */
export function getDealerLock(
  member: Member,
  options: DealerGateOptions,
  {
    access,
    loading,
    error,
    hasPermission,
  }: Pick<UseDealerAccessResult, 'access' | 'loading' | 'error' | 'hasPermission'>,
): DealerLock | null {
  const { requiredPermission, allowUnverifiedOwner = false } = options;
  const isMember = isDealerMember(member);
  const isStaff = Boolean(member.user?.isDealerStaff);
  // A failed or running check counts as no answer, so whatever depends on loaded data stays
  // locked.
  const isLoaded = !loading && !error;

  // Staff depend on the dealership's flag from the loaded access, owners on the flag in their own
  // user record.
  const isVerified = isStaff
    ? isLoaded && access?.isVerified === true
    : allowUnverifiedOwner || member.user?.isVerified === true;
  const isPermitted = !requiredPermission || (isLoaded && hasPermission(requiredPermission));
  if (isMember && isVerified && isPermitted) return null;

  const ownerUnverified = isMember && !isStaff && !isVerified;
  // Compares with `false`, so missing access data isn't reported as an unverified dealership.
  const staffUnverified = isStaff && isLoaded && access?.isVerified === false;
  // Reached after the early return, so a verified member with a finished check can only be lacking
  // the permission.
  const isRestricted = isMember && isVerified && isLoaded;
  const actions = {
    offersVerification: ownerUnverified,
    offersRetry: isMember && Boolean(error),
    listsFeatures: !isMember || ownerUnverified || staffUnverified,
    back: !isMember ? backLinks.dashboard : isRestricted || !isLoaded ? backLinks.dealer : backLinks.browsing,
  };

  // Must precede the other cases, whose messages assume a dealership.
  if (!isMember) {
    return {
      title: 'Dealer Account Required',
      message:
        'These tools belong to a Dealer capability. Your current Velostra account role does not grant dealer access.',
      ...actions,
    };
  }
  // Checked before `error`, so loading wins if both are set.
  if (loading) {
    return {
      title: 'Checking Dealer Access',
      message: 'Checking the verification and permissions assigned to your dealership role.',
      ...actions,
    };
  }
  if (error) {
    return {
      title: 'Access Check Unavailable',
      message: 'Velostra could not confirm your dealership permissions. Retry the access check.',
      ...actions,
    };
  }
  if (staffUnverified) {
    return {
      title: 'Dealership Verification Required',
      message:
        'Your dealership has not completed business verification yet. The dealership owner must complete KYC before staff can use dealer tools.',
      ...actions,
    };
  }
  if (isRestricted) {
    // `SALES_AGENT` becomes `SALES AGENT`. Without a role, the message says `staff`.
    const role = access?.role?.replaceAll('_', ' ') || 'staff';
    return {
      title: 'Role Access Restricted',
      message: `Your ${role} role does not include this dealership tool.`,
      ...actions,
    };
  }
  // A new owner ends up here once no check is running or failed, since `isVerified` is false and
  // rules out the restricted case.
  return {
    title: 'Dealer Features Locked',
    message:
      'Complete KYC verification to unlock your dealer dashboard and start listing vehicles, managing inventory, and accessing auction tools.',
    ...actions,
  };
}
