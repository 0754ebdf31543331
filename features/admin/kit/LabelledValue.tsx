import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Words } from '@/ui/Words';

/** What a figure or word is, over it. Text is set as such; anything else stands as it is. */
export const LabelledValue = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.field}>
    <Words kind="caption">{label}</Words>
    {typeof children === 'string' ? <Words kind="rowTitle">{children}</Words> : children}
  </View>
);

const styles = StyleSheet.create({ field: { gap: 4 } });
