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
  figure?: string;
  /** Below the figure: "Current bid". */
  figureLabel?: string;
  /** The colour of the figure's label, or of the figure if it has no label. */
  figureTone?: Tone;
  /** Joined by " · ". Empty facts are left out. */
  facts?: (string | null | undefined | false)[];
  badge?: { label: string; tone: Tone };
  /** Highlighted text next to the badge, such as what the user can do next. */
  nextStep?: string;
  /** The photo's URL. `null` shows a placeholder, `undefined` no photo at all. */
  photo?: string | null;
  /** The placeholder's icon. Defaults to a car. */
  photoIcon?: IconName;
  /** Replaces the photo. */
  leading?: ReactNode;
  onPress?: () => void;
  /** For screen readers, if the row doesn't say what a press does: "View purchase details". */
  actionLabel?: string;
  /** Shown at the bottom right, such as an icon button. Replaces the chevron. */
  control?: ReactNode;
  /** Shown below the rest of the row. Presses there don't call `onPress`. */
  children?: ReactNode;
}

/** The title's minimum width next to the figure, at font scale 1. With less space, the figure moves below the title. */
const MIN_TITLE_WIDTH = 92;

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
  // A single fact fits next to the figure and its label. Several facts need the full width.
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
          {/* Outside of the `Pressable`, because buttons can't contain buttons. */}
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
  top: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 4 },
  title: { flexGrow: 1000, flexShrink: 1, gap: 4 },
  // Grows, so that it stays at the right on its own line.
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
  // Stays at the right if a long badge moves it to the next line.
  afterBadge: { marginLeft: 'auto' },
  // The negative margins align the icon, not its larger touch area, with the row's edges.
  control: { minWidth: 44, marginLeft: 'auto', marginVertical: -12, marginRight: -14 },
  controlOverlay: { position: 'absolute', right: -14, bottom: -10 },
});
