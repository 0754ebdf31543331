/*
 * Draws a small pill with a label, optionally preceded by a dot, an icon or both. The variant
 * selects a pair of colours from one table, and the text colour also applies to the dot and the
 * icon, so that all of them stand out from the background alike.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontFamily, Radius, Type } from '@/ui/tokens';

interface PhotoBadgeProps {
  label: string;
  icon?: IconName;
  /** Whether to show a dot before the label. */
  isLive?: boolean;
  /**
   * Derived from the table below, so a new entry there is at once a valid variant.
   */
  variant: keyof typeof variants;
}

/** Most variants have the same colours in both themes, because the badges are mainly used on photos. */
export function PhotoBadge({ label, icon, isLive, variant }: PhotoBadgeProps) {
  // `variants` is declared further down, which works because it is read only when a badge renders,
  // after the module has run.
  const { textColor, backgroundColor } = variants[variant];
  return (
    <View style={[styles.badge, { backgroundColor: backgroundColor }]}>
      {isLive ? <View style={[styles.dot, { backgroundColor: textColor }]} /> : null}
      {icon ? <Ionicons name={icon} size={10} color={textColor} /> : null}
      <AppText
        kind="caption"
        numberOfLines={1}
        maxFontSizeMultiplier={1.4}
        style={[styles.label, { color: textColor }]}
      >
        {label}
      </AppText>
    </View>
  );
}

/**
 * Backgrounds with an opacity below 1 let a little of the photo show through.
 */
const variants = {
  accent: { textColor: Colors.onAccent, backgroundColor: Colors.accent },
  yellow: { textColor: Colors.vehicleImportInk, backgroundColor: Colors.plateYellow },
  blue: { textColor: '#DBEAFE', backgroundColor: 'rgba(30, 64, 175, 0.88)' },
  green: { textColor: '#D1FAE5', backgroundColor: 'rgba(6, 95, 70, 0.88)' },
  grey: { textColor: Colors.onAccent, backgroundColor: 'rgba(51, 65, 85, 0.88)' },
  amber: { textColor: Colors.onAccent, backgroundColor: 'rgba(180, 83, 9, 0.88)' },
  orange: { textColor: '#9a3412', backgroundColor: '#ffedd5' },
  white: { textColor: '#1d4ed8', backgroundColor: 'rgba(255, 255, 255, 0.94)' },
};

/**
 * The label may shrink to one cut-off line, so a long text stays within the pill.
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
