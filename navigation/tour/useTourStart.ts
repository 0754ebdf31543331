import { useEffect, useRef } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { storage } from '@/platform/storage';
import { useGuidedTourStore } from './guidedTourStore';
import { nativeGuidedTourKey, shouldAutoRunNativeTour } from './tourChoice';

const TOUR_AUTO_START_ROUTES = [
  'Home',
  'DealerHome',
  'Profile',
  'UnifiedDashboard',
  'BuyerDashboard',
  'SellerDashboard',
  'Search',
  'PartnerDashboard',
  'ProviderOverview',
  'AdminDashboard',
];

/**
 * Opens the tour for a user who hasn't completed or skipped it on this device, on the first screen where it may start.
 * Checks this once per user while the app is running.
 */
export function useTourStart(userId: string | undefined, routeName: string | undefined): void {
  const openFor = useGuidedTourStore((state) => state.openFor);
  const replay = useGuidedTourStore((state) => state.replay);
  // With a redirect, another screen is about to replace the current one.
  const hasRedirect = useAuthStore((state) => state.postLoginRedirect !== null);
  // A boolean instead of the route name: moving between two of these screens must not cancel the check below.
  const mayStart = !hasRedirect && TOUR_AUTO_START_ROUTES.includes(routeName ?? '');
  const checkedUserIds = useRef(new Set<string | null>());

  useEffect(() => {
    checkedUserIds.current.add(openFor);
  }, [openFor]);

  useEffect(() => {
    if (!userId || !mayStart || checkedUserIds.current.has(userId)) return;
    checkedUserIds.current.add(userId);
    let isCurrent = true;
    storage.getItem(nativeGuidedTourKey(userId)).then(
      (choice) => {
        if (isCurrent && shouldAutoRunNativeTour(choice)) replay(userId);
      },
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [userId, mayStart, replay]);
}
