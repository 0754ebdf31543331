import { StyleSheet, Text, type TextProps } from 'react-native';
import { Colors } from './colors';
import { FontFamily, FontSize, LetterSpacing, TextPresets, Type } from './tokens';

interface AppTextProps extends TextProps {
  kind?: keyof typeof kinds;
}

export function AppText({ kind = 'body', style, children, ...text }: AppTextProps) {
  // `aria-level` is invalid for roles such as `status`.
  const level = (text.role ?? 'heading') === 'heading' && headingLevels[kind as keyof typeof headingLevels];
  return (
    <Text
      {...(level && { role: 'heading', 'aria-level': level })}
      {...(kind === 'error' && { role: 'alert' })}
      maxFontSizeMultiplier={maxFontScales[kind as keyof typeof maxFontScales]}
      {...(shrinkingKinds.has(kind) && {
        numberOfLines: 1,
        adjustsFontSizeToFit: true,
        minimumFontScale: 0.65,
      })}
      {...text}
      style={[kinds[kind], style]}
    >
      {typeof children === 'string'
        ? preventBadLineBreaks(children, nameKinds.has(kind) && !text.selectable)
        : children}
    </Text>
  );
}

/** Keeps lines from starting with the separator " · ", and names from breaking at their hyphens. */
function preventBadLineBreaks(text: string, isName: boolean) {
  const facts = text.replaceAll(' · ', '\u00a0· ');
  return isName ? facts.replaceAll('-', '-\u2060') : facts;
}

const headingLevels = { pageTitle: 1, section: 2, sectionCapitals: 2, cardTitle: 3 };
/** At the full font scale, a long word or price in these sizes wouldn't fit on a phone. */
const maxFontScales = { pageTitle: 1.4, section: 1.6, sectionCapitals: 1.6, cardTitle: 1.75, price: 1.4 };
const shrinkingKinds = new Set<keyof typeof kinds>(['price', 'figure', 'tableFigure']);

/**
 * Kinds that often show a name, which shouldn't break at its hyphens. Selectable text may break there, because users
 * would also copy the invisible characters that prevent it.
 */
const nameKinds = new Set<keyof typeof kinds>(['cardTitle', 'rowTitle']);

const kinds = StyleSheet.create({
  pageTitle: {
    fontFamily: FontFamily.extraBold,
    fontSize: Type.h2,
    lineHeight: 34,
    letterSpacing: LetterSpacing.tight,
    color: Colors.textPrimary,
  },
  section: { fontFamily: FontFamily.bold, fontSize: Type.h5, lineHeight: 24, color: Colors.textPrimary },
  /** An alternative to `section`. Don't use both on one page. */
  sectionCapitals: {
    fontFamily: FontFamily.extraBold,
    fontSize: Type.body,
    lineHeight: 20,
    letterSpacing: 0.8,
    textTransform: 'uppercase',
    color: Colors.textPrimary,
  },
  cardTitle: {
    fontFamily: FontFamily.bold,
    fontSize: Type.bodyLg,
    lineHeight: 22,
    color: Colors.textPrimary,
  },
  rowTitle: {
    fontFamily: FontFamily.semiBold,
    fontSize: Type.body,
    lineHeight: 20,
    color: Colors.textPrimary,
  },
  body: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textSecondary,
  },
  note: { fontFamily: FontFamily.regular, fontSize: Type.label, lineHeight: 19, color: Colors.textMuted },
  /** For small text, such as a line of facts or the label of a figure. */
  fact: { fontFamily: FontFamily.medium, fontSize: Type.caption, lineHeight: 16, color: Colors.textMuted },
  /** For labels in small capitals, for example above a field or title. */
  caption: { ...TextPresets.eyebrow, letterSpacing: 1, lineHeight: 14, color: Colors.textMuted },
  /** For the main figure of a card or page. */
  price: { ...TextPresets.monoPrice, lineHeight: 32, color: Colors.textPrimary },
  figure: { ...TextPresets.monoFigure, lineHeight: 20, color: Colors.textPrimary },
  tableFigure: {
    fontFamily: FontFamily.mono,
    fontSize: Type.label,
    lineHeight: 18,
    color: Colors.textPrimary,
  },
  link: {
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.errorLight,
  },
  error: { fontFamily: FontFamily.medium, fontSize: FontSize.sm, lineHeight: 19, color: Colors.errorLight },
});
