/*
 * Asks the user to confirm a deletion and returns the answer. The caller does the deleting.
 */
import { confirm } from '@/platform/dialog';

export const confirmDeleteListing = (name = 'this listing'): Promise<boolean> =>
  confirm({
    title: 'Delete Listing',
    message: `Are you sure you want to delete ${name}? This cannot be undone. Any offers and bids waiting for your reply will be declined.`,
    action: 'Delete',
    destructive: true,
  });
