import { memo, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Colors, themeMode } from './colors';
import { FontFamily, Type } from './tokens';

/**
 * What a state means to the person: waits for them or runs out, all is well, is planned, has failed, is over. What counts
 * just now, among others of its kind, has the app's own red.
 */
export type Tone = 'waiting' | 'good' | 'planned' | 'failed' | 'over' | 'current';

type BadgeProps = {
  kind?: keyof typeof textColors;
  /** In place of `kind`, for the state of a record. */
  tone?: Tone;
  children: ReactNode;
  icon?: ReactElement;
  style?: StyleProp<ViewStyle>;
};

export const Badge = memo(function Badge({
  tone,
  kind = tone ? badgeKindOfTone[tone] : 'neutral',
  children,
  icon,
  style,
}: BadgeProps) {
  return (
    <View style={[styles.pill, kinds[kind], style]}>
      {icon}
      <Text numberOfLines={2} style={[styles.label, { color: textColors[kind] }]}>
        {children}
      </Text>
    </View>
  );
});

const badgeKindOfTone = {
  waiting: 'premium',
  good: 'verified',
  planned: 'standard',
  failed: 'failed',
  over: 'neutral',
  current: 'accent',
} as const satisfies Record<Tone, keyof typeof textColors>;

const textColors = {
  // The light palette's amber is deep enough to want white.
  featured: themeMode === 'dark' ? Colors.black : Colors.onAccent,
  premium: Colors.warningLight,
  standard: Colors.infoLight,
  verified: Colors.successLight,
  neutral: Colors.textSecondary,
  failed: Colors.errorLight,
  accent: Colors.errorLight,
  dark: Colors.onAccent,
};

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 4,
    // Round for one line; two lines keep clear of the corners.
    borderRadius: 14,
  },
  label: {
    flexShrink: 1,
    fontFamily: FontFamily.extraBold,
    fontSize: Type.eyebrow,
    letterSpacing: 1,
    textTransform: 'uppercase',
  },
});

const kinds = StyleSheet.create({
  featured: { backgroundColor: Colors.warningLight, borderWidth: 1, borderColor: Colors.warningLight },
  premium: {
    backgroundColor: Colors.warningAlpha15,
    borderWidth: 1,
    borderColor: Colors.warningAlpha30,
  },
  standard: {
    backgroundColor: Colors.infoBlueAlpha15,
    borderWidth: 1,
    borderColor: Colors.infoBlueAlpha30,
  },
  verified: {
    backgroundColor: Colors.successAlpha15,
    borderWidth: 1,
    borderColor: Colors.accentGreenAlpha30,
  },
  failed: { backgroundColor: Colors.errorAlpha14, borderWidth: 1, borderColor: Colors.errorAlpha30 },
  accent: { backgroundColor: Colors.accentAlpha12, borderWidth: 1, borderColor: Colors.accentAlpha30 },
  neutral: { backgroundColor: Colors.whiteAlpha06, borderWidth: 1, borderColor: Colors.border },
  dark: { backgroundColor: Colors.blackAlpha55, borderWidth: 1, borderColor: Colors.borderHi },
});

/** The colours of a state, for whatever shows it more largely than a badge. */
export const toneColors = (tone: Tone) => ({
  textColor: textColors[badgeKindOfTone[tone]],
  ...kinds[badgeKindOfTone[tone]],
});
