import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SideBySide } from '@/ui/SideBySide';

interface FieldRowProps {
  /** Use this for longer values such as dates. On small phones, the fields are then below each other. */
  wide?: boolean;
  children: ReactNode;
}

/** Aligns the fields at their bottom edges, because a label may take two lines. */
export const FieldRow = ({ wide = false, children }: FieldRowProps) => (
  <SideBySide minWidth={wide ? 132 : 112} style={styles.row}>
    {children}
  </SideBySide>
);

const styles = StyleSheet.create({ row: { alignItems: 'flex-end' } });
