/*
 * Draws an icon centred on a rounded square of colour.
 */
import { StyleSheet, View } from 'react-native';
import { cardTint } from './cardTint';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Radius } from './tokens';

interface IconTileProps {
  icon: IconName;
  color?: string;
  /** The tile's background colour. */
  tint?: string;
  /**
   * The side of the square. The icon gets half of it, rounded: 22 for 44.
   */
  size?: number;
}

/**
 * `tint` doesn't follow `color`, so a tile with only `color` set keeps the accent background.
 */
export const IconTile = ({
  icon,
  color = Colors.accent,
  tint = cardTint(Colors.accentAlpha12),
  size = 44,
}: IconTileProps) => (
  <View style={[styles.tile, { width: size, height: size, backgroundColor: tint }]}>
    <Ionicons name={icon} size={Math.round(size / 2)} color={color} />
  </View>
);

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', borderRadius: Radius.inline },
});
