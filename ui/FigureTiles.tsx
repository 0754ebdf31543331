/*
 * Lays out labelled figures as cards, two to a row, or one to a row when `useLargeText` returns
 * true. `FigureTiles` decides the width and density of each tile and wraps it in a button or a
 * plain view, and `FigureTile` draws the card. Labels serve as keys, so they must be unique among
 * the tiles.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { joinFacts } from '@/core/formats';
import { AppText } from './AppText';
import { type Tone, toneColors } from './Badge';
import { Card } from './Card';
import { FigureText } from './FigureText';
import { Pressable } from './Pressable';
import { useLargeText } from './useLargeText';

interface Tile {
  label: string;
  value: string;
  /** Such as "all time". */
  note?: string;
  /** The colour of `value`. */
  tone?: Tone;
  /** Shown next to `value`, such as a trend. */
  mark?: ReactNode;
  /**
   * Makes the whole tile a button. Its accessible name holds only `label` and `value`, so `note`
   * and `mark` aren't part of it.
   */
  onPress?: () => void;
}

interface FigureTilesProps {
  tiles: readonly Tile[];
  /** Puts each value next to its label, which takes less height. */
  dense?: boolean;
}

/**
 * With five tiles in two columns, the last has index 4, which is even, so it is alone in its row
 * and becomes dense. With four, the last index is 3, and no tile is dense unless `dense` is set.
 */
export function FigureTiles({ tiles, dense = false }: FigureTilesProps) {
  const isStacked = useLargeText();
  // Two tiles with a basis of 40% fit in a row along with the gap, but a third would need 120% and
  // wraps. Growing then fills the row, also for a single tile.
  const width = isStacked ? styles.wide : styles.half;
  /** The last of an odd number of tiles fills the row, so its value fits next to the label. */
  const isDense = (index: number) => dense || (!isStacked && index % 2 === 0 && index === tiles.length - 1);
  return (
    <View style={styles.tiles}>
      {tiles.map(({ onPress, ...tile }, index) =>
        onPress ? (
          <Pressable
            key={tile.label}
            role="button"
            aria-label={`${tile.label}: ${tile.value}`}
            onPress={onPress}
            style={width}
          >
            <FigureTile {...tile} dense={isDense(index)} />
          </Pressable>
        ) : (
          <View key={tile.label} style={width}>
            <FigureTile {...tile} dense={isDense(index)} />
          </View>
        ),
      )}
    </View>
  );
}

/**
 * A dense card joins the note to the label, so the separate line for the note is left out there.
 */
const FigureTile = ({ label, value, note, tone, mark, dense }: Tile & { dense: boolean }) => (
  <Card style={[styles.tile, dense && styles.dense]}>
    <AppText kind="fact">{dense ? joinFacts([label, note]) : label}</AppText>
    <View style={styles.figure}>
      <FigureText color={tone && toneColors(tone).textColor}>{value}</FigureText>
      {mark}
    </View>
    {note && !dense ? <AppText kind="fact">{note}</AppText> : null}
  </Card>
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  half: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
  tile: { flexGrow: 1, gap: 4, paddingVertical: 16, paddingHorizontal: 14 },
  dense: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
  },
  figure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
});
