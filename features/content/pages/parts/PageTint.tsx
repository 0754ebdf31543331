/*
 * Paints a gradient 480 high that takes no space in the layout and lets touches through. It is as
 * wide as the window, so it isn't limited to a narrower parent.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';

/** A faint red gradient behind the top of a page. */
export const PageTint = () => (
  <LinearGradient
    colors={[cardTint(Colors.accentAlpha10, Colors.bgPrimary), Colors.bgPrimary]}
    style={[styles.tint, { width: useWindowDimensions().width }]}
  />
);

const styles = StyleSheet.create({
  tint: { position: 'absolute', top: 0, alignSelf: 'center', zIndex: -1, height: 480, pointerEvents: 'none' },
});
