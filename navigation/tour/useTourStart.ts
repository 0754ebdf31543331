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
 * Opens the tour for somebody who hasn't finished or skipped it on this device, at the first screen where it may
 * start. That's looked at once for each person while the app runs.
 */
export function useTourStart(userId: string | undefined, routeName: string | undefined): void {
  const openFor = useGuidedTourStore((state) => state.openFor);
  const replay = useGuidedTourStore((state) => state.replay);
  // Somebody who has signed in for a certain screen only passes the first one.
  const hasRedirect = useAuthStore((state) => state.postLoginRedirect !== null);
  // A sign-in may lead on from one of these screens to another, which doesn't end the wait for the choice.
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
