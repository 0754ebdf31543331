import { StyleSheet, View } from 'react-native';
import type { HistoryStage } from '@/data/historyChecks/historyRules';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import type { HistoryCheck } from './useHistoryCheck';

export function HistoryStatusLine({ history: { stage } }: { history: HistoryCheck }) {
  const isClear = stage === 'clear';
  return (
    <View style={[styles.line, isClear && styles.clear]}>
      <Ionicons
        name={isClear ? 'shield-checkmark' : 'information-circle-outline'}
        size={18}
        color={isClear ? Colors.success : Colors.textMuted}
      />
      <ListingText kind="note" style={[styles.text, isClear && styles.clearText]}>
        {statusTexts[stage]}
      </ListingText>
    </View>
  );
}

const preparing = 'Vehicle history report is being prepared';

const statusTexts: Record<HistoryStage, string> = {
  // For guests, and if the check hasn't loaded
  unknown: 'A vehicle history check is optional',
  none: 'Vehicle history report not supplied · a vehicle history check is optional',
  confirming: preparing,
  preparing,
  clear: 'Vehicle history report clear',
  adverse: 'Vehicle history report available — review before purchase',
};

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 12,
    borderRadius: Radius.inline,
    backgroundColor: Colors.whiteAlpha04,
  },
  clear: { backgroundColor: cardTint(Colors.successAlpha12) },
  text: { flex: 1, color: Colors.textSecondary },
  clearText: { color: Colors.successLight },
});
