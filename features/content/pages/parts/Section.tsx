import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

interface SectionProps {
  /** Small capitals above the title. */
  eyebrow?: string;
  title: string;
  text?: string;
  children?: ReactNode;
}

/** A part of a page that is read from top to bottom: what it is about, then whatever it holds. */
export const Section = ({ eyebrow, title, text, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.heading}>
      {eyebrow ? (
        <Words kind="caption" style={styles.eyebrow}>
          {eyebrow}
        </Words>
      ) : null}
      <Words kind="section">{title}</Words>
      {text ? <Words>{text}</Words> : null}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 12 },
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
});
