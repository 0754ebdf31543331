import { useEffect, useRef, useState } from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewInstance,
} from 'react-native';
import { ChipButton } from './ChipButton';

export interface Chip<Id extends string> {
  id: Id;
  label: string;
  /** Stands after the label. */
  count?: number;
  /** What a screen reader says, where the label is too short by itself. */
  accessibilityLabel?: string;
  /** A dot before the label, in the colour by which the page marks such records. */
  dot?: string;
}

interface ChipsProps<Id extends string> {
  /** What is chosen here, for screen readers: "Status". */
  label: string;
  chips: readonly Chip<Id>[];
  chosen: Id;
  onChoose: (id: Id) => void;
  /** The room between the page's edge and its content, through which the chips scroll. */
  margin?: number;
  /** In as many lines as they need instead, where all are to be seen at once. */
  wrap?: boolean;
}

/** The tabs or the filter of a page, in one line that scrolls sideways. */
export function Chips<Id extends string>({
  label,
  chips,
  chosen,
  onChoose,
  margin = 20,
  wrap = false,
}: ChipsProps<Id>) {
  const scroller = useRef<ScrollViewInstance>(null);
  const rowRef = useRef<ViewInstance>(null);
  const [contentWidth, setContentWidth] = useState(0);
  const { width } = useWindowDimensions();
  const index = chips.findIndex(({ id }) => id === chosen);

  // The chosen one may stand beyond the edge of the screen, also once counts have made the others wider.
  useEffect(() => {
    const rowRect = rowRef.current?.getBoundingClientRect?.();
    const chipRect = rowRef.current?.children?.[index]?.getBoundingClientRect();
    if (wrap || !rowRect || !chipRect) return;
    const offset = chipRect.left - rowRect.left;
    const hidden = offset + chipRect.width + 2 * margin - width;
    // One that is wider than the screen begins at the margin.
    if (chipRect.right > width - margin)
      scroller.current?.scrollTo({ x: Math.min(hidden, offset), animated: false });
    else if (chipRect.left < margin) scroller.current?.scrollTo({ x: offset, animated: false });
  }, [index, contentWidth, width, margin, wrap]);

  const row = (
    <View ref={rowRef} role="tablist" aria-label={label} style={[styles.chips, wrap && styles.wrapped]}>
      {chips.map(({ id, label: text, count, accessibilityLabel, dot }) => (
        <ChipButton
          key={id}
          role="tab"
          aria-selected={id === chosen}
          aria-label={accessibilityLabel}
          label={count === undefined ? text : `${text} (${count})`}
          dot={dot}
          isChosen={id === chosen}
          onPress={() => onChoose(id)}
        />
      ))}
    </View>
  );
  if (wrap) return row;
  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.scroller, { marginHorizontal: -margin }]}
      contentContainerStyle={[styles.content, { paddingHorizontal: margin }]}
      onContentSizeChange={setContentWidth}
    >
      {row}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, flexShrink: 0, marginVertical: -4 },
  // Room for the ring around the one that a keyboard has reached.
  content: { paddingVertical: 4 },
  chips: { flexDirection: 'row', gap: 8 },
  wrapped: { flexWrap: 'wrap' },
});
