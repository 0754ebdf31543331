import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';

interface PageSectionProps {
  /** Shown in capitals. */
  title: string;
  /** Shown under the title, even while the section is closed. */
  note?: string;
  /** Shown next to the title, unless the section is collapsible. */
  aside?: ReactNode;
  /** Whether the section starts closed, and opens when its title is pressed. */
  isCollapsible?: boolean;
  children: ReactNode;
}

export function PageSection({ title, note, aside, isCollapsible = false, children }: PageSectionProps) {
  const [isOpen, setIsOpen] = useState(!isCollapsible);
  const heading = (
    <View style={styles.texts}>
      <AppText kind="sectionCapitals">{title}</AppText>
      {note ? <AppText kind="note">{note}</AppText> : null}
    </View>
  );
  return (
    <View style={styles.section}>
      {isCollapsible ? (
        <Pressable
          role="button"
          aria-label={title}
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={[styles.heading, styles.control, !note && styles.low]}
        >
          {heading}
          <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.textMuted} />
        </Pressable>
      ) : (
        <View style={styles.heading}>
          {heading}
          {aside}
        </View>
      )}
      {isOpen ? children : null}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  control: { minHeight: 44, flexWrap: 'nowrap' },
  // The heading is higher than its text, so that it is easy to tap. The negative margin compensates for that.
  low: { marginVertical: -10 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 4 },
});
