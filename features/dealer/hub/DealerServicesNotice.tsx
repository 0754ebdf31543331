/*
 * Shows a card that points dealers to the settings for their services until they dismiss it. The
 * dismissal is saved on the server first, and `onDismissed` tells the parent to remove the card
 * only after that has worked.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { rethrowAs } from '@/core/requests/errorMessages';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { dismissServicesNotice } from './dealerNotices';

export function DealerServicesNotice({ onDismissed }: { onDismissed: () => void }) {
  const navigation = useNavigation();
  const dismissal = useAction();

  // `run` gives a false result if saving fails. The card then stays, with `text` as its error
  // message in place of the original one, and the user can press the button again.
  async function dismiss() {
    const text = 'Could not save your dismissal. Please try again.';
    if (await dismissal.run(() => dismissServicesNotice().catch(rethrowAs(text)))) onDismissed();
  }

  return (
    <Card padded accessibilityRole="summary" style={styles.card}>
      <AppText kind="cardTitle">Manage your dealership services</AppText>
      <AppText kind="note">
        Set your listing badges in Account Settings → Business. Collection, delivery and inspection are set up
        in Brevanta.
      </AppText>
      <View style={styles.actions}>
        <Button
          label="Open Settings"
          accessibilityLabel="Open dealership services settings"
          variant="outline"
          icon="settings-outline"
          onPress={() => navigation.navigate('Settings', { section: 'business' })}
        />
        <Button
          label="Dismiss"
          accessibilityLabel="Dismiss dealership services notice"
          variant="ghost"
          loading={dismissal.busy}
          onPress={dismiss}
        />
      </View>
      {dismissal.error ? <AppText kind="error">{dismissal.error}</AppText> : null}
    </Card>
  );
}

/**
 * The buttons move onto a second line if both don't fit beside each other.
 */
const styles = StyleSheet.create({
  card: { gap: 8 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
});
