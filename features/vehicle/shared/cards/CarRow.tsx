import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface CarRowProps<T> {
  cars: readonly T[];
  /** A short row leaves the last ones free. */
  columns: number;
  renderCar: (car: T) => ReactNode;
}

/** Cards side by side, as `carColumns` has room for them. */
export const CarRow = <T extends { id: string }>({ cars, columns, renderCar }: CarRowProps<T>) => (
  <View style={styles.row}>
    {Array.from({ length: columns }, (_, column) => cars[column]).map((car, column) => (
      <View key={car?.id ?? column} style={styles.cell}>
        {car ? renderCar(car) : null}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 16 }, cell: { flex: 1 } });
