/*
 * Shows the chosen dashboard cards as a grid in the order of their ids. The grid looks up each
 * card's definition and asks its caller for the value to show. A press on a card goes to openItem,
 * while the empty state leads to the editor through onCustomize.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import {
  ADMIN_DASHBOARD_CARDS,
  type AdminCardCategory,
  type AdminCardId,
  type AdminDashboardCard,
} from './adminDashboardCards';
import { openItem } from './openAdminItem';

/**
 * The Record type makes the compiler demand colours for each category, so a new category can't be
 * forgotten here.
 */
const tones: Record<AdminCardCategory, { strong: string; tint: string }> = {
  blue: { strong: Colors.info, tint: Colors.infoBlueAlpha10 },
  green: { strong: Colors.success, tint: Colors.successAlpha10 },
  amber: { strong: Colors.warning, tint: Colors.warningAlpha10 },
  violet: { strong: Colors.brandNavy, tint: Colors.infoBlueAlpha06 },
  red: { strong: Colors.accent, tint: Colors.accentAlpha10 },
};

interface AdminCardGridProps {
  ids: readonly AdminCardId[];
  /**
   * Called for each shown card on each render, so it should be cheap. It returns finished text,
   * which the card shows as it is.
   */
  getValue: (id: AdminCardId) => string;
  onCustomize: () => void;
}

export function AdminCardGrid({ ids, getValue, onCustomize }: AdminCardGridProps) {
  // Large text gets one card per row, since two would leave too little width.
  const width = useLargeText() ? styles.wide : styles.half;
  // An id without a definition gives an empty array, which flatMap drops. Two ids of which one is
  // unknown thus give one card, not a gap or a crash.
  const cards = ids.flatMap((id) => ADMIN_DASHBOARD_CARDS.find((card) => card.id === id) ?? []);
  // This also covers a selection in which no id is known.
  if (cards.length === 0) {
    return (
      <Button
        fullWidth
        variant="outline"
        label="No cards selected. Tap to add cards."
        icon="grid-outline"
        onPress={onCustomize}
      />
    );
  }
  return (
    <View style={styles.grid}>
      {cards.map((card) => (
        <View key={card.id} style={width}>
          <GridCard card={card} value={getValue(card.id)} />
        </View>
      ))}
    </View>
  );
}

function GridCard({ card, value }: { card: AdminDashboardCard; value: string }) {
  const { strong, tint } = tones[card.category];
  return (
    <Pressable
      role="button"
      aria-label={`Open ${card.label} admin page`}
      onPress={() => openItem(card)}
      style={[styles.card, { borderColor: strong, backgroundColor: cardTint(tint) }]}
    >
      <View style={styles.top}>
        <IconTile icon={card.icon} size={36} color={Colors.onAccent} tint={strong} />
        <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
      </View>
      <AppText kind="fact">{card.label}</AppText>
      <AppText kind="figure">{value}</AppText>
    </Pressable>
  );
}

/**
 * Two halves take 80% of the row plus the gap, and flexGrow shares out the rest. A basis of 50%
 * would leave no room for the gap and put each card on its own row. A card alone in the last row
 * grows to the full width.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  half: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
  card: { flexGrow: 1, gap: 4, padding: 14, borderRadius: Radius.card, borderWidth: 1 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 8 },
});
