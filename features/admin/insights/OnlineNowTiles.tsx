/*
 * Shows the website and app counts side by side, each with a note about its devices, all taken
 * from one `online` value.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { formatAppDevices, formatWebsiteDevices } from './insightRules';
import type { OnlineNow } from './insightsApi';

interface SurfaceFigureProps {
  label: string;
  count: number | undefined;
  note: string;
}

const SurfaceFigure = ({ label, count, note }: SurfaceFigureProps) => (
  <View style={styles.surface}>
    <AppText kind="figure" style={styles.live}>
      {formatCount(count)}
    </AppText>
    <AppText kind="rowTitle">{label}</AppText>
    <AppText kind="fact">{note}</AppText>
  </View>
);

/**
 * If `online` is undefined, `online?.web.total` stops at the first step and gives undefined, which
 * `formatCount` shows as a dash. The note formatters receive undefined as well, so they must keep
 * accepting it.
 */
export const OnlineNowTiles = ({ online }: { online: OnlineNow | undefined }) => (
  <SideBySide>
    <SurfaceFigure label="On the website" count={online?.web.total} note={formatWebsiteDevices(online)} />
    <SurfaceFigure label="In the app" count={online?.app.total} note={formatAppDevices(online)} />
  </SideBySide>
);

const styles = StyleSheet.create({
  surface: { gap: 4 },
  live: { color: Colors.success },
});
