/*
 * Draws the negotiation as a vertical timeline, with one row for each entry of `getLedgerRows`.
 * Each row pairs a gutter, which holds a dot and a connecting line, with the label, amount and
 * time of the move. While the offer is COUNTERED, the header also shows a chip made from the
 * counter's expiry.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds, formatShortDateTime } from '@/core/formats';
import { useNow } from '@/core/useNow';
import type { Offer, OfferSide } from '@/data/offers/offer';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { fmtExpiry, getLedgerRows } from './ledger';

interface CounterLedgerProps {
  offer: Offer;
  /**
   * Passed on to `getLedgerRows` to build the rows. Defaults to the buyer, so a seller's screen
   * must set it.
   */
  viewerRole?: OfferSide;
}

/** The buyer's offer and the latest counter of each side. */
export function CounterLedger({ offer, viewerRole = 'BUYER' }: CounterLedgerProps) {
  // `label` also serves as the React key, so it must be unique among the rows. An `attemptCount`
  // of 3 adds "×3" to it; a count of 1 adds nothing.
  const rows = getLedgerRows(offer, viewerRole);
  // In the dot's style array, `current` comes after `sellers`, so the latest move gets the accent
  // colour even if the seller made it. The last row has neither a line nor padding below, since
  // nothing follows it.
  return (
    <View style={styles.ledger}>
      <View style={styles.header}>
        <Ionicons name="git-branch-outline" size={14} color={Colors.textMuted} />
        <AppText kind="caption" style={styles.title}>
          NEGOTIATION HISTORY
        </AppText>
        {offer.status === 'COUNTERED' ? <ExpiryChip expiresAt={offer.counterExpiresAt} /> : null}
      </View>
      {rows.map(({ label, amount, timestamp, attemptCount, isLastMove, side }, index) => (
        <View key={label} style={styles.row}>
          <View style={styles.gutter}>
            <View style={[styles.dot, side === 'SELLER' && styles.sellers, isLastMove && styles.current]} />
            {index < rows.length - 1 ? <View style={styles.line} /> : null}
          </View>
          <View style={[styles.move, index < rows.length - 1 && styles.followed]}>
            <View style={styles.labels}>
              <AppText kind="fact" style={isLastMove && styles.strong}>
                {attemptCount > 1 ? `${label} ×${attemptCount}` : label}
              </AppText>
              {isLastMove ? <Badge tone="current">CURRENT</Badge> : null}
            </View>
            <View style={styles.labels}>
              <AppText kind="tableFigure">{formatPounds(amount, 'asGiven')}</AppText>
              {timestamp ? <AppText kind="fact">{`· ${formatShortDateTime(timestamp, '')}`}</AppText> : null}
            </View>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * A separate component, so that clock updates from `useNow` redraw the chip and not the whole
 * ledger.
 */
function ExpiryChip({ expiresAt }: { expiresAt: string | null }) {
  const chip = fmtExpiry(expiresAt, useNow());
  // `fmtExpiry` may give nothing to show, and then the header has no badge.
  if (!chip) return null;
  return <Badge tone={chip.tone}>{chip.text}</Badge>;
}

/**
 * `line` stretches to the height of its row, and the padding of `followed` is part of that height,
 * so the line bridges the gap to the next dot.
 */
const styles = StyleSheet.create({
  ledger: {
    padding: 12,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.inline,
    backgroundColor: Colors.whiteAlpha03,
  },
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, marginBottom: 10 },
  title: { flexGrow: 1 },
  row: { flexDirection: 'row', gap: 10 },
  gutter: { width: 10, alignItems: 'center' },
  dot: { width: 8, height: 8, marginTop: 4, borderRadius: 4, backgroundColor: Colors.textMuted },
  sellers: { backgroundColor: Colors.warning },
  current: { backgroundColor: Colors.accent },
  line: { flex: 1, width: 1, marginTop: 4, backgroundColor: Colors.borderHi },
  move: { flex: 1, gap: 2 },
  followed: { paddingBottom: 10 },
  labels: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2 },
  strong: { color: Colors.textPrimary },
});
