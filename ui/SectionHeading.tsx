import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';

export interface SectionHeadingProps {
  eyebrow?: string;
  title: string;
  /** Small text below the title. */
  note?: string;
  /** Normal text below the title. */
  text?: string;
  capitals?: boolean;
  /** Shown next to the title, or below it if there is no space. */
  children?: ReactNode;
}

export const SectionHeading = ({ eyebrow, title, note, text, capitals, children }: SectionHeadingProps) => (
  <View style={styles.heading}>
    <View style={styles.texts}>
      {eyebrow ? (
        <AppText kind="caption" style={styles.eyebrow}>
          {eyebrow}
        </AppText>
      ) : null}
      <AppText kind={capitals ? 'sectionCapitals' : 'section'}>{title}</AppText>
      {note ? <AppText kind="note">{note}</AppText> : null}
      {text ? <AppText>{text}</AppText> : null}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: 4 },
  eyebrow: { color: Colors.errorLight },
});
