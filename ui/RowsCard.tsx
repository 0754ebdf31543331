import { Children, isValidElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from './Card';
import { Colors } from './colors';

/** A few rows in one card, with lines between them. For long lists, use `ListFrame`. */
export function RowsCard({ children }: { children: ReactNode }) {
  const rows = Children.toArray(children);
  if (rows.length === 0) return null;
  return (
    <Card style={styles.card}>
      {rows.map((row, index) => (
        <View key={isValidElement(row) ? row.key : index} style={index > 0 && styles.withDivider}>
          {row}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 16 },
  withDivider: { borderTopWidth: 1, borderTopColor: Colors.border },
});
