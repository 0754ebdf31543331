import { StyleSheet, View } from 'react-native';
import { Colors } from './colors';
import { Ionicons } from './icons';
import { Words } from './Words';

/** What something has, each with a tick, as many to a line as fit. */
export const TickList = ({ items }: { items: readonly string[] }) => (
  <View style={styles.items}>
    {items.map((item) => (
      <View key={item} style={styles.item}>
        <Ionicons name="checkmark-circle" size={16} color={Colors.success} />
        <Words selectable kind="rowTitle" style={styles.name}>
          {item}
        </Words>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  items: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 10 },
  item: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
});
