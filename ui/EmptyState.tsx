/*
 * Draws a centered panel with an icon, a title and optional texts, plus a button if there is
 * something to do. It has no state, so the props alone decide which parts appear. `accent`
 * restyles several parts together: the icon, its circle, the eyebrow and the button's variant.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Button } from './Button';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { FontFamily, FontSize, Radius, TextPresets, Type } from './tokens';

export type EmptyStateProps = {
  icon: IconName;
  title: string;
  subtitle?: string;
  eyebrow?: string;
  /**
   * Needs `onCtaPress` as well; with only one of the two, no button is shown.
   */
  ctaLabel?: string;
  onCtaPress?: () => void;
  /** Highlights a panel that asks the user to act. */
  accent?: boolean;
};

export function EmptyState({
  icon,
  title,
  subtitle,
  eyebrow,
  ctaLabel,
  onCtaPress,
  accent = false,
}: EmptyStateProps) {
  // The optional parts end in `null` instead of using `subtitle && …`, because an empty string
  // would then be left as a bare child of the `View`, which React Native doesn't allow outside a
  // text element.
  return (
    <View style={styles.panel}>
      <View style={[styles.iconCircle, accent && styles.accentIconCircle]}>
        <Ionicons name={icon} size={26} color={accent ? Colors.accent : Colors.textMuted} />
      </View>
      {eyebrow ? <AppText style={[styles.eyebrow, accent && styles.accentEyebrow]}>{eyebrow}</AppText> : null}
      <AppText style={styles.title}>{title}</AppText>
      {subtitle ? <AppText style={styles.subtitle}>{subtitle}</AppText> : null}
      {ctaLabel && onCtaPress ? (
        <Button
          label={ctaLabel}
          onPress={onCtaPress}
          size="sm"
          variant={accent ? 'primary' : 'outline'}
          style={styles.action}
        />
      ) : null}
    </View>
  );
}

/**
 * With `flex: 1`, the panel fills a parent that has spare height and centers its content there.
 * `accentIconCircle` replaces the circle's colors and adds a glow, which is even on all sides
 * because the shadow has no offset. In `eyebrow`, the preset must be spread first, so that the
 * size, line height, margin and color after it take effect.
 */
const styles = StyleSheet.create({
  panel: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 32,
    paddingVertical: 48,
  },
  iconCircle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 16,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.whiteAlpha05,
  },
  accentIconCircle: {
    borderColor: Colors.accentAlpha25,
    backgroundColor: Colors.accentAlpha12,
    shadowColor: Colors.accent,
    shadowOffset: { width: 0, height: 0 },
    shadowOpacity: 0.35,
    shadowRadius: 28,
  },
  eyebrow: {
    ...TextPresets.eyebrow,
    fontSize: Type.nano,
    lineHeight: 12,
    marginBottom: 8,
    color: Colors.textMuted,
  },
  accentEyebrow: { color: Colors.errorLight },
  title: {
    lineHeight: 24,
    color: Colors.textPrimary,
    fontFamily: FontFamily.bold,
    fontSize: FontSize.size17,
    textAlign: 'center',
  },
  subtitle: {
    maxWidth: 260,
    marginTop: 8,
    color: Colors.textMuted,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.size12,
    lineHeight: 19.2,
    textAlign: 'center',
  },
  action: { minWidth: 160, marginTop: 20 },
});
