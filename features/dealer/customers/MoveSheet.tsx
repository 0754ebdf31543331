import { StyleSheet, View } from 'react-native';
import { toneLook } from '@/ui/Badge';
import { BottomSheet } from '@/ui/BottomSheet';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { leadStages } from './leadRules';
import type { LeadDesk } from './useLeadDesk';

/** Moves a customer to another stage. It stays until that is saved. */
export function MoveSheet({ desk }: { desk: LeadDesk }) {
  const { visible, lead, close } = desk.moving;
  const isBusy = lead !== undefined && desk.isSaving(lead);
  const title = lead ? `Move ${lead.name}` : 'Move lead';
  return (
    <BottomSheet scroll title={title} visible={visible} busy={isBusy} onClose={close}>
      <View role="radiogroup" aria-label={title} style={styles.rows}>
        {leadStages.map(({ status, label, tone }) => {
          const isChosen = lead?.status === status;
          const { ink, backgroundColor } = toneLook(tone);
          return (
            <Pressable
              key={status}
              role="radio"
              aria-checked={isChosen}
              disabled={isChosen || !lead}
              onPress={async () => {
                if (lead) await desk.handleUpdateLeadStatus(lead, status);
                close();
              }}
              style={[styles.row, isChosen && { backgroundColor }, isBusy && !isChosen && styles.waiting]}
            >
              <View style={[styles.dot, { backgroundColor: ink }]} />
              <Words kind="rowTitle" style={styles.label}>
                {label}
              </Words>
              {isChosen ? <Ionicons name="checkmark" size={20} color={ink} /> : null}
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
