/*
 * Shows the guided tour over the app and records how it ended. `useTourStart` gets the user and
 * the current route, the tour is open while the store's `openFor` equals the user's id, and
 * skipping and finishing both go through `finish`. That closes the tour, writes the choice to
 * local storage and sends it; if sending fails, a card offers to try again.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { navigationRef, subscribeToNavigation } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { alert } from '@/platform/dialog';
import { storage } from '@/platform/storage';
import { Modal } from '@/ui/Modal';
import { useGuidedTourStore } from './guidedTourStore';
import { nativeGuidedTourKey, sendTourChoice, type TourChoice } from './tourChoice';
import { UnsavedTourCard } from './UnsavedTourCard';
import { useTourStart } from './useTourStart';

const getCurrentRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);

export function NativeGuidedTour() {
  const route = useSyncExternalStore(subscribeToNavigation, getCurrentRoute);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  // Stays undefined until the user is signed in and has completed the onboarding, which keeps both
  // the tour and the card hidden.
  const userId = useAuthStore((state) =>
    state.isAuthenticated && state.hasCompletedOnboarding ? state.user?.id : undefined,
  );
  const isDealerStaff = useAuthStore((state) => state.user?.isDealerStaff);
  const accountRole = useAuthStore((state) => state.accountRole);
  const openFor = useGuidedTourStore((state) => state.openFor);
  const close = useGuidedTourStore((state) => state.close);
  const [unsaved, setUnsaved] = useState<{ userId: string; action: TourChoice } | null>(null);
  const [isSaving, setSaving] = useState(false);

  useTourStart(userId, route?.name);
  useEffect(() => {
    if (!isAuthenticated) close();
  }, [isAuthenticated, close]);

  // This return must stay below the hooks, which have to run without a user too: one of them
  // closes the tour on sign-out.
  if (!userId) return null;

  async function save(action: TourChoice, ownerId: string) {
    setSaving(true);
    // Both outcomes become a value: null on success, which also removes an earlier card, or the
    // choice to retry.
    const failed = await sendTourChoice(action).then(
      () => null,
      () => ({ userId: ownerId, action }),
    );
    // Another user may have signed in during the request, and must not see this user's failed
    // choice.
    if (useAuthStore.getState().user?.id === ownerId) setUnsaved(failed);
    setSaving(false);
  }

  function finish(action: TourChoice, ownerId: string) {
    close();
    const choice = action === 'tour_completed' ? 'completed' : 'skipped';
    storage.setItem(nativeGuidedTourKey(ownerId), choice).catch(() => {});
    void save(action, ownerId);
    if (action === 'tour_skipped') {
      void alert({
        title: 'Tour skipped',
        message: 'Replay it whenever you like in Account Settings → Personal details → Replay App Tour.',
      });
    }
  }

  if (openFor === userId) {
    // `require` runs this module only when the tour opens.
    const { TourPanel } = require('./TourPanel') as typeof import('./TourPanel');
    const skip = () => finish('tour_skipped', userId);
    return (
      <Modal transparent animationType="fade" onRequestClose={skip} aria-label="Guided tour">
        <TourPanel
          accountRole={accountRole}
          isDealerStaff={isDealerStaff}
          currentRoute={route}
          onSkip={skip}
          onComplete={() => finish('tour_completed', userId)}
        />
      </Modal>
    );
  }
  // This also covers a null `unsaved`, since undefined never equals a set `userId`.
  if (unsaved?.userId !== userId) return null;
  return (
    <UnsavedTourCard
      isSaving={isSaving}
      onRetry={() => void save(unsaved.action, userId)}
      onDismiss={() => setUnsaved(null)}
    />
  );
}
