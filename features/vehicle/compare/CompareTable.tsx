/*
 * Draws the comparison as titled sections of rows, with one cell for each slot. `COMPARE_SECTIONS`
 * supplies the rows, how each value is formatted and, for some rows, how to find the best one. The
 * parent supplies the column width and the style that holds the titles in place, so this code
 * keeps no state.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { FontFamily } from '@/ui/tokens';
import { COMPARE_SECTIONS, getBestIndex, type Slot } from './compareRules';

interface CompareTableProps {
  slots: readonly Slot[];
  columnWidth: number;
  /** Keeps the section titles in view while the columns scroll sideways. */
  titleStyle: ComponentProps<typeof Animated.View>['style'];
}

/**
 * Returns an array without a wrapper, so the sections become direct children of the parent's
 * layout. Section titles, and labels within a section, are React keys and must be unique there.
 */
export const CompareTable = ({ slots, columnWidth, titleStyle }: CompareTableProps) =>
  COMPARE_SECTIONS.map(({ title, icon, rows }) => (
    <View key={title}>
      <Animated.View style={[styles.section, titleStyle]}>
        <Ionicons name={icon} size={16} color={Colors.accent} />
        <AppText kind="caption" role="heading" aria-level={3} style={styles.title}>
          {title}
        </AppText>
      </Animated.View>
      {rows.map(({ label, format, best }, rowIndex) => {
        // Found once per row. The whole of `slots` is passed, empty slots included, so that the
        // result matches the cell indexes below. A row without `best` gets `null`, which equals no
        // index, so nothing is marked.
        const bestIndex = best ? getBestIndex(slots, best.getValue, best.mode) : null;
        // Tints the second, fourth and later even rows. The count starts again in each section.
        return (
          <View key={label} style={[styles.row, rowIndex % 2 === 1 && styles.tinted]}>
            {slots.map((vehicle, index) => {
              // At most one cell in a row can match. With a `bestIndex` of 1, the second cell gets
              // the green background, bold text and trophy.
              const isBest = index === bestIndex;
              // An empty slot still gets a cell of full width, with a dash, so that the columns
              // stay aligned from row to row.
              return (
                <View
                  // biome-ignore lint/suspicious/noArrayIndexKey: slots are identified by their index.
                  key={index}
                  style={[
                    styles.cell,
                    { width: columnWidth },
                    index > 0 && styles.next,
                    isBest && styles.best,
                  ]}
                >
                  <AppText kind="caption">{label}</AppText>
                  <View style={styles.value}>
                    <AppText kind="rowTitle" style={[styles.text, isBest && styles.bestText]}>
                      {vehicle ? format(vehicle) : '—'}
                    </AppText>
                    {isBest ? (
                      <Ionicons
                        name="trophy-outline"
                        size={14}
                        color={Colors.successLight}
                        aria-label="Best"
                      />
                    ) : null}
                  </View>
                </View>
              );
            })}
          </View>
        );
      })}
    </View>
  ));

/**
 * `next` is used from the second cell on, so three columns have two dividing lines. `text` can
 * shrink, which lets a long value wrap and leaves room for the trophy. `bestText` comes after it
 * in the style array, so its font and colour win.
 */
const styles = StyleSheet.create({
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingTop: 20,
    paddingBottom: 10,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  title: { color: Colors.textSecondary },
  row: { flexDirection: 'row' },
  tinted: { backgroundColor: Colors.whiteAlpha03 },
  cell: { gap: 4, paddingHorizontal: 12, paddingVertical: 10 },
  next: { borderLeftWidth: 1, borderLeftColor: Colors.border },
  best: { backgroundColor: Colors.successAlpha10 },
  value: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1 },
  bestText: { fontFamily: FontFamily.bodyBold, color: Colors.successLight },
});
