import { StyleSheet, View } from 'react-native';
import { Card } from './Card';
import { Pressable } from './Pressable';
import { useLargeText } from './useLargeText';
import { Words } from './Words';

interface Tile {
  label: string;
  /** A figure, or a word in its place. */
  value: string;
  onPress?: () => void;
}

/** The totals of a page, two to a row. */
export function FigureTiles({ tiles }: { tiles: readonly Tile[] }) {
  const width = useLargeText() ? styles.wide : styles.half;
  return (
    <View style={styles.tiles}>
      {tiles.map(({ label, value, onPress }) =>
        onPress ? (
          <Pressable
            key={label}
            role="button"
            aria-label={`${label}: ${value}`}
            onPress={onPress}
            style={width}
          >
            <FigureTile label={label} value={value} />
          </Pressable>
        ) : (
          <View key={label} style={width}>
            <FigureTile label={label} value={value} />
          </View>
        ),
      )}
    </View>
  );
}

const FigureTile = ({ label, value }: Tile) => (
  <Card style={styles.tile}>
    <Words kind="fact">{label}</Words>
    <Words kind={/\d|—/.test(value) ? 'figure' : 'note'}>{value}</Words>
  </Card>
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  half: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
  tile: { flexGrow: 1, gap: 4, padding: 16 },
});
