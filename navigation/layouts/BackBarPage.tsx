import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { ScreenBackBar } from '@/ui/ScreenBackBar';

/**
 * For screens outside the main stack, where the links in `WebsiteTopBar` don't always work. Shown while a screen is
 * loading or if it has failed.
 */
export const BackBarPage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <ScreenBackBar forceSafeArea />
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: 40, backgroundColor: Colors.bgPrimary },
});
