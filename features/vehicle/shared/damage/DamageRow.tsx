/*
 * Shows a damage record as a pressable row, with a photo or a coloured dot beside the part's name,
 * its type and its size. The wording and severity come from `damageRows`, and the parent owns the
 * selection.
 */
import { StyleSheet, View } from 'react-native';
import type { DamageRecord } from '@/data/listings/damageApi';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { formatPart, getSeverity } from './damageRows';

interface DamageRowProps {
  record: DamageRecord;
  isSelected: boolean;
  onPress: () => void;
}

export function DamageRow({ record: { part, type, size, imageUrl }, isSelected, onPress }: DamageRowProps) {
  // Shared by the visible title and the accessibility label, so both give the same name: "boot" is
  // "Boot / Trunk Lid" in both.
  const title = formatPart(part);
  return (
    <Pressable
      role="button"
      aria-label={`View damage: ${title}`}
      onPress={onPress}
      style={[styles.row, isSelected && styles.selected]}
    >
      <View style={styles.media}>
        {imageUrl ? (
          <Photo uri={imageUrl} style={styles.photo} />
        ) : (
          <View style={[styles.dot, { backgroundColor: dotColors[getSeverity(type)] }]} />
        )}
      </View>
      <View style={styles.texts}>
        <ListingText kind="rowTitle">{title}</ListingText>
        <ListingText kind="note">{[type, size].filter(Boolean).join(' — ')}</ListingText>
      </View>
    </Pressable>
  );
}

/**
 * Needs a colour for every result of `getSeverity`. "Scratch - By the handle" is minor and gets
 * the warning colour; a missing or unlisted type is muted.
 */
const dotColors = {
  light: Colors.infoBlue,
  minor: Colors.warning,
  serious: Colors.error,
  unknown: Colors.textMuted,
};

/**
 * The negative margin cancels the horizontal padding, so the content stays aligned with its
 * surroundings while the selected background reaches 12 further on both sides. `media` has a fixed
 * width, so titles line up beside photos and dots.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 12,
    marginHorizontal: -12,
    borderRadius: Radius.inline,
  },
  selected: { backgroundColor: Colors.accentAlpha12 },
  media: { width: 40, alignItems: 'center' },
  photo: { width: 40, height: 40, borderRadius: Radius.chip },
  dot: { width: 12, height: 12, borderRadius: 6 },
  texts: { flex: 1, gap: 2 },
});
