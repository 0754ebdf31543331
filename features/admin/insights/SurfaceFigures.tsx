/*
 * Draws the website and app counts next to each other from one `online` value, each above its
 * label and note.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import type { OnlineNow } from '@/core/telemetry';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';
import { appNote, websiteNote } from './insightRules';

interface SurfaceFigureProps {
  label: string;
  /**
   * Undefined when there is no data, which shows as a dash rather than a misleading 0.
   */
  count: number | undefined;
  note: string;
}

/**
 * The figure has the success colour whatever the count, so the colour doesn't tell whether anyone
 * is there.
 */
const SurfaceFigure = ({ label, count, note }: SurfaceFigureProps) => (
  <View style={styles.surface}>
    <Words kind="figure" style={styles.live}>
      {formatCount(count)}
    </Words>
    <Words kind="rowTitle">{label}</Words>
    <Words kind="fact">{note}</Words>
  </View>
);

/** Who is on the website and in the app just now. */
export const SurfaceFigures = ({ online }: { online: OnlineNow | undefined }) => (
  <SideBySide>
    <SurfaceFigure label="On the website" count={online?.web.total} note={websiteNote(online)} />
    <SurfaceFigure label="In the app" count={online?.app.total} note={appNote(online)} />
  </SideBySide>
);

const styles = StyleSheet.create({
  surface: { gap: 4 },
  live: { color: Colors.success },
});
