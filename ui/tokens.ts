import type { TextStyle, ViewStyle } from 'react-native';

/** Names of fonts that the app registers at startup. */
export const FontFamily = {
  regular: 'Inter_400Regular',
  medium: 'Inter_500Medium',
  semiBold: 'Inter_600SemiBold',
  bodyBold: 'Inter_700Bold',
  bodyBlack: 'Inter_900Black',
  headingBlack: 'Poppins_900Black',
  bold: 'Poppins_700Bold',
  extraBold: 'Poppins_800ExtraBold',
  black: 'Poppins_800ExtraBold',
  mono: 'JetBrainsMono_700Bold',
  monoExtraBold: 'JetBrainsMono_800ExtraBold',
} as const;

export const Type = {
  nano: 9,
  eyebrow: 10,
  micro: 11,
  caption: 12,
  label: 13,
  body: 14,
  bodyLg: 16,
  h5: 18,
  h4: 20,
  h3: 22,
  h2: 26,
  h1: 32,
  display: 44,
} as const;

export const FontSize = {
  xs: 11,
  sm: 13,
  base: 15,
  md: 16,
  lg: 18,
  xl: 20,
  '2xl': 24,
  '3xl': 28,
  '4xl': 32,
  '5xl': 38,
  rowLabel: 13,
  rowMeta: 11,
  // These use the sizes of `Type`, so the number in a name isn't always the size.
  size7: Type.nano,
  size8: Type.nano,
  size9: Type.eyebrow,
  size10: Type.micro,
  size10_5: Type.micro,
  size11_5: Type.caption,
  size12: Type.caption,
  size14: Type.body,
  size17: Type.h5,
  size19: Type.h4,
  size22: Type.h3,
  size26: Type.h2,
  size42: Type.display,
} as const;

export const LetterSpacing = { tight: -0.5, wide: 0.5 } as const;

export const TextPresets = {
  eyebrow: {
    fontFamily: FontFamily.extraBold,
    fontSize: Type.eyebrow,
    letterSpacing: 1.8,
    textTransform: 'uppercase',
  },
  monoPrice: {
    fontFamily: FontFamily.monoExtraBold,
    fontSize: Type.h2,
    letterSpacing: LetterSpacing.tight,
  },
  monoFigure: {
    fontFamily: FontFamily.mono,
    fontSize: Type.bodyLg,
    letterSpacing: LetterSpacing.tight,
  },
  tabLabel: {
    fontFamily: FontFamily.semiBold,
    fontSize: Type.nano,
    letterSpacing: 0.6,
    textTransform: 'uppercase',
  },
} as const satisfies Record<string, TextStyle>;

export const Radius = { chip: 8, inline: 12, card: 18, sheet: 22, pill: 9999 } as const;

export const Spacing = { screenH: 24, itemGap: 14, iconBtn: 40 } as const;

export const Elevation = {
  card: {
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.3,
    shadowRadius: 20,
    elevation: 6,
  },
  cardHi: {
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 8 },
    shadowOpacity: 0.5,
    shadowRadius: 40,
    elevation: 12,
  },
  neon: {
    shadowColor: '#FF0037',
    shadowOffset: { width: 0, height: 12 },
    shadowOpacity: 0.32,
    shadowRadius: 28,
    elevation: 8,
  },
} as const satisfies Record<string, ViewStyle>;

export const RowDensity = {
  compact: { padding: 10, gap: 8, borderRadius: 10, rowHeight: 56 },
} as const;
