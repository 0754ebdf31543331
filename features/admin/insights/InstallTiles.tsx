/*
 * Shows the app's install, download and problem counts as a grid of tiles. `getTiles` turns the
 * statistics into a list of tuples, and `InstallTiles` draws a card for each in the same order.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { useLargeText } from '@/ui/useLargeText';
import type { AppStats } from './insightsApi';

/**
 * The label is also the React key, so no two tiles may share one.
 */
type Tile = [label: string, count: number | undefined, note: string, icon: IconName];

/**
 * The notes say what a number really counts. Downloads and first opens measure different things,
 * so don't add them up as installs. The last tile puts the open reports in the figure and the
 * total in the note: 3 open of 12 gives "3" and "12 in total".
 */
const getTiles = ({ installs, apkDownloads, problemReports }: AppStats): Tile[] => [
  ['Android native first opens', installs.androidApp, 'Reported first-open IDs', 'logo-android'],
  ['APK downloads', apkDownloads, 'Downloads, not confirmed installs', 'download-outline'],
  ['Android web-app opens', installs.androidWebApp, 'Standalone website launches', 'logo-android'],
  ['iPhone web-app opens', installs.iosWebApp, 'Home Screen website launches', 'logo-apple'],
  ['iPhone native first opens', installs.iosApp, 'Reported first-open IDs', 'logo-apple'],
  ['Windows web-app opens', installs.windows, 'Standalone website launches', 'desktop-outline'],
  [
    'Open problem reports',
    problemReports.open,
    `${formatCount(problemReports.total)} in total`,
    'alert-circle-outline',
  ],
];

export function InstallTiles({ stats }: { stats: AppStats }) {
  // At 40% each, two tiles fit in a row and grow to fill it, while a third would need 120% and
  // wraps. The seventh tile is alone in its row and grows to the full width. Large text gives each
  // tile its own row.
  const width = useLargeText() ? styles.wide : styles.half;
  return (
    <View style={styles.tiles}>
      {getTiles(stats).map(([label, count, note, icon]) => (
        <Card key={label} style={[styles.tile, width]}>
          <Ionicons name={icon} size={18} color={Colors.textMuted} />
          <AppText kind="figure">{formatCount(count)}</AppText>
          <AppText kind="rowTitle">{label}</AppText>
          <AppText kind="fact">{note}</AppText>
        </Card>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  tile: { gap: 4, padding: 14 },
  half: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
});
