import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge, type Tone } from './Badge';
import { Colors } from './colors';
import { Ionicons } from './icons';
import { Photo } from './Photo';
import { Pressable } from './Pressable';
import { Radius } from './tokens';
import { Words } from './Words';

interface ListRowProps {
  title: string;
  /** A price or another figure at the right. */
  figure?: string;
  /** Joined by " · ". Empty ones are left out. */
  facts?: (string | null | undefined | false)[];
  badge?: { label: string; tone: Tone };
  /** The photo's address, or null for a vehicle that has none. Left out, the row has no photo. */
  photo?: string | null;
  /** Stands in place of the photo. */
  lead?: ReactNode;
  /** Leads on to the record. Rows without it have no chevron. */
  onPress?: () => void;
  /** Buttons and notes below the facts. */
  children?: ReactNode;
}

/** One record in a card of rows: its photo, name, figure, facts and state. */
export function ListRow({ title, figure, facts = [], badge, photo, lead, onPress, children }: ListRowProps) {
  const line = facts.filter(Boolean).join(' · ');
  const content = (
    <>
      {lead ?? (photo === undefined ? null : <Photo uri={photo} style={styles.photo} />)}
      <View style={styles.texts}>
        <View style={styles.top}>
          <Words kind="rowTitle" style={styles.title}>
            {title}
          </Words>
          {figure ? <Words kind="figure">{figure}</Words> : null}
        </View>
        {line ? <Words kind="fact">{line}</Words> : null}
        {badge ? <Badge tone={badge.tone}>{badge.label}</Badge> : null}
      </View>
      {onPress ? <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} /> : null}
    </>
  );
  const label = [title, figure, line, badge?.label].filter(Boolean).join(', ');
  return (
    <View style={styles.row}>
      {onPress ? (
        <Pressable role="button" aria-label={label} onPress={onPress} style={styles.content}>
          {content}
        </Pressable>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, gap: 12, paddingVertical: 12 },
  content: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  photo: { alignSelf: 'flex-start', width: 64, height: 48, borderRadius: Radius.chip },
  texts: { flex: 1, gap: 4 },
  // Beside large text, or a long name, the figure stands below.
  top: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8 },
  title: { flexShrink: 1 },
});
