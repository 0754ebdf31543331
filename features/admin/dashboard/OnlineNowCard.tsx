import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import type { OnlineNow } from '@/core/telemetry';
import { signedInCount } from '@/features/admin/insights/insightRules';
import { SurfaceFigures } from '@/features/admin/insights/SurfaceFigures';
import { Card } from '@/ui/Card';
import { Words } from '@/ui/Words';

/** Who uses the marketplace just now, as far as their devices tell. */
export const OnlineNowCard = ({ online }: { online: OnlineNow | undefined }) => (
  <Card padded style={styles.card}>
    <View style={styles.heading}>
      <Words kind="caption">Recently active (estimated)</Words>
      <Words kind="fact">Last 2 min · updates every 30s</Words>
    </View>
    <View style={styles.total}>
      <Words kind="rowTitle">Active visitor signals</Words>
      <Words kind="price">{formatCount(online?.total)}</Words>
      <Words kind="fact">
        {online
          ? `${signedInCount(online)} verified signed-in accounts (per website/app)`
          : 'Current signals unavailable'}
      </Words>
    </View>
    <SurfaceFigures online={online} />
    <Words kind="note">
      Recent website/app heartbeats, not guaranteed live connections; signed-in identities are deduplicated
      per surface.
    </Words>
  </Card>
);

const styles = StyleSheet.create({
  card: { gap: 16 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 4 },
  total: { gap: 4 },
});
