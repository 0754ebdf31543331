/*
 * Shows texts with a tick before each, either stacked or flowing in rows that wrap.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { Ionicons } from './icons';

interface TickListProps {
  /**
   * The texts serve as React keys, so they must be unique within one list.
   */
  items: readonly string[];
  isColumn?: boolean;
  color?: string;
}

export const TickList = ({ items, isColumn, color = Colors.success }: TickListProps) => (
  <View style={isColumn ? styles.column : styles.items}>
    {items.map((item) => (
      <View key={item} style={styles.item}>
        <Ionicons name="checkmark-circle" size={16} color={color} />
        <AppText selectable kind="rowTitle" style={styles.name}>
          {item}
        </AppText>
      </View>
    ))}
  </View>
);

/**
 * `maxWidth` and `flexShrink` together make a long text wrap beside its icon instead of
 * overflowing.
 */
const styles = StyleSheet.create({
  column: { gap: 10 },
  items: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 10 },
  item: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
});
