import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';

interface PageSectionProps {
  /** In capitals. */
  title: string;
  /** A remark under the title, which shows while the section is closed, too. */
  note?: string;
  /** Beside the title of a section that is always open. */
  aside?: ReactNode;
  /** Starts closed, and opens with a press on its title. */
  isCollapsible?: boolean;
  children: ReactNode;
}

/** A part of a vehicle's page under its own title. */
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
  // A title alone is made higher for the finger, and would stand apart from its neighbours.
  low: { marginVertical: -10 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 4 },
});
