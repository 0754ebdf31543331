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
  /** Of a closed shape: all of it has the colour, not only its line. */
  isFilled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** Names the icon for screen readers; without it the icon is taken as decoration. */
  'aria-label'?: string;
  accessibilityElementsHidden?: boolean;
  importantForAccessibility?: 'auto' | 'yes' | 'no' | 'no-hide-descendants';
};

/** The glyph behind an icon name: its outlined and sharp forms share one, an unknown name gives a circle. */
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
  // A browser would tell of a nameless image.
  const accessibilityProps =
    Platform.OS === 'web'
      ? { 'aria-hidden': !rest['aria-label'] }
      : { accessibilityElementsHidden, importantForAccessibility };
  return (
    <Glyph size={size} {...colorProps} style={[styles.icon, style]} {...shared} {...accessibilityProps} />
  );
}

// A browser would squeeze it where the text beside it grows.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });

export { Ionicons as MaterialCommunityIcons };
