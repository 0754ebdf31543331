import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { joinFacts } from '@/core/formats';
import { AppText } from './AppText';
import { Badge, type Tone, toneColors } from './Badge';
import { Colors } from './colors';
import { FigureText } from './FigureText';
import { type IconName, Ionicons } from './icons';
import { MediaRow } from './MediaRow';
import { Photo } from './Photo';
import { Pressable } from './Pressable';
import { FontFamily, Radius, RowDensity } from './tokens';

interface ListRowProps {
  title: string;
  /** A price or another figure at the right, or a word in its place. */
  figure?: string;
  /** What the figure is, beneath it: "Current bid". */
  figureLabel?: string;
  /** Colours the figure's label, or the figure itself where it has none: money that came back, say. */
  figureTone?: Tone;
  /** Joined by " · ". Empty ones are left out. */
  facts?: (string | null | undefined | false)[];
  badge?: { label: string; tone: Tone };
  /** What the person can do about it, beside the badge: "Review quotes". */
  nextStep?: string;
  /** The photo's address, or null for a vehicle that has none. Left out, the row has no photo. */
  photo?: string | null;
  /** Stands for a missing photo in place of the car. */
  photoIcon?: IconName;
  /** Stands in place of the photo. */
  leading?: ReactNode;
  /** Leads on to the record. Rows without it have no chevron. */
  onPress?: () => void;
  /** What a press does, for screen readers, where the row alone doesn't tell: "View purchase details". */
  actionLabel?: string;
  /** An icon button beside the badge: the record's menu, say. */
  control?: ReactNode;
  /** Buttons and notes below the facts. */
  children?: ReactNode;
}

/** With less width than this, by the size of the text, the title has a line of its own. */
const MIN_TITLE_WIDTH = 92;

/** One record in a card of rows: its photo, name, figure, facts and state. */
export function ListRow({
  title,
  figure,
  figureLabel,
  figureTone,
  facts = [],
  badge,
  nextStep,
  photo,
  photoIcon,
  leading,
  onPress,
  actionLabel,
  control,
  children,
}: ListRowProps) {
  const { fontScale } = useWindowDimensions();
  const textColor = figureTone && toneColors(figureTone).textColor;
  const factsText = joinFacts(facts);
  const factsElement = factsText ? <AppText kind="fact">{factsText}</AppText> : null;
  // A single one fits beside the figure and its label; more of them need the width of the row.
  const isBesideFigure = figureLabel !== undefined && facts.filter(Boolean).length === 1;
  const content = (
    <MediaRow
      picture={
        leading ?? (photo === undefined ? null : <Photo uri={photo} icon={photoIcon} style={styles.photo} />)
      }
      trailing={
        onPress && !control ? (
          <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
        ) : undefined
      }
    >
      <View style={styles.texts}>
        <View style={styles.top}>
          <View style={[styles.title, { flexBasis: MIN_TITLE_WIDTH * fontScale }]}>
            <AppText kind="rowTitle">{title}</AppText>
            {isBesideFigure ? factsElement : null}
          </View>
          {figure ? (
            <View style={styles.figure}>
              <FigureText color={figureLabel ? undefined : textColor}>{figure}</FigureText>
              {figureLabel ? (
                <AppText kind="fact" style={[styles.figureLabel, textColor && { color: textColor }]}>
                  {figureLabel}
                </AppText>
              ) : null}
            </View>
          ) : null}
        </View>
        {isBesideFigure ? null : factsElement}
        {badge || nextStep || control ? (
          <View style={styles.footer}>
            {badge ? <Badge tone={badge.tone}>{badge.label}</Badge> : null}
            {nextStep ? (
              <AppText kind="fact" style={[styles.nextStep, badge && styles.afterBadge]}>
                {nextStep}
              </AppText>
            ) : null}
            {control ? <View style={styles.control}>{onPress ? null : control}</View> : null}
          </View>
        ) : null}
      </View>
    </MediaRow>
  );
  const price = figure && figureLabel ? `${figureLabel} ${figure}` : figure;
  const name = actionLabel ? `${actionLabel}: ${title}` : title;
  const label = [name, price, factsText, badge?.label, nextStep].filter(Boolean).join(', ');
  return (
    <View style={styles.row}>
      {onPress ? (
        <View>
          <Pressable role="button" aria-label={label} onPress={onPress} style={styles.content}>
            {content}
          </Pressable>
          {/* Over the row, not in it: a button has no room for another one. */}
          {control ? <View style={styles.controlOverlay}>{control}</View> : null}
        </View>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: RowDensity.compact.rowHeight, gap: 12, paddingVertical: 12 },
  content: { minHeight: 44, justifyContent: 'center' },
  photo: { alignSelf: 'flex-start', width: 64, height: 48, borderRadius: Radius.chip },
  texts: { gap: 4 },
  // A long name takes more lines. Only beside large text, or on the narrowest phones, does the figure stand below.
  top: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 4 },
  title: { flexGrow: 1000, flexShrink: 1, gap: 4 },
  // On a line of its own it grows, and so stays at the right.
  figure: { flexGrow: 1, maxWidth: '100%', alignItems: 'flex-end' },
  figureLabel: { textAlign: 'right' },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  nextStep: { fontFamily: FontFamily.semiBold, color: Colors.textPrimary },
  // At the right also where a long badge leaves it a line of its own.
  afterBadge: { marginLeft: 'auto' },
  // The picture, not its touch area, ends where the row ends, and takes no line of its own.
  control: { minWidth: 44, marginLeft: 'auto', marginVertical: -12, marginRight: -14 },
  controlOverlay: { position: 'absolute', right: -14, bottom: -10 },
});
