import { Children, type ReactElement, type ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';

/** An item is as wide as its longest line. */
export const barLabel = (label: string) => (label.length > 12 ? label.replace(' ', '\n') : label);

/**
 * The bar over the bottom of the screen, in which the items of a workspace or a dashboard stand. They share its width.
 * One whose text is too large for its share takes more, and the bar scrolls.
 */
export function BottomBar({ children }: { children: ReactNode }) {
  const { bottom, left, right } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const items = Children.toArray(children) as ReactElement[];
  const minWidth = (width - left - right) / items.length;
  return (
    <View style={[styles.bar, { paddingRight: right, paddingBottom: 7 + bottom, paddingLeft: left }]}>
      <ScrollView
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.items}
      >
        {items.map((item) => (
          <View key={item.key} style={[styles.item, { minWidth }]}>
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
    // With the border these make the 9 above the items.
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: Colors.tabBarBorder,
    backgroundColor: Colors.bgDropdown,
  },
  items: { flexGrow: 1 },
  item: { flexGrow: 1 },
});
