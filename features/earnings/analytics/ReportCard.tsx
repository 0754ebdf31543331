import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';

interface ReportCardProps {
  title: string;
  note?: string;
  /** Said where there are no rows. */
  none?: string;
  children: ReactNode;
}

/** One section of a report: its title, then its rows. */
export const ReportCard = ({ title, note, none, children }: ReportCardProps) => (
  <RowsCard>
    <View style={styles.heading}>
      <Words kind="cardTitle">{title}</Words>
      {note ? <Words kind="note">{note}</Words> : null}
    </View>
    {Children.toArray(children).length > 0 || !none ? (
      children
    ) : (
      <Words kind="note" style={styles.none}>
        {none}
      </Words>
    )}
  </RowsCard>
);

const styles = StyleSheet.create({ heading: { gap: 4, paddingVertical: 16 }, none: { paddingVertical: 16 } });
