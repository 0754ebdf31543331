/*
 * Stacks a field label above the filter controls it is given, 8 points apart, and holds no state.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldLabel } from './FieldLabel';

export const TitledFilter = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.part}>
    <FieldLabel text={title} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  part: { gap: 8 },
});
