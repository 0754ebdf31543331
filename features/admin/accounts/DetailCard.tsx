import { StyleSheet, View } from 'react-native';
import { openExternalUrl } from '@/features/admin/kit/adminLinks';
import { LabelledValue } from '@/features/admin/kit/LabelledValue';
import { WebsiteLink } from '@/features/admin/kit/WebsiteLink';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';
import type { DetailRow, DetailSection } from './accountDetail';

/** One subject of an account, line by line. */
export const DetailCard = ({ section: { title, rows } }: { section: DetailSection }) => (
  <View style={styles.section}>
    <Words kind="caption" role="heading" aria-level={2}>
      {title}
    </Words>
    <Card padded style={styles.card}>
      {rows.map((row) => (
        <LabelledValue key={row.label} label={row.label}>
          <Value row={row} />
        </LabelledValue>
      ))}
    </Card>
  </View>
);

function Value({ row: { label, value, opens } }: { row: DetailRow }) {
  const text = value == null || value === '' ? '—' : String(value);
  if (opens === 'website' && value) return <WebsiteLink value={text} />;
  if (opens !== 'document')
    return (
      <Words selectable kind="rowTitle">
        {text}
      </Words>
    );
  return (
    <Pressable
      role="link"
      aria-label={`Open ${label}`}
      onPress={() => void openExternalUrl(text)}
      style={styles.link}
    >
      <Words kind="rowTitle" style={styles.linkText}>
        Open document
      </Words>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  card: { gap: 14 },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: { color: Colors.infoLight },
});
