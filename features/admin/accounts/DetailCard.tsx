/*
 * Draws one section of account details as a titled card with a labelled value per row. The
 * linkType of a row decides whether its value becomes a website link, a document link or
 * selectable text.
 */
import { StyleSheet, View } from 'react-native';
import { openExternalUrl } from '@/features/admin/kit/adminLinks';
import { LabelledValue } from '@/features/admin/kit/LabelledValue';
import { WebsiteLink } from '@/features/admin/kit/WebsiteLink';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import type { DetailRow, DetailSection } from './accountDetail';

/**
 * Labels serve as keys, so they must be unique within a section.
 */
export const DetailCard = ({ section: { title, rows } }: { section: DetailSection }) => (
  <View style={styles.section}>
    <AppText kind="caption" role="heading" aria-level={2}>
      {title}
    </AppText>
    <Card padded style={styles.card}>
      {rows.map((row) => (
        <LabelledValue key={row.label} label={row.label}>
          <Value row={row} />
        </LabelledValue>
      ))}
    </Card>
  </View>
);

function Value({ row: { label, value, linkType } }: { row: DetailRow }) {
  // Only null, undefined and empty text become a dash; a total of 0 is shown as "0".
  const text = value == null || value === '' ? '—' : String(value);
  // A website row without a value falls through to the plain text below, so the dash isn't a link.
  if (linkType === 'website' && value) return <WebsiteLink value={text} />;
  if (linkType !== 'document')
    return (
      <AppText selectable kind="rowTitle">
        {text}
      </AppText>
    );
  // There is no check for a missing value here: a row may have the type 'document' only if it has
  // something to open, as toKycSection ensures.
  return (
    <Pressable
      role="link"
      aria-label={`Open ${label}`}
      onPress={() => void openExternalUrl(text)}
      style={styles.link}
    >
      <AppText kind="rowTitle" style={styles.linkText}>
        Open document
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  card: { gap: 14 },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: { color: Colors.infoLight },
});
