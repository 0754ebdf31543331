import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

/** Unlike in `CollapsibleFilter`, the controls are always visible. */
export const FilterSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <AppText kind="caption" role="heading">
      {title}
    </AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 12, paddingVertical: 20, borderTopWidth: 1, borderTopColor: Colors.border },
});
