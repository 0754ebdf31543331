/*
 * Shows Quillo's picture at the given size, with an optional green dot, hidden from screen readers
 * because it is decoration.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';

export const QuilloPicture = ({ size, isOnline = false }: { size: number; isOnline?: boolean }) => (
  <View aria-hidden>
    <Image
      source={require('@/assets/images/quillo-bot-3d.png')}
      cachePolicy="memory-disk"
      style={{ width: size, height: size }}
    />
    {isOnline ? <View style={styles.dot} /> : null}
  </View>
);

/**
 * The border takes 2 points on each side, which leaves 6 points of green inside a ring.
 */
const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 2,
    borderColor: Colors.bgElevated,
    backgroundColor: Colors.accentGreen,
  },
});
