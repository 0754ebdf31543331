import { StyleSheet, View } from 'react-native';
import { Colors, palettes } from './colors';
import { glyphs } from './glyphs';

interface StarsProps {
  /** Rounded down to half stars. */
  rating: number;
  max?: number;
  size?: number;
}

const GOLD = palettes.dark.warning;

/** Hidden from screen readers, so also give the rating as text, or in the `aria-label` of a parent. */
export function Stars({ rating, max = 5, size = 14 }: StarsProps) {
  const Star = glyphs.star();
  const gold = <Star size={size} color={GOLD} fill={GOLD} />;
  return (
    <View aria-hidden style={styles.row}>
      {Array.from({ length: max }, (_, index) => index).map((index) => {
        const share = rating - index;
        return share >= 1 ? (
          <View key={index}>{gold}</View>
        ) : (
          <View key={index}>
            <Star size={size} color={Colors.textDisabled} fill="none" />
            {share >= 0.5 ? <View style={[styles.half, { width: size / 2 }]}>{gold}</View> : null}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 3 },
  half: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
});
