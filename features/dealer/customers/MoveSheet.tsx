/*
 * Offers the pipeline stages as a list of radio buttons in a bottom sheet. Which lead is being
 * moved, and whether the sheet is visible, is held in `actions.moveSheet`, so a board card can
 * open it without knowing this component. A press passes the lead and the new status to the same
 * handler that the detail screen uses.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { toneColors } from '@/ui/Badge';
import { BottomSheet } from '@/ui/BottomSheet';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { leadStages } from './leadRules';
import type { LeadActions } from './useLeadActions';

/** Moves a customer to another stage. Stays open while the change is being saved. */
export function MoveSheet({ actions }: { actions: LeadActions }) {
  // `lead` may be undefined; the sheet still renders then, with a general title and its rows
  // disabled.
  const { visible, lead, close } = actions.moveSheet;
  const isBusy = lead !== undefined && actions.isSaving(lead);
  const title = lead ? `Move ${lead.name}` : 'Move lead';
  return (
    <BottomSheet scroll title={title} visible={visible} busy={isBusy} onClose={close}>
      <View role="radiogroup" aria-label={title} style={styles.rows}>
        {leadStages.map(({ status, label, tone }) => {
          // Without a lead this is false for every stage, so no row is checked.
          const isChosen = lead?.status === status;
          const { textColor, backgroundColor } = toneColors(tone);
          return (
            <Pressable
              key={status}
              role="radio"
              aria-checked={isChosen}
              disabled={isChosen || !lead}
              onPress={async () => {
                // Waiting here is what holds the sheet open: `close` runs once the update has
                // settled without throwing. Calling it earlier would hide the busy state from the
                // dealer.
                if (lead) await actions.handleUpdateLeadStatus(lead, status);
                close();
              }}
              style={[styles.row, isChosen && { backgroundColor }, isBusy && !isChosen && styles.waiting]}
            >
              <View style={[styles.dot, { backgroundColor: textColor }]} />
              <AppText kind="rowTitle" style={styles.label}>
                {label}
              </AppText>
              {isChosen ? <Ionicons name="checkmark" size={20} color={textColor} /> : null}
            </Pressable>
          );
        })}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 4 },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 12,
    borderRadius: Radius.inline,
  },
  waiting: { opacity: 0.45 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  label: { flex: 1, color: Colors.textPrimary },
});
