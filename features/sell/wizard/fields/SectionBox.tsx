import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';

interface SectionBoxProps {
  title: string;
  /** The colour of the bar beside the title. */
  accent?: string;
  /** Shown at the end of the title row. */
  action?: ReactNode;
  children: ReactNode;
}

export const SectionBox = ({ title, accent = Colors.accent, action, children }: SectionBoxProps) => (
  <Card padded style={styles.card}>
    <View style={styles.header}>
      <View style={[styles.bar, { backgroundColor: accent }]} />
      <AppText kind="cardTitle" aria-level={2} style={styles.title}>
        {title}
      </AppText>
      {action}
    </View>
    {children}
  </Card>
);

const styles = StyleSheet.create({
  card: { gap: 16 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  bar: { width: 3, alignSelf: 'stretch', borderRadius: 2 },
  title: { flex: 1 },
});
