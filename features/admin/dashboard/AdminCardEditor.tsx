/*
 * Lets an administrator choose the dashboard cards in a bottom sheet. Presses change a local
 * draft, and nothing reaches the caller until Save passes the whole draft to onSave. Reset also
 * changes just the draft, so it has to be saved too.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { toggleValue } from '@/ui/ChoiceChips';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { SideBySide } from '@/ui/SideBySide';
import { ADMIN_DASHBOARD_CARDS, type AdminCardId, DEFAULT_ADMIN_CARD_IDS } from './adminDashboardCards';

interface AdminCardEditorProps {
  visible: boolean;
  /**
   * The order of these ids is kept in the draft and in what is saved.
   */
  stored: readonly AdminCardId[];
  onSave: (ids: AdminCardId[]) => Promise<unknown>;
  onClose: () => void;
}

/** Newly selected cards are added at the end. */
export function AdminCardEditor({ visible, stored, onSave, onClose }: AdminCardEditorProps) {
  // Copies the stored ids when the editor mounts. A later change of stored doesn't reach the
  // draft, so the parent has to mount the editor anew to start from other ids.
  const [draft, setDraft] = useState<AdminCardId[]>([...stored]);
  const saving = useAction({ fallbackMessage: 'Could not save dashboard cards.' });

  async function save() {
    // Closes the sheet only if the action reports success. Otherwise it stays open with the draft
    // intact and shows the error above the buttons, so the user can try again.
    if (await saving.run(() => onSave(draft))) onClose();
  }

  return (
    <BottomSheet
      scroll
      ignoresBackdropPress
      visible={visible}
      busy={saving.busy}
      maxHeightPercent={83}
      title="Customize admin dashboard"
      onClose={onClose}
      footer={
        <>
          {saving.error ? <AppText kind="error">{saving.error}</AppText> : null}
          <Button fullWidth label="Save" loading={saving.busy} onPress={save} />
          <SideBySide>
            <Button
              size="sm"
              variant="outline"
              label="Reset"
              onPress={() => setDraft([...DEFAULT_ADMIN_CARD_IDS])}
            />
            <Button size="sm" variant="ghost" label="Cancel" onPress={onClose} />
          </SideBySide>
        </>
      }
    >
      <AppText kind="note">
        Select the metrics and shortcuts to display. Your selection is shared with the website account.
      </AppText>
      <View>
        {ADMIN_DASHBOARD_CARDS.map(({ id, label }, index) => {
          // The rows keep the fixed order of ADMIN_DASHBOARD_CARDS, whatever the order of the
          // draft.
          const isChosen = draft.includes(id);
          // The press updates from the latest draft, not the one of this render, so two quick
          // presses both count.
          return (
            <Pressable
              key={id}
              role="checkbox"
              aria-label={label}
              aria-checked={isChosen}
              onPress={() => setDraft((ids) => toggleValue(ids, id))}
              style={[styles.row, index > 0 && styles.next]}
            >
              <Ionicons
                name={isChosen ? 'checkbox' : 'square-outline'}
                size={22}
                color={isChosen ? Colors.accent : Colors.textMuted}
              />
              <AppText kind="rowTitle">{label}</AppText>
            </Pressable>
          );
        })}
      </View>
    </BottomSheet>
  );
}

/**
 * Each row but the first has a line above it, so there is none at the top of the list.
 */
const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
});
