import { useRef } from 'react';
import {
  type LayoutChangeEvent,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { ChipButton } from './ChipButton';

export interface Chip<Id extends string> {
  id: Id;
  label: string;
  /** Stands after the label. */
  count?: number;
  /** What a screen reader says, where the label is too short by itself. */
  name?: string;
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
  const { width } = useWindowDimensions();

  /** What a link has chosen may stand beyond the edge of the screen. */
  function reveal({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const hidden = layout.x + layout.width + 2 * margin - width;
    // One that is wider than the screen begins at the margin.
    if (hidden > 0) scroller.current?.scrollTo({ x: Math.min(hidden, layout.x), animated: false });
  }

  const row = (
    <View role="tablist" aria-label={label} style={[styles.chips, wrap && styles.wrapped]}>
      {chips.map(({ id, label: words, count, name, dot }) => (
        <ChipButton
          key={id}
          role="tab"
          aria-selected={id === chosen}
          aria-label={name}
          label={count === undefined ? words : `${words} (${count})`}
          dot={dot}
          isChosen={id === chosen}
          onPress={() => onChoose(id)}
          onLayout={id === chosen && !wrap ? reveal : undefined}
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
      contentContainerStyle={{ paddingHorizontal: margin }}
    >
      {row}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, flexShrink: 0 },
  chips: { flexDirection: 'row', gap: 8 },
  wrapped: { flexWrap: 'wrap' },
});
