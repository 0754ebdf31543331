/*
 * Sums up app downloads and first opens in a card that is one large button. The four main counts
 * stand in two rows, and the two others are part of the note below.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import type { AppStats } from '@/features/admin/insights/insightsApi';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { SideBySide } from '@/ui/SideBySide';

/**
 * The count may be undefined, so it goes to formatCount as it is, without a fallback to 0 that
 * would look like a real count.
 */
const Figure = ({ label, count }: { label: string; count: number | undefined }) => (
  <View style={styles.figure}>
    <AppText kind="figure">{formatCount(count)}</AppText>
    <AppText kind="fact">{label}</AppText>
  </View>
);

interface AppStatsCardProps {
  /**
   * Undefined as long as there are no statistics. The card still renders and can be pressed.
   */
  stats: AppStats | undefined;
  onPress: () => void;
}

export function AppStatsCard({ stats, onPress }: AppStatsCardProps) {
  // Stays undefined without statistics, so each count read from it below needs the optional
  // chaining too.
  const installs = stats?.installs;
  return (
    <Pressable role="button" aria-label="View app downloads and first opens" onPress={onPress}>
      <Card padded style={styles.card}>
        <View style={styles.heading}>
          <AppText kind="caption" style={styles.title}>
            App downloads & first opens
          </AppText>
          <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
        </View>
        <SideBySide>
          <Figure label="Android native first opens" count={installs?.androidApp} />
          <Figure label="APK downloads" count={stats?.apkDownloads} />
        </SideBySide>
        <SideBySide>
          <Figure label="Android web-app first opens" count={installs?.androidWebApp} />
          <Figure label="iPhone web-app first opens" count={installs?.iosWebApp} />
        </SideBySide>
        <AppText kind="note">
          {`All time · iPhone native first opens: ${formatCount(installs?.iosApp)} · Windows web-app first opens: ${formatCount(installs?.windows)}. Downloads do not prove installation; first opens are reported events.`}
        </AppText>
      </Card>
    </Pressable>
  );
}

/**
 * The title takes up the free width, which pushes the chevron to the right edge and lets a long
 * title wrap.
 */
const styles = StyleSheet.create({
  card: { gap: 16 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  figure: { gap: 4 },
});
