import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import { Platform, StyleSheet } from 'react-native';
import { Colors } from './colors';
import { type GlyphName, glyphs } from './glyphs';
import { iconAliases } from './iconAliases';
import { Pressable } from './Pressable';

type WithVariants<Name extends string> = Name | `${Name}-outline` | `${Name}-sharp`;
export type IconName = keyof typeof iconAliases | WithVariants<GlyphName>;

type IconProps = {
  name: IconName;
  size?: number;
  color?: ColorValue;
  /** Fills the icon's shape instead of drawing only its outline. */
  isFilled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** For screen readers. Required with `onPress`. Without a label, other icons are decoration. */
  'aria-label'?: string;
  accessibilityElementsHidden?: boolean;
  importantForAccessibility?: 'auto' | 'yes' | 'no' | 'no-hide-descendants';
};

/**
 * Looks up an icon name in `iconAliases`, then in `glyphs` without "-outline" or "-sharp" at its end. Returns "circle"
 * if neither contains it.
 */
export function getGlyphName(name: string): GlyphName {
  if (Object.hasOwn(iconAliases, name)) return iconAliases[name as keyof typeof iconAliases];
  const plain = name.replace(/-(outline|sharp)$/, '');
  return Object.hasOwn(glyphs, plain) ? (plain as GlyphName) : 'circle';
}

export function Ionicons({
  name,
  size = 24,
  color = Colors.white,
  isFilled,
  style,
  onPress,
  ...rest
}: IconProps) {
  const Glyph = glyphs[getGlyphName(name)]();
  const colorProps = { color: color as string, ...(isFilled && { fill: color as string }) };
  if (onPress) {
    return (
      <Pressable role="button" onPress={onPress} style={style} {...rest}>
        <Glyph size={size} {...colorProps} />
      </Pressable>
    );
  }
  const { accessibilityElementsHidden, importantForAccessibility, ...shared } = rest;
  const accessibilityProps =
    Platform.OS === 'web'
      ? { 'aria-hidden': !rest['aria-label'] }
      : { accessibilityElementsHidden, importantForAccessibility };
  return (
    <Glyph size={size} {...colorProps} style={[styles.icon, style]} {...shared} {...accessibilityProps} />
  );
}

// In browsers, long text next to the icon would make it narrower.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });

export { Ionicons as MaterialCommunityIcons };
