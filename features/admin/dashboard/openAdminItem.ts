/*
 * Opens the destination of a tapped admin item, by navigating within the app or opening the
 * website.
 */
import { navigateToTarget } from '@/core/navigationRef';
import { openAdminWeb } from '@/features/admin/kit/adminLinks';
import type { AdminDestination } from './adminDashboardCards';

export function openItem({ route, webPath }: AdminDestination): void {
  if (route) navigateToTarget({ name: route });
  else if (webPath) void openAdminWeb(webPath);
}
