/*
 * Draws one customer as a pressable row for the list view, with initials, name, age, vehicle,
 * badges and a line of text. It is display only: a press calls `onPress`, and the labels and tags
 * come from the lead rules. Missing values fall back to something readable, so the row keeps its
 * three lines.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, Radius } from '@/ui/tokens';
import { formatLeadAge, getLeadInitials, getLeadTag, getSourceLabel } from './leadRules';
import type { Lead } from './leads';

interface LeadListRowProps {
  lead: Lead;
  onPress: () => void;
}

/**
 * Has a tone for each tag `getLeadTag` can return, so the lookup below needs no fallback.
 */
const tagTones = { HOT: 'current', WARM: 'waiting', COLD: 'over' } as const;

/**
 * The last text shows the notes, or else the source, or else the status; `||` makes blank notes
 * fall through as well as null. The accent pill is a fixed 1 that marks a NEW lead, not a count of
 * messages.
 */
export function LeadListRow({ lead, onPress }: LeadListRowProps) {
  const { name, vehicle, listingPrice, assignedToName, notes, status, createdAt } = lead;
  // COLD is never shown as a word, because the badge prints the status instead: CONTACTED reads
  // HOT, but WON reads WON.
  const tag = getLeadTag(status);
  return (
    <Pressable role="button" onPress={onPress} style={styles.row}>
      <Avatar initials={getLeadInitials(name)} />
      <View style={styles.texts}>
        <View style={styles.textRow}>
          <AppText kind="rowTitle" numberOfLines={1} style={styles.name}>
            {name}
          </AppText>
          <Age time={createdAt} />
        </View>
        <View style={styles.textRow}>
          <AppText kind="note" numberOfLines={1} style={styles.name}>
            {vehicle ?? 'General enquiry'}
          </AppText>
          {status === 'NEW' ? (
            <View style={styles.unread}>
              <AppText kind="fact" style={styles.count}>
                1
              </AppText>
            </View>
          ) : null}
        </View>
        <View style={styles.textRow}>
          <Badge tone={tagTones[tag]}>{tag === 'COLD' ? status : tag}</Badge>
          {listingPrice === null ? null : (
            <Badge icon={<Ionicons name="pricetag-outline" size={12} color={Colors.textMuted} />}>
              {formatPounds(listingPrice, 'asGiven')}
            </Badge>
          )}
          {assignedToName ? <Badge>{`→ ${assignedToName}`}</Badge> : null}
          <AppText kind="fact" numberOfLines={1} style={styles.name}>
            {notes || getSourceLabel(lead) || `Status: ${status}`}
          </AppText>
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Calls the clock hook in the smallest possible component, so an update re-renders this text and
 * not the whole row.
 */
const Age = ({ time }: { time: string | null }) => (
  <AppText kind="fact">{formatLeadAge(time, useNow(30_000))}</AppText>
);

/**
 * `name` is used on all three lines: it takes the spare width and lets long text be cut off, so
 * the age and badges beside it keep their full size.
 */
const styles = StyleSheet.create({
  row: { minHeight: 72, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  texts: { flex: 1, gap: 4 },
  textRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  unread: {
    minWidth: 20,
    alignItems: 'center',
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: Colors.accent,
  },
  count: { fontFamily: FontFamily.bodyBold, color: Colors.onAccent },
});
