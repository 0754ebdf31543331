/*
 * Shows the state of a vehicle's history check as one pressable card. The stage selects a variant
 * with the icon, texts and colours, and a press goes to the same handler in every stage. What that
 * press leads to is decided by the `history` object, so the card holds no state of its own.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { HistoryStage } from '@/data/historyChecks/historyRules';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import type { HistoryCheck } from './useHistoryCheck';

interface HistoryCheckCardProps {
  history: HistoryCheck;
  /** Whether the seller's package includes a report. Only used while `stage` is "unknown", for example for guests. */
  isIncluded: boolean;
}

/**
 * The variants are constants declared further down. That works because they are read only on
 * render, after the whole module has been evaluated.
 */
export function HistoryCheckCard({ history, isIncluded }: HistoryCheckCardProps) {
  const { stage, isBuying, handleHpiCheck } = history;
  // `isIncluded` matters only for "unknown": with it the card promises a report, without it the
  // card offers the purchase. A known stage such as "none" shows the offer even if `isIncluded` is
  // true.
  const { icon, title, subtitle, textColor, isTinted } =
    stage === 'unknown' && isIncluded ? includedVariant : variants[stage];
  // The label joins title and subtitle, so that a screen reader reads the card as one button. It
  // is disabled during a purchase, so that a second press can't start another.
  return (
    <Pressable
      role="button"
      aria-label={`${title}. ${subtitle}`}
      aria-busy={isBuying}
      disabled={isBuying}
      onPress={handleHpiCheck}
      style={[styles.card, isTinted && styles.tinted]}
    >
      <Ionicons name={icon} size={24} color={textColor} />
      <View style={styles.texts}>
        <AppText kind="rowTitle">{title}</AppText>
        <AppText kind="note" style={isTinted && { color: Colors.warningLight }}>
          {subtitle}
        </AppText>
      </View>
      {isBuying ? (
        <ActivityIndicator size="small" color={Colors.accent} />
      ) : (
        <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
      )}
    </Pressable>
  );
}

interface CardVariant {
  icon: IconName;
  title: string;
  subtitle: string;
  textColor: string;
  /**
   * Left out rather than set to false by the variants without a tint.
   */
  isTinted?: true;
}

const buyVariant: CardVariant = {
  icon: 'document-text-outline',
  title: 'Vehicle History Check (£9.99)',
  subtitle: 'Stolen · Finance · Write-off · Plate changes',
  textColor: Colors.infoBlue,
};
/**
 * Shared by the variants below, so that every card about a report has the same title.
 */
const reportVariant = { title: 'Vehicle History Report' };
const includedVariant: CardVariant = {
  ...reportVariant,
  icon: 'shield-checkmark-outline',
  subtitle: 'Included by the seller · tap to view',
  textColor: Colors.infoBlue,
};
/**
 * `as const` keeps the icon name and `true` as literal types. Widened to `string` and `boolean`,
 * they wouldn't fit `CardVariant` when spread below.
 */
const waitingVariant = {
  ...reportVariant,
  icon: 'time-outline',
  textColor: Colors.warning,
  isTinted: true,
} as const;

/**
 * The `Record` type demands an entry for each stage, so a new stage won't compile until it has a
 * card. The two waiting stages differ only in their subtitle.
 */
const variants: Record<HistoryStage, CardVariant> = {
  unknown: buyVariant,
  none: buyVariant,
  confirming: { ...waitingVariant, subtitle: 'Payment received — tap to check for your report' },
  preparing: { ...waitingVariant, subtitle: 'Requested — being prepared by our team' },
  clear: {
    ...reportVariant,
    icon: 'shield-checkmark',
    subtitle: 'All checks passed · tap to view',
    textColor: Colors.success,
  },
  adverse: {
    ...reportVariant,
    icon: 'warning',
    subtitle: 'Adverse history — tap to review',
    textColor: Colors.warning,
  },
};

const styles = StyleSheet.create({
  card: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 16,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  tinted: { borderColor: Colors.warningAlpha30, backgroundColor: cardTint(Colors.warningAlpha10) },
  texts: { flex: 1, gap: 4 },
});
