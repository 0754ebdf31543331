import { StyleSheet, Text, type TextProps } from 'react-native';
import { Colors } from './colors';
import { FontFamily, FontSize, LetterSpacing, TextPresets, Type } from './tokens';

interface AppTextProps extends TextProps {
  kind?: keyof typeof kinds;
}

/** The text of the app, in one scale of sizes. Screen readers know titles as headings, and say faults aloud. */
export function AppText({ kind = 'body', style, children, ...text }: AppTextProps) {
  // What has another role has no level: a browser would report it as a fault.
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

/** A line may end with the dot between two facts, but not begin with it. A name doesn't break at its hyphens. */
function preventBadLineBreaks(text: string, isName: boolean) {
  const facts = text.replaceAll(' · ', '\u00a0· ');
  return isName ? facts.replaceAll('-', '-\u2060') : facts;
}

const headingLevels = { pageTitle: 1, section: 2, sectionCapitals: 2, cardTitle: 3 };
/** These are large already: twice as large, a long word or price wouldn't fit on a phone. */
const maxFontScales = { pageTitle: 1.4, section: 1.6, sectionCapitals: 1.6, cardTitle: 1.75, price: 1.4 };
/** These shrink before they wrap. */
const shrinkingKinds = new Set<keyof typeof kinds>(['price', 'figure', 'tableFigure']);

/** These name a vehicle or a person. Where they can be copied, they stay as they are. */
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
  /** The other kind of section title, where capitals are wanted. One page has one kind. */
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
  /** A longer remark under something else. */
  note: { fontFamily: FontFamily.regular, fontSize: Type.label, lineHeight: 19, color: Colors.textMuted },
  /** One line of facts, or what a figure is. */
  fact: { fontFamily: FontFamily.medium, fontSize: Type.caption, lineHeight: 16, color: Colors.textMuted },
  /** The small capitals over a column, a field or a title. */
  caption: { ...TextPresets.eyebrow, letterSpacing: 1, lineHeight: 14, color: Colors.textMuted },
  /** Stands once in a view. */
  price: { ...TextPresets.monoPrice, lineHeight: 32, color: Colors.textPrimary },
  figure: { ...TextPresets.monoFigure, lineHeight: 20, color: Colors.textPrimary },
  tableFigure: {
    fontFamily: FontFamily.mono,
    fontSize: Type.label,
    lineHeight: 18,
    color: Colors.textPrimary,
  },
  /** Words that lead on. */
  link: {
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.errorLight,
  },
  /** What is wrong with a field or an answer. */
  error: { fontFamily: FontFamily.medium, fontSize: FontSize.sm, lineHeight: 19, color: Colors.errorLight },
});
