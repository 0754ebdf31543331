/*
 * Draws a small pill with a word, and optionally a dot or an icon, over a photo. The caller picks
 * a `look` by name, and `looks` turns that name into one ink colour and one ground colour. The ink
 * colours the dot, the icon and the text alike, so a badge can't mix two looks.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontFamily, Radius, Type } from '@/ui/tokens';
import { Words } from '@/ui/Words';

interface PhotoBadgeProps {
  label: string;
  icon?: IconName;
  /** Happens now. */
  isLive?: boolean;
  /**
   * Follows the keys of `looks`, so a new entry there is accepted here at once, and removing one
   * breaks the callers that use it at compile time.
   */
  look: keyof typeof looks;
}

/** A word on a photo, alike in both themes. */
export function PhotoBadge({ label, icon, isLive, look }: PhotoBadgeProps) {
  const { ink, ground } = looks[look];
  return (
    <View style={[styles.badge, { backgroundColor: ground }]}>
      {isLive ? <View style={[styles.dot, { backgroundColor: ink }]} /> : null}
      {icon ? <Ionicons name={icon} size={10} color={ink} /> : null}
      <Words
        kind="caption"
        numberOfLines={1}
        maxFontSizeMultiplier={1.4}
        style={[styles.label, { color: ink }]}
      >
        {label}
      </Words>
    </View>
  );
}

/**
 * Each ink is chosen for its own ground, so change them as a pair. Grounds with an alpha, such as
 * 0.88, let a little of the photo show through.
 */
const looks = {
  accent: { ink: Colors.onAccent, ground: Colors.accent },
  yellow: { ink: Colors.vehicleImportInk, ground: Colors.plateYellow },
  blue: { ink: '#DBEAFE', ground: 'rgba(30, 64, 175, 0.88)' },
  green: { ink: '#D1FAE5', ground: 'rgba(6, 95, 70, 0.88)' },
  grey: { ink: Colors.onAccent, ground: 'rgba(51, 65, 85, 0.88)' },
  amber: { ink: Colors.onAccent, ground: 'rgba(180, 83, 9, 0.88)' },
  orange: { ink: '#9a3412', ground: '#ffedd5' },
  white: { ink: '#1d4ed8', ground: 'rgba(255, 255, 255, 0.94)' },
};

/**
 * `maxWidth` on the badge and `flexShrink` on the label work together: a long label is cut to one
 * line inside the pill instead of running out over the photo.
 */
const styles = StyleSheet.create({
  badge: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 7,
    paddingVertical: 3,
    borderRadius: Radius.pill,
  },
  dot: { width: 6, height: 6, borderRadius: Radius.pill },
  label: {
    flexShrink: 1,
    fontFamily: FontFamily.extraBold,
    fontSize: Type.nano,
    lineHeight: 12,
    letterSpacing: 0.6,
    textTransform: 'none',
  },
});
