import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedRef, useAnimatedStyle, useScrollOffset } from 'react-native-reanimated';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import { CompareTable } from './CompareTable';
import type { Slot } from './compareRules';
import { FreeSlot } from './FreeSlot';
import { VehicleSlot } from './VehicleSlot';

const MARGIN = 20;
const MAX_COLUMN_WIDTH = 280;

interface ComparisonProps {
  slots: readonly Slot[];
  onAdd: (index: number) => void;
  onRemove: (index: number) => void;
}

export function Comparison({ slots, onAdd, onRemove }: ComparisonProps) {
  const { width: windowWidth } = useWindowDimensions();
  // At normal text size, a phone in portrait shows two columns and part of the third, which hints that they scroll.
  const width = useLargeText() ? MAX_COLUMN_WIDTH : Math.min(MAX_COLUMN_WIDTH, (windowWidth - MARGIN) * 0.46);
  const isEmpty = !slots.some(Boolean);
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const scrollOffset = useScrollOffset(scroller);
  const pinnedStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: Math.max(0, scrollOffset.get() - MARGIN) }],
  }));
  return (
    <Animated.ScrollView
      ref={scroller}
      horizontal
      aria-label="Vehicle comparison: scroll horizontally to view all three slots"
      style={styles.scroller}
      contentContainerStyle={styles.content}
    >
      <View style={styles.table}>
        <View style={styles.slots}>
          {slots.map((vehicle, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: slots are identified by their index.
            <View key={index} style={[{ width }, index > 0 && styles.next]}>
              {vehicle ? (
                <VehicleSlot vehicle={vehicle} slots={slots} index={index} onRemove={() => onRemove(index)} />
              ) : (
                <FreeSlot index={index} isFirst={isEmpty && index === 0} onPress={() => onAdd(index)} />
              )}
            </View>
          ))}
        </View>
        {isEmpty ? null : <CompareTable slots={slots} columnWidth={width} titleStyle={pinnedStyle} />}
      </View>
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, marginHorizontal: -MARGIN },
  content: { paddingHorizontal: MARGIN, paddingBottom: 12 },
  table: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  slots: { flexDirection: 'row' },
  next: { borderLeftWidth: 1, borderLeftColor: Colors.border },
});
