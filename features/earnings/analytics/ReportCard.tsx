/*
 * Frames one block of the report with a heading, an optional note and either its content or a text
 * saying that there is none.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { RowsCard } from '@/ui/RowsCard';

interface ReportCardProps {
  title: string;
  note?: string;
  /** Shown if there are no children. */
  emptyText?: string;
  children: ReactNode;
}

/**
 * Children.toArray drops null, undefined and booleans and flattens arrays, so an empty mapped list
 * counts as no content. Without emptyText such a card shows just its heading.
 */
export const ReportCard = ({ title, note, emptyText, children }: ReportCardProps) => (
  <RowsCard>
    <View style={styles.heading}>
      <AppText kind="cardTitle">{title}</AppText>
      {note ? <AppText kind="note">{note}</AppText> : null}
    </View>
    {Children.toArray(children).length > 0 || !emptyText ? (
      children
    ) : (
      <AppText kind="note" style={styles.emptyText}>
        {emptyText}
      </AppText>
    )}
  </RowsCard>
);

const styles = StyleSheet.create({
  heading: { gap: 4, paddingVertical: 16 },
  emptyText: { paddingVertical: 16 },
});
