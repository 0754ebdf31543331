import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';

/** A faint red gradient behind the top of a page. */
export const PageTint = () => (
  <LinearGradient
    colors={[cardTint(Colors.accentAlpha10, Colors.bgPrimary), Colors.bgPrimary]}
    style={styles.tint}
  />
);

const styles = StyleSheet.create({
  tint: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: -1, height: 480, pointerEvents: 'none' },
});
