import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';

export interface SectionHeadingProps {
  /** Small capitals above the title: what kind of section it is. */
  eyebrow?: string;
  title: string;
  /** A remark under the title. */
  note?: string;
  /** An introduction under the title, which is read at length. */
  text?: string;
  capitals?: boolean;
  /** A control of the whole section, at its right or, where there is no room for it, below. */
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
