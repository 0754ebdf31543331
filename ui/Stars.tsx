import { StyleSheet, View } from 'react-native';
import { Colors, palettes } from './colors';
import { glyphs } from './glyphs';

interface StarsProps {
  /** How many are filled. */
  filled: number;
  of?: number;
  size?: number;
}

/** A rating as a row of stars, golden in both themes. It stands beside the figure, which alone is read out. */
export function Stars({ filled, of = 5, size = 14 }: StarsProps) {
  const Star = glyphs.star();
  return (
    <View aria-hidden style={styles.row}>
      {Array.from({ length: of }, (_, place) => {
        const color = place < filled ? palettes.dark.warning : Colors.textDisabled;
        // biome-ignore lint/suspicious/noArrayIndexKey: a star is known by its place.
        return <Star key={place} size={size} color={color} fill={place < filled ? color : 'none'} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 3 } });
