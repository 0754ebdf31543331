import { Children, type ReactElement, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';

/** Breaks a long label into two lines, because an item is at least as wide as its longest line. */
export const wrapBarLabel = (label: string) => (label.length > 12 ? label.replace(' ', '\n') : label);

interface BottomBarProps {
  /** The index of the selected item, which is scrolled into view. */
  selected: number;
  children: ReactNode;
}

/**
 * A bar at the bottom of the screen, whose items share its width. With large text, items may need more, and the bar
 * then scrolls.
 */
export function BottomBar({ selected, children }: BottomBarProps) {
  const { bottom, left, right } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const items = Children.toArray(children) as ReactElement[];
  const availableWidth = width - left - right;
  const minWidth = availableWidth / items.length;
  const scroller = useRef<ScrollViewInstance>(null);
  const itemLayouts = useRef<{ x: number; width: number }[]>([]);

  function scrollToSelected() {
    const layout = itemLayouts.current[selected];
    if (layout)
      scroller.current?.scrollTo({
        x: Math.max(0, layout.x + (layout.width - availableWidth) / 2),
        animated: false,
      });
  }
  const handleSelectionChange = useEffectEvent(scrollToSelected);
  useEffect(() => handleSelectionChange(), [selected]);

  return (
    <View style={[styles.bar, { paddingRight: right, paddingBottom: 7 + bottom, paddingLeft: left }]}>
      <ScrollView
        ref={scroller}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.items}
      >
        {items.map((item, index) => (
          <View
            key={item.key}
            onLayout={({ nativeEvent }) => {
              itemLayouts.current[index] = nativeEvent.layout;
              if (index === selected) scrollToSelected();
            }}
            style={[styles.item, { minWidth }]}
          >
            {item}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    borderTopWidth: 1,
    borderTopColor: Colors.tabBarBorder,
    backgroundColor: Colors.bgDropdown,
  },
  // This padding is inside the scroller, because the dot above the selected item would otherwise be cut off.
  items: { flexGrow: 1, paddingTop: 8 },
  item: { flexGrow: 1 },
});
