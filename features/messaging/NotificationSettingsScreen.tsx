/*
 * Lets the user edit notification settings in two views, events and delivery, that share one set
 * of unsaved edits. The stored preferences are loaded on mount, and the edits are laid over them
 * for display without touching the loaded data. Saving sends the edits, puts the result into the
 * loaded data and then drops the edits that were sent. The footer with the Save button appears
 * once preferences have loaded, so a failed load leaves nothing to save over.
 */
import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { use, useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useAuthStore } from '@/core/session/authStore';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { Button } from '@/ui/Button';
import { FooterBar } from '@/ui/FooterBar';
import { NotificationDeliverySettings } from './notifications/NotificationDeliverySettings';
import { NotificationEventSettings } from './notifications/NotificationEventSettings';
import {
  loadPreferences,
  type NotificationPreferences,
  removeSavedEdits,
  savePreferences,
} from './notifications/notificationPreferences';

export function NotificationSettingsScreen() {
  const load = useLoad(
    () =>
      loadPreferences().catch(
        rethrowAs('Could not load your saved notification settings. No changes have been made.'),
      ),
    { on: 'mount' },
  );
  // Holds changed settings alone, so that a save can tell them from values that were merely
  // loaded.
  const [edits, setEdits] = useState<Partial<NotificationPreferences>>({});
  const [view, setView] = useState<'main' | 'delivery'>('main');
  const email = useAuthStore(({ user }) => user?.email);
  const { showToast } = use(GlobalToastContext);
  const saving = useAction({
    onError: () => showToast('Could not save preferences. Please try again.', 'error'),
  });
  const navigation = useNavigation();

  // In the delivery view, the app's back button returns to the main view and keeps unsaved changes.
  usePreventRemove(view === 'delivery', ({ data: { action } }) => {
    // Actions other than going back, such as a reset to another screen, are dispatched again, and
    // React Navigation then lets them through.
    if (action.type === 'GO_BACK' || action.type === 'POP') setView('main');
    else navigation.dispatch(action);
  });

  const edit = (changes: Partial<NotificationPreferences>) =>
    setEdits((current) => ({ ...current, ...changes }));

  async function save() {
    const isSaved = await saving.run(async () => {
      // Also save the defaults that the page shows for settings without a stored value.
      const saved = await savePreferences(edits, { withDefaults: true });
      // The saved values go into the loaded data before the edits are dropped; in the other order
      // the switches would briefly show the old values.
      await load.updateOptimistically(() => saved);
    });
    if (!isSaved) return;
    // A setting can be changed while the request runs. Here current has that change and edits is
    // what was sent when Save was pressed, so clearing everything would lose the newer change.
    setEdits((current) => removeSavedEdits(current, edits));
    showToast('Notification preferences saved', 'success');
  }

  return (
    <ScrollPage
      {...(view === 'main'
        ? { title: 'Notifications' }
        : { eyebrow: 'NOTIFICATIONS', title: 'Delivery & quiet hours' })}
      key={view}
      load={load}
      pinnedFooter={
        load.data && (
          <FooterBar>
            <Button fullWidth label="Save" loading={saving.busy} onPress={save} />
          </FooterBar>
        )
      }
    >
      {(stored) => {
        // Edits come last and win: with outbid stored as true and edited to false, the switch
        // shows false.
        const settings = { values: { ...stored, ...edits }, onChange: edit };
        return view === 'main' ? (
          <NotificationEventSettings {...settings} onDelivery={() => setView('delivery')} />
        ) : (
          <NotificationDeliverySettings {...settings} email={email || 'Not set'} />
        );
      }}
    </ScrollPage>
  );
}
