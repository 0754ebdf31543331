/*
 * Shows titled texts as the rows of one card, in the order given. The title is also the React key,
 * so the titles within a list must differ.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { RowsCard } from '@/ui/RowsCard';

export interface KeyPoint {
  title: string;
  text: string;
}

export const KeyPoints = ({ points }: { points: readonly KeyPoint[] }) => (
  <RowsCard>
    {points.map(({ title, text }) => (
      <View key={title} style={styles.point}>
        <AppText kind="cardTitle">{title}</AppText>
        <AppText>{text}</AppText>
      </View>
    ))}
  </RowsCard>
);

const styles = StyleSheet.create({ point: { gap: 4, paddingVertical: 16 } });
