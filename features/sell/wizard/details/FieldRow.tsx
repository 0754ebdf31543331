import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SideBySide } from '@/ui/SideBySide';

interface FieldRowProps {
  /** For dates, which small phones can't show side by side. */
  wide?: boolean;
  children: ReactNode;
}

/** Short fields side by side. Their inputs stand in one line, however long the captions are. */
export const FieldRow = ({ wide = false, children }: FieldRowProps) => (
  <SideBySide minWidth={wide ? 132 : 112} style={styles.row}>
    {children}
  </SideBySide>
);

const styles = StyleSheet.create({ row: { alignItems: 'flex-end' } });
