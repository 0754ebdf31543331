import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

interface FreeSlotProps {
  index: number;
  /** Whether this is the first slot, and all slots are free. */
  isFirst: boolean;
  onPress: () => void;
}

export const FreeSlot = ({ index, isFirst, onPress }: FreeSlotProps) => (
  <Pressable
    role="button"
    aria-label={`Add vehicle to slot ${index + 1}`}
    onPress={onPress}
    style={[styles.slot, isFirst && styles.first]}
  >
    <View style={styles.plus}>
      <Ionicons name="add" size={24} color={Colors.onAccent} />
    </View>
    <AppText kind="rowTitle" style={styles.text}>
      {isFirst ? 'Add first vehicle' : 'Add vehicle'}
    </AppText>
    <AppText kind="note" style={styles.text}>
      Search and select from live Velostra listings
    </AppText>
  </Pressable>
);

const styles = StyleSheet.create({
  slot: {
    minHeight: 200,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    margin: 8,
    padding: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
  },
  first: { borderColor: Colors.accent, backgroundColor: Colors.accentAlpha05 },
  plus: { padding: 10, borderRadius: Radius.inline, backgroundColor: Colors.accent },
  text: { textAlign: 'center' },
});
