/*
 * Puts the top bar above the page's content on a shared background; the content area takes the
 * remaining height, so children can fill it with `flex: 1`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { WebsiteTopBar } from './WebsiteTopBar';

export const Page = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <WebsiteTopBar />
    <View role="main" style={styles.content}>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { flex: 1 },
});
