/*
 * Sums up what an account has done: a tile for each entry of activityTiles, then a line for each
 * recent listing and transaction. The tiles are always there, while a list without entries
 * disappears along with its title.
 */
import { StyleSheet, View } from 'react-native';
import { formatAdminPrice } from '@/features/admin/kit/adminFormats';
import { AppText } from '@/ui/AppText';
import { FigureTiles } from '@/ui/FigureTiles';
import { type AdminUserDetail, activityTiles } from './accountDetail';

export function ActivityCard({ user }: { user: AdminUserDetail }) {
  // A count that the server leaves out is shown as 0, and larger ones are grouped for the device's
  // language, such as 1,234 in English.
  const { _count, recentListings, recentTransactions } = user;
  return (
    <View style={styles.section}>
      <AppText kind="caption" role="heading" aria-level={2}>
        Activity
      </AppText>
      <FigureTiles
        tiles={activityTiles.map(([label, name]) => ({
          label,
          value: (_count?.[name] ?? 0).toLocaleString(),
        }))}
      />
      <Lines
        title="Recent listings"
        lines={recentListings?.map(
          ({ title, price, status }) => `${title} — ${formatAdminPrice(price)} — ${status}`,
        )}
      />
      <Lines
        title="Recent transactions"
        lines={recentTransactions?.map(
          ({ type, amount, status }) => `${type} — ${formatAdminPrice(amount)} — ${status}`,
        )}
      />
    </View>
  );
}

/**
 * The default replaces only undefined. A null list is covered too, because the optional call of
 * map in ActivityCard has already turned it into undefined.
 */
function Lines({ title, lines = [] }: { title: string; lines: string[] | undefined }) {
  if (lines.length === 0) return null;
  return (
    <View style={styles.lines}>
      <AppText kind="cardTitle">{title}</AppText>
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two payments may have the same text.
        <AppText key={index} kind="note">
          {line}
        </AppText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  lines: { gap: 4, marginTop: 4 },
});
