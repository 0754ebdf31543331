/*
 * Draws a titled card that stacks its children under the heading, with a gap of 16 between the
 * parts.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';

export const AgreementCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card padded style={styles.card}>
    <AppText kind="section">{title}</AppText>
    {children}
  </Card>
);

const styles = StyleSheet.create({ card: { gap: 16 } });
