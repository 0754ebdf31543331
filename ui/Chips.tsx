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
import { MAX_PAGE_WIDTH } from './pageColumn';

export interface Chip<Id extends string> {
  id: Id;
  label: string;
  count?: number;
  accessibilityLabel?: string;
  /** Adds a dot before the label, in this colour unless the chip is chosen. */
  dot?: string;
}

interface ChipsProps<Id extends string> {
  /** The name for screen readers, such as "Status". */
  label: string;
  chips: readonly Chip<Id>[];
  chosen: Id;
  onChoose: (id: Id) => void;
  /** The margin of the page or sheet. Chips that scroll sideways extend through it to the edge. */
  margin?: number;
  /** Wraps the chips onto several lines instead of scrolling. */
  wrap?: boolean;
}

/** Tabs in the form of chips. For radio buttons and checkboxes, use `ChoiceChips`. */
export function Chips<Id extends string>({
  label,
  chips,
  chosen,
  onChoose,
  margin = 20,
  wrap: alwaysWraps = false,
}: ChipsProps<Id>) {
  const scroller = useRef<ScrollViewInstance>(null);
  const rowRef = useRef<ViewInstance>(null);
  const [contentWidth, setContentWidth] = useState(0);
  const { width } = useWindowDimensions();
  // Wide windows are often used with a mouse, which can't easily scroll sideways.
  const wrap = width > MAX_PAGE_WIDTH || alwaysWraps;
  const index = chips.findIndex(({ id }) => id === chosen);

  // Scroll the chosen chip into view. It may be pushed out again when counts load and make the other chips wider.
  useEffect(() => {
    const rowRect = rowRef.current?.getBoundingClientRect?.();
    const chipRect = rowRef.current?.children?.[index]?.getBoundingClientRect();
    if (wrap || !rowRect || !chipRect) return;
    const offset = chipRect.left - rowRect.left;
    const hidden = offset + chipRect.width + 2 * margin - width;
    // A chip that is wider than the screen starts at the margin.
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
  // Room for the focus ring.
  content: { paddingVertical: 4 },
  chips: { flexDirection: 'row', gap: 8 },
  wrapped: { flexWrap: 'wrap' },
});
