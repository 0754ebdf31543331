import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SideBySide } from '@/ui/SideBySide';

interface FieldRowProps {
  /** For longer values such as dates. They are stacked on small phones. */
  wide?: boolean;
  children: ReactNode;
}

/** Short fields side by side. The inputs line up even if a label takes two lines. */
export const FieldRow = ({ wide = false, children }: FieldRowProps) => (
  <SideBySide minWidth={wide ? 132 : 112} style={styles.row}>
    {children}
  </SideBySide>
);

const styles = StyleSheet.create({ row: { alignItems: 'flex-end' } });
