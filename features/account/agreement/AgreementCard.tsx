import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/ui/Card';
import { Words } from '@/ui/Words';

export const AgreementCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card padded style={styles.card}>
    <Words kind="section">{title}</Words>
    {children}
  </Card>
);

const styles = StyleSheet.create({ card: { gap: 16 } });
