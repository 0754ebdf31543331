import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { saying } from '@/core/requests/errorText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Words } from '@/ui/Words';
import { dismissServicesNotice } from './dealerNotices';

/** Tells a dealership's owner where its services are set up, until they put it aside. */
export function DealerServicesNotice({ onDismissed }: { onDismissed: () => void }) {
  const navigation = useNavigation();
  const dismissal = useAction();

  async function dismiss() {
    const words = 'Could not save your dismissal. Please try again.';
    if (await dismissal.run(() => dismissServicesNotice().catch(saying(words)))) onDismissed();
  }

  return (
    <Card padded accessibilityRole="summary" style={styles.card}>
      <Words kind="cardTitle">Manage your dealership services</Words>
      <Words kind="note">
        Set your listing badges in Account Settings → Business. Collection, delivery and inspection are set up
        in Brevanta.
      </Words>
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
      {dismissal.error ? <Words kind="fault">{dismissal.error}</Words> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
});
