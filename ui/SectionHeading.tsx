import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Words } from './Words';

interface SectionHeadingProps {
  title: string;
  note?: string;
  capitals?: boolean;
  /** A control of the whole section, at its right or, where there is no room for it, below. */
  children?: ReactNode;
}

export const SectionHeading = ({ title, note, capitals, children }: SectionHeadingProps) => (
  <View style={styles.heading}>
    <View style={styles.texts}>
      <Words kind={capitals ? 'sectionCapitals' : 'section'}>{title}</Words>
      {note ? <Words kind="note">{note}</Words> : null}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: 4 },
});
