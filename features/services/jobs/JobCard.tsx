import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/ui/Card';
import { Words } from '@/ui/Words';

interface JobCardProps {
  title: string;
  children: ReactNode;
}

/** A part of a job's page: what it is in small capitals, then what counts. */
export const JobCard = ({ title, children }: JobCardProps) => (
  <Card padded style={styles.card}>
    <Words kind="caption" role="heading" aria-level={2}>
      {title}
    </Words>
    {children}
  </Card>
);

const styles = StyleSheet.create({ card: { gap: 12 } });
