/*
 * Draws the page that stands in for a locked dealer screen, entirely from the `DealerLock` it
 * receives. The title, message and back link always show, while three flags add the verification
 * hint and button, the feature list and the retry button. The flags are independent, so an owner
 * who is unverified and whose access check failed sees both buttons. The page keeps no state:
 * verification and the back link navigate away, and a retry is handed to the caller through
 * `onRetry`.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RoundIcon } from '@/ui/RoundIcon';
import { Radius, Spacing } from '@/ui/tokens';
import type { DealerLock } from './dealerGateRules';

/**
 * Each label is also the React key of its chip, so the labels must stay unique.
 */
const FEATURES = [
  'List Vehicles',
  'Manage Inventory',
  'Run Auctions',
  'Bulk Import',
  'Analytics',
  'Offer Management',
];

/** Replaces a dealer screen until the user's access is confirmed, and explains why. */
export function DealerAccessRequired({ lock, onRetry }: { lock: DealerLock; onRetry: () => void }) {
  // The back link goes to `Tabs` with a nested `screen`, so it selects the tab named in
  // `lock.back` instead of popping the stack. It therefore works even if there is no previous
  // screen.
  const navigation = useNavigation();
  // Added to a fixed 40 in the content padding, so an inset of 47 puts the icon 87 below the top
  // edge.
  const { top } = useSafeAreaInsets();
  const paddingBottom = usePageBottomPadding();
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 40, paddingBottom }]}
    >
      <RoundIcon icon="lock-closed-outline" tone="waiting" size={88} />
      <AppText kind="pageTitle" style={styles.text}>
        {lock.title}
      </AppText>
      <AppText role="status" style={styles.text}>
        {lock.message}
      </AppText>
      {lock.offersVerification && (
        <AppText kind="caption" style={styles.duration}>
          Verification typically takes less than 24 hours
        </AppText>
      )}
      {lock.listsFeatures && (
        <View style={styles.features}>
          {FEATURES.map((feature) => (
            <View key={feature} style={styles.feature}>
              <Ionicons name="lock-closed-outline" size={12} color={Colors.textMuted} />
              <AppText kind="fact">{feature}</AppText>
            </View>
          ))}
        </View>
      )}
      {lock.offersVerification && (
        <Button
          label="Start KYC verification"
          fullWidth
          icon="arrow-forward"
          iconPosition="right"
          onPress={() => navigation.navigate('DealerKYC')}
          style={styles.action}
        />
      )}
      {lock.offersRetry && (
        <Button
          label="Retry access check"
          fullWidth
          icon="refresh"
          iconPosition="right"
          onPress={onRetry}
          style={styles.action}
        />
      )}
      <Pressable
        role="link"
        onPress={() => navigation.navigate('Tabs', { screen: lock.back.tab })}
        style={styles.back}
      >
        <AppText kind="rowTitle" style={styles.text}>
          {lock.back.label}
        </AppText>
      </Pressable>
    </ScrollView>
  );
}

/**
 * `flexGrow` on the content container centers a short page in the full height, yet lets a long one
 * grow past the screen and scroll. A fixed `flex: 1` there would tie the content to the height of
 * the viewport.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    paddingHorizontal: Spacing.screenH,
  },
  text: { maxWidth: 420, textAlign: 'center' },
  duration: { color: Colors.warning, textAlign: 'center' },
  features: {
    maxWidth: 420,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 8,
    marginVertical: 6,
  },
  feature: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgCard,
  },
  action: { maxWidth: 420 },
  back: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 20 },
});
