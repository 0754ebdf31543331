/*
 * Renders the top of the dealer dashboard: a hero with the user's name and an optional verified
 * badge, a button to the provider dashboard, the attention list and the dealer cards. It makes no
 * requests of its own. The caller passes in the result of `useDealerAttention`, whose items,
 * failure flag and retry function go on to `AttentionPanel`. A failed check adds a warning, while
 * the items that could be built still go to the panel.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AttentionPanel } from '@/navigation/dashboard/AttentionPanel';
import { DashboardCards } from '@/navigation/dashboard/DashboardCards';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors, palettes } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import type { useDealerAttention } from './useDealerAttention';

interface OverviewProps {
  userName: string;
  /**
   * Typed from the hook's return value, so a change to the hook shows up here as a type error. The
   * import is type-only, as the hook itself runs in the caller.
   */
  attention: ReturnType<typeof useDealerAttention>;
}

export function DealerWebParityOverview({ userName, attention }: OverviewProps) {
  const navigation = useNavigation();
  return (
    <>
      <View style={styles.top}>
        <View style={styles.hero}>
          <Ionicons name="business-outline" size={28} color={Colors.onAccent} />
          <AppText kind="pageTitle" style={styles.heroText}>
            DEALER COMMAND CENTRE
          </AppText>
          <AppText kind="note" style={styles.heroText}>
            {`RUN YOUR DEALERSHIP FROM ONE PLACE, ${userName}`}
          </AppText>
          {attention.isVerified && (
            <View style={styles.verified}>
              <Ionicons name="shield-checkmark-outline" size={16} color={verifiedColor} />
              <AppText kind="fact" style={styles.verifiedLabel}>
                VERIFIED DEALER
              </AppText>
            </View>
          )}
        </View>
        <Button
          label="Provider Dashboard"
          variant="outline"
          onPress={() => navigation.navigate('ProviderOverview')}
        />
      </View>
      <AttentionPanel
        items={attention.items}
        error={
          attention.hasFailed &&
          'Some checks failed. The list below may be incomplete; your offers, auctions and messages remain available from the dashboard cards.'
        }
        onRetry={attention.retry}
      />
      <DashboardCards mode="dealer" />
    </>
  );
}

// The hero is dark in both themes.
const verifiedColor = palettes.dark.warningLight;

/**
 * `StyleSheet.create` runs when the module loads and reads `verifiedColor`, so that constant must
 * stay above it. The component can use both from higher up because it reads them only when it
 * renders.
 */
const styles = StyleSheet.create({
  top: { gap: 12 },
  hero: { gap: 8, padding: 20, borderRadius: Radius.card, backgroundColor: Colors.brandSlate },
  heroText: { color: Colors.onAccent },
  verified: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 4 },
  verifiedLabel: { color: verifiedColor },
});
