import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SwitchRow } from '@/ui/SwitchRow';
import { SectionHeader } from './SectionHeader';
import { SettingsRow } from './SettingsRow';
import { saveAccount } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import type { SettingsAccountState } from './useSettingsAccount';

export function NotificationsSection({ account }: { account: SettingsAccountState }) {
  const navigation = useNavigation();
  const { form, edit, markFieldsSaved, assertUnchanged, isLoading, hasPreferences } = account;
  const { notifyOnSale, showPublicProfile } = form;
  const saving = useAction({ title: 'Error', fallbackMessage: 'Could not update your preferences.' });

  async function handleSavePreferences() {
    const choices = { notifyOnSale, showPublicProfile };
    const isSaved = await saving.run(async () => {
      await assertUnchanged(choices);
      await saveAccount(choices);
    });
    if (!isSaved) return;
    markFieldsSaved(choices);
    await alert({ title: 'Saved', message: 'Notification and privacy preferences updated.' });
  }

  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="notifications-outline" label="NOTIFICATIONS & PRIVACY" />
      <SettingsRow
        icon="notifications-outline"
        accessibilityLabel="Manage notification preferences"
        label="Notification preferences"
        hint="Choose auction, offer and email alerts"
        onPress={() => navigation.navigate('NotificationSettings')}
      />
      {hasPreferences ? null : (
        <AppText kind="note" aria-live="polite" style={settingsStyles.warning}>
          {isLoading
            ? 'Loading your saved notification and privacy preferences…'
            : 'Your saved preferences could not be confirmed. They will not be changed until they can be loaded.'}
        </AppText>
      )}
      <View>
        <SwitchRow
          label="Email me when a listing is sold"
          value={notifyOnSale}
          disabled={!hasPreferences}
          onChange={(value) => edit({ notifyOnSale: value })}
        />
        <SwitchRow
          label="Show my profile publicly"
          value={showPublicProfile}
          disabled={!hasPreferences}
          onChange={(value) => edit({ showPublicProfile: value })}
        />
      </View>
      <Button
        fullWidth
        label="SAVE PREFERENCES"
        accessibilityLabel="Save notification and privacy preferences"
        loading={saving.busy}
        disabled={!hasPreferences}
        onPress={handleSavePreferences}
      />
    </Card>
  );
}
