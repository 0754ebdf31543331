/*
 * Renders each point as a row of one card, with its title and text passed through `Words`. Rows
 * are keyed by title, so two points can't share one.
 */
import { StyleSheet, View } from 'react-native';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';

export interface Point {
  title: string;
  text: string;
}

/** Things that are worth a sentence each. */
export const Points = ({ points }: { points: readonly Point[] }) => (
  <RowsCard>
    {points.map(({ title, text }) => (
      <View key={title} style={styles.point}>
        <Words kind="cardTitle">{title}</Words>
        <Words>{text}</Words>
      </View>
    ))}
  </RowsCard>
);

const styles = StyleSheet.create({ point: { gap: 4, paddingVertical: 16 } });
