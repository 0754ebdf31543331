import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

/** A filter whose controls always show. */
export const FilterSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Words kind="caption" role="heading">
      {title}
    </Words>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 12, paddingVertical: 20, borderTopWidth: 1, borderTopColor: Colors.border },
});
