import { StyleSheet, View } from 'react-native';
import { adminPrice } from '@/features/admin/kit/adminFormats';
import { FigureTiles } from '@/ui/FigureTiles';
import { Words } from '@/ui/Words';
import { type AdminUserDetail, countTiles } from './accountDetail';

/** What somebody has done on the marketplace, and their latest listings and payments. */
export function ActivityCard({ user }: { user: AdminUserDetail }) {
  const { _count, recentListings, recentTransactions } = user;
  return (
    <View style={styles.section}>
      <Words kind="caption" role="heading" aria-level={2}>
        Activity
      </Words>
      <FigureTiles
        tiles={countTiles.map(([label, name]) => ({ label, value: (_count?.[name] ?? 0).toLocaleString() }))}
      />
      <Lines
        title="Recent listings"
        lines={recentListings?.map(
          ({ title, price, status }) => `${title} — ${adminPrice(price)} — ${status}`,
        )}
      />
      <Lines
        title="Recent transactions"
        lines={recentTransactions?.map(
          ({ type, amount, status }) => `${type} — ${adminPrice(amount)} — ${status}`,
        )}
      />
    </View>
  );
}

function Lines({ title, lines = [] }: { title: string; lines: string[] | undefined }) {
  if (lines.length === 0) return null;
  return (
    <View style={styles.lines}>
      <Words kind="cardTitle">{title}</Words>
      {lines.map((line, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two payments may read alike.
        <Words key={place} kind="note">
          {line}
        </Words>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  lines: { gap: 4, marginTop: 4 },
});
