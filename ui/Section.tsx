import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionHeading, type SectionHeadingProps } from './SectionHeading';

interface SectionProps extends SectionHeadingProps {
  /** Shown next to the title, or below it if there is no space. */
  control?: ReactNode;
}

export const Section = ({ control, children, ...heading }: SectionProps) => (
  <View style={styles.section}>
    <SectionHeading {...heading}>{control}</SectionHeading>
    {children}
  </View>
);

const styles = StyleSheet.create({ section: { gap: 12 } });
