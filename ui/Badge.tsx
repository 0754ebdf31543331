/*
 * Renders small pill-shaped labels and supplies their colours to other components. A caller names
 * either a kind, which is a colour scheme, or a tone, which states a meaning and is translated
 * into a kind. The kind then selects the text colour from one table and the background and border
 * from another, so a new kind needs an entry in both.
 */
import { memo, type ReactElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Colors, themeMode } from './colors';
import { FontFamily, Type } from './tokens';

/** `waiting` is amber, `good` green, `planned` blue, `failed` red, `over` grey, and `current` the brand's red. */
export type Tone = 'waiting' | 'good' | 'planned' | 'failed' | 'over' | 'current';

type BadgeProps = {
  kind?: keyof typeof textColors;
  /** Determines the colours if `kind` isn't set. */
  tone?: Tone;
  children: ReactNode;
  icon?: ReactElement;
  style?: StyleProp<ViewStyle>;
};

/**
 * An explicit `kind` wins over `tone`, and with neither the badge is neutral. `tone` must stay
 * before `kind` in the parameters, because the default of `kind` reads it. For example,
 * `tone="good"` gives the kind `verified`, with light green text.
 */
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

/**
 * `satisfies` makes the compiler reject a tone without an entry or with an unknown kind.
 */
const badgeKindOfTone = {
  waiting: 'premium',
  good: 'verified',
  planned: 'standard',
  failed: 'failed',
  over: 'neutral',
  current: 'accent',
} as const satisfies Record<Tone, keyof typeof textColors>;

const textColors = {
  // The light theme's amber is too dark for black text.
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

/**
 * Each kind has a border of the same width, so badges of different kinds keep the same height.
 * `failed` and `accent` share their text colour and differ only in background and border.
 */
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

/**
 * Gives other components the look of a tone without the pill. Apart from `textColor`, the result
 * holds view styles, including the border width.
 */
export const toneColors = (tone: Tone) => ({
  textColor: textColors[badgeKindOfTone[tone]],
  ...kinds[badgeKindOfTone[tone]],
});
