/*
 * Lays out one row of a car grid in columns of equal width.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface CarGridRowProps<T> {
  cars: readonly T[];
  /** If there are fewer cars, the last columns stay empty. */
  columns: number;
  renderCar: (car: T) => ReactNode;
}

/**
 * Creates exactly `columns` cells. Two cars in three columns leave an empty third cell with the
 * key 2; cars beyond the last column aren't rendered.
 */
export const CarGridRow = <T extends { id: string }>({ cars, columns, renderCar }: CarGridRowProps<T>) => (
  <View style={styles.row}>
    {Array.from({ length: columns }, (_, column) => cars[column]).map((car, column) => (
      <View key={car?.id ?? column} style={styles.cell}>
        {car ? renderCar(car) : null}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 16 }, cell: { flex: 1 } });
