/*
 * Shows an estimate of recent activity: one total with its signed-in accounts on top, and the
 * website and app tiles below. The same `online` value feeds the total, the accounts line and
 * `OnlineNowTiles`, so they describe the same moment.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { countOnlineAccounts } from '@/features/admin/insights/insightRules';
import type { OnlineNow } from '@/features/admin/insights/insightsApi';
import { OnlineNowTiles } from '@/features/admin/insights/OnlineNowTiles';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';

/**
 * While `online` is undefined the card keeps its layout: the accounts line changes to "Current
 * signals unavailable", and `countOnlineAccounts` isn't called, so it only ever gets a defined
 * value from here.
 */
export const OnlineNowCard = ({ online }: { online: OnlineNow | undefined }) => (
  <Card padded style={styles.card}>
    <View style={styles.heading}>
      <AppText kind="caption">Recently active (estimated)</AppText>
      <AppText kind="fact">Last 2 min · updates every 30s</AppText>
    </View>
    <View style={styles.total}>
      <AppText kind="rowTitle">Active visitor signals</AppText>
      <AppText kind="price">{formatCount(online?.total)}</AppText>
      <AppText kind="fact">
        {online
          ? `${countOnlineAccounts(online)} verified signed-in accounts (per website/app)`
          : 'Current signals unavailable'}
      </AppText>
    </View>
    <OnlineNowTiles online={online} />
    <AppText kind="note">
      Recent website/app heartbeats, not guaranteed live connections; signed-in identities are deduplicated
      per surface.
    </AppText>
  </Card>
);

const styles = StyleSheet.create({
  card: { gap: 16 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 4 },
  total: { gap: 4 },
});
