import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';

/** Strings get a text style. Other children render as they are. */
export const LabelledValue = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.field}>
    <AppText kind="caption">{label}</AppText>
    {typeof children === 'string' ? <AppText kind="rowTitle">{children}</AppText> : children}
  </View>
);

const styles = StyleSheet.create({ field: { gap: 4 } });
