import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { themeMode } from './colors';

const widths = { sm: 120, md: 180, lg: 260 };

type LogoProps = {
  size?: keyof typeof widths;
  /** Overrides the width of `size`. */
  width?: number;
  style?: StyleProp<ViewStyle>;
};

export function Logo({ size = 'md', width = widths[size] ?? widths.md, style }: LogoProps) {
  const dark = themeMode === 'dark';
  const height = width / (dark ? 185 / 41 : 178 / 39);
  return (
    <View style={[styles.row, style]}>
      <Image
        source={dark ? require('@/assets/images/logo.png') : require('@/assets/images/logo-light.png')}
        accessible
        role="img"
        aria-label="Velostra"
        resizeMode="contain"
        style={{ width, height }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
