import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { ScreenBackBar } from '@/ui/ScreenBackBar';

/** A page before or beside the marketplace, which the top bar's links don't reach. */
export const BackBarPage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <ScreenBackBar forceSafeArea />
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: 40, backgroundColor: Colors.bgPrimary },
});
