/*
 * Shows one switch for email notifications and saves it when toggled. The new value is given
 * twice: as a change to the loaded preferences and as a request that stores it. While a save runs,
 * or if the preferences haven't loaded, the switch is disabled.
 */
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { Card } from '@/ui/Card';
import { SwitchRow } from '@/ui/SwitchRow';
import { type NotificationPreferences, savePreferences } from './notificationPreferences';

export function EmailSwitch({
  data: preferences,
  updateOptimistically,
}: UseLoadResult<NotificationPreferences>) {
  const saving = useAction({ title: 'Preference not saved' });

  function toggle(email: boolean) {
    // Without loaded preferences the switch shows as on, which is only a placeholder and must not
    // be saved.
    if (!preferences) return;
    void saving.run(() =>
      updateOptimistically(
        (stored) => ({ ...stored, email }),
        () =>
          savePreferences({ email }).catch(
            rethrowAs('Could not save your email notification preference. Please try again.'),
          ),
      ),
    );
  }

  return (
    <Card style={styles.card}>
      <SwitchRow
        label="Email notifications"
        note={preferences ? (preferences.email ? 'On' : 'Off') : 'Preference unavailable'}
        value={preferences?.email ?? true}
        disabled={!preferences || saving.busy}
        onChange={toggle}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { paddingHorizontal: 16, paddingVertical: 4 } });
