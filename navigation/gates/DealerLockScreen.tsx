/*
 * Presents a `DealerLock` as a scrollable page with its own text styles and a tinted lock badge.
 * The caller decides why the screen is locked; this component just turns the lock's flags into
 * content. `offersVerification` controls two separate places, the note on duration and the KYC
 * button, and `offersRetry` adds a button that calls `onRetry`. The link at the bottom is present
 * for every lock and takes its label and tab from `lock.back`.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTabBarClearance } from '@/navigation/tabs/tabBarMetrics';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize, Radius, Spacing, TextPresets, Type } from '@/ui/tokens';
import type { DealerLock } from './dealerGateRules';

/**
 * The order here is the order of the chips, which wrap onto new rows as the width requires. A
 * repeated label would produce a duplicate React key.
 */
const FEATURES = [
  'List Vehicles',
  'Manage Inventory',
  'Run Auctions',
  'Bulk Import',
  'Analytics',
  'Offer Management',
];

/** Stands in place of a dealer screen, and says what opens it. */
export function DealerLockScreen({ lock, onRetry }: { lock: DealerLock; onRetry: () => void }) {
  // Used for two destinations: the `DealerKYC` screen, and a tab inside `Tabs`. The tab has to be
  // passed as the nested `screen` param, because it belongs to the tab navigator and not to the
  // stack around it.
  const navigation = useNavigation();
  // The scroll view fills the screen up to its top edge, so the inset is added by hand. With an
  // inset of 20, the content starts at 60.
  const { top } = useSafeAreaInsets();
  // Goes into the content's padding and not the scroll view's own style, so the page scrolls
  // behind the tab bar while the back link can still be scrolled clear of it.
  const paddingBottom = useTabBarClearance();
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 40, paddingBottom }]}
    >
      <View style={styles.badge}>
        <Ionicons name="lock-closed-outline" size={34} color={Colors.warning} />
      </View>
      <Text role="heading" style={styles.title}>
        {lock.title}
      </Text>
      <Text role="status" style={styles.message}>
        {lock.message}
      </Text>
      {lock.offersVerification && (
        <Text style={styles.duration}>Verification typically takes less than 24 hours</Text>
      )}
      {lock.listsFeatures && (
        <View style={styles.features}>
          {FEATURES.map((feature) => (
            <View key={feature} style={styles.feature}>
              <Ionicons name="lock-closed-outline" size={12} color={Colors.textMuted} />
              <Text style={styles.featureLabel}>{feature}</Text>
            </View>
          ))}
        </View>
      )}
      {lock.offersVerification && (
        <Button
          label="Start KYC verification"
          fullWidth
          icon={<Ionicons name="arrow-forward" size={18} color={Colors.onAccent} />}
          onPress={() => navigation.navigate('DealerKYC')}
          style={styles.action}
        />
      )}
      {lock.offersRetry && (
        <Button
          label="Retry access check"
          fullWidth
          icon={<Ionicons name="refresh" size={18} color={Colors.onAccent} />}
          onPress={onRetry}
          style={styles.action}
        />
      )}
      <Pressable
        role="link"
        onPress={() => navigation.navigate('Tabs', { screen: lock.back.tab })}
        style={styles.back}
      >
        <Text style={styles.backLabel}>{lock.back.label}</Text>
      </Pressable>
    </ScrollView>
  );
}

/**
 * Order matters in `duration`: its letter spacing and color follow the spread, so they replace
 * those of the preset. The badge has equal sides, which lets the pill radius form a circle. The
 * opacity of `feature` applies to the whole chip, so its icon, label and border fade together.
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
  badge: {
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 6,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.warningAlpha30,
    backgroundColor: cardTint(Colors.warningAlpha12),
  },
  title: {
    color: Colors.textPrimary,
    fontFamily: FontFamily.bold,
    fontSize: FontSize['2xl'],
    textAlign: 'center',
  },
  message: {
    maxWidth: 420,
    color: Colors.textSecondary,
    fontFamily: FontFamily.regular,
    fontSize: Type.body,
    lineHeight: 21,
    textAlign: 'center',
  },
  duration: { ...TextPresets.eyebrow, letterSpacing: 1, color: Colors.warning, textAlign: 'center' },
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
    opacity: 0.75,
  },
  featureLabel: { color: Colors.textMuted, fontFamily: FontFamily.medium, fontSize: Type.caption },
  action: { maxWidth: 420 },
  back: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 20 },
  backLabel: {
    color: Colors.textSecondary,
    fontFamily: FontFamily.semiBold,
    fontSize: Type.body,
    textAlign: 'center',
  },
});
