/*
 * Draws a card whose heading opens and closes a group of form fields. Whether it is open is kept
 * in a store obtained from the wizard, not in component state, and pressing the heading toggles
 * the box's name in that store. While closed, the heading shows a summary made from the current
 * form.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Card } from '@/ui/Card';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { type CollapsibleName, createCollapsibleStore } from './collapsibleStore';

interface CollapsibleBoxProps {
  /**
   * Key of this box in the set of open boxes. Two boxes with the same name would open and close
   * together.
   */
  name: CollapsibleName;
  title: string;
  /** Shown while the box is closed. */
  getSummary: (form: SellForm) => string;
  /**
   * Mounted only while the box is open, so local state inside is lost on closing. Values that must
   * survive belong in the form.
   */
  children: ReactNode;
}

export function CollapsibleBox({ name, title, getSummary, children }: CollapsibleBoxProps) {
  const collapsibles = useSellWizard().getStore(createCollapsibleStore);
  const isOpen = useStore(collapsibles, ({ open }) => open.has(name));
  // An open box yields an empty summary without calling getSummary, since the fields themselves
  // are then visible.
  const summary = useSellForm((form) => (isOpen ? '' : getSummary(form)));
  return (
    <Card>
      <CollapsibleHeading
        title={title}
        note={summary}
        accessibilityHint={summary}
        isOpen={isOpen}
        onPress={() => collapsibles.toggle(name)}
        style={styles.header}
      />
      {isOpen ? <View style={styles.fields}>{children}</View> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  header: { minHeight: 64, padding: 16 },
  fields: { gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
});
