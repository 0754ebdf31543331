import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FontFamily, FontSize } from '@/ui/tokens';

export function AgreementCard({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card padded style={styles.card}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  title: { fontFamily: FontFamily.bold, fontSize: FontSize.xl, lineHeight: 27, color: Colors.textPrimary },
});

export const agreementStyles = StyleSheet.create({
  note: { fontFamily: FontFamily.regular, fontSize: FontSize.sm, lineHeight: 19, color: Colors.textMuted },
  text: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 23,
    color: Colors.textSecondary,
  },
  label: { fontFamily: FontFamily.semiBold, fontSize: FontSize.md, color: Colors.textPrimary },
});
