/*
 * Renders a card whose header switches between a one-line summary and the fields passed as
 * children. Whether it is open is kept in the folds store that comes from the wizard, not in the
 * component. While the box is closed its children are not mounted, so state held inside them, such
 * as the opened MOT test in `RegisterSection`, is lost on closing.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';
import type { SellForm } from '../form/sellForm';
import { useSellForm, useSellWizard } from '../useSellWizard';
import { createFolds, type FoldName } from './folds';

interface FoldBoxProps {
  /**
   * Key in the set of open folds, so two boxes with the same name would open and close together.
   */
  name: FoldName;
  title: string;
  /** What is in it, while it is closed. */
  summary: (form: SellForm) => string;
  children: ReactNode;
}

/** A group of fields that says in a line what is known already, and opens to be filled in or corrected. */
export function FoldBox({ name, title, summary, children }: FoldBoxProps) {
  const folds = useSellWizard().part(createFolds);
  const isOpen = useStore(folds, ({ open }) => open.has(name));
  // An open box selects an empty string, which removes both the summary line and the accessibility
  // hint while the fields show the values themselves.
  const known = useSellForm((form) => (isOpen ? '' : summary(form)));
  return (
    <Card>
      <Pressable
        role="button"
        aria-label={title}
        aria-expanded={isOpen}
        accessibilityHint={known}
        onPress={() => folds.toggle(name)}
        style={styles.header}
      >
        <View style={styles.texts}>
          <Words kind="cardTitle" aria-level={2}>
            {title}
          </Words>
          {known ? <Words kind="note">{known}</Words> : null}
        </View>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.textMuted} />
      </Pressable>
      {isOpen ? <View style={styles.fields}>{children}</View> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  header: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  texts: { flex: 1, gap: 4 },
  fields: { gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
});
