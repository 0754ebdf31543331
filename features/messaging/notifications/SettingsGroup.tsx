/*
 * Puts a caption above a group of settings and marks it as a level 2 heading, so that screen
 * readers can jump between groups.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';

export const SettingsGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <AppText kind="caption" role="heading" aria-level={2}>
      {title}
    </AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({ group: { gap: 12 } });
