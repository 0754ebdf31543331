/*
 * Lists the categories a user can choose for a problem report, pairing the reported value with its
 * label and icon.
 */
import type { ProblemReportCategory } from '@/core/telemetry';
import type { IconName } from '@/ui/icons';

/**
 * The type of `value` turns an unknown category into a compile error, but a category that is left
 * out of this list isn't noticed.
 */
export const problemCategories: { value: ProblemReportCategory; label: string; icon: IconName }[] = [
  { value: 'not_working', label: 'Something isn’t working', icon: 'bug-outline' },
  { value: 'sign_in', label: 'Signing in / account', icon: 'person-circle-outline' },
  { value: 'payments', label: 'Payments', icon: 'card-outline' },
  { value: 'listings', label: 'Listings / selling', icon: 'car-outline' },
  { value: 'auctions', label: 'Auctions / bids', icon: 'hammer-outline' },
  { value: 'messages', label: 'Messages / notifications', icon: 'chatbubbles-outline' },
  { value: 'other', label: 'Something else', icon: 'help-circle-outline' },
];
