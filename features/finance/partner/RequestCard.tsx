/*
 * Draws one quote request as a card: who asks, the status, the vehicle and driver facts, and two
 * answer buttons while the status is PENDING. It keeps no state and sends nothing itself; a press
 * goes up through the callbacks, and the parent reports progress back through `busy`.
 */
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';
import type { LegacyPartnerRecord } from './partnerApi';
import { customerName, driverLine, toneOf, vehicleLine } from './partnerRecords';

interface RequestCardProps {
  request: LegacyPartnerRecord;
  /**
   * Covers both answers: the quote button shows it as loading and the reject button is disabled by
   * it, so a rejection can't start while an answer is being sent.
   */
  busy: boolean;
  onQuote: () => void;
  onReject: () => void;
}

/** A customer who asks for a quote, with what was answered. */
export function RequestCard({ request, busy, onQuote, onReject }: RequestCardProps) {
  const name = customerName(request);
  return (
    <Card padded style={styles.card}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Words kind="cardTitle">{name}</Words>
          <Words kind="fact">{request.user?.email || 'No email shown'}</Words>
        </View>
        <Badge tone={toneOf(request)}>{request.status}</Badge>
      </View>
      <View style={styles.facts}>
        <Words kind="rowTitle">{request.listing?.title || 'Vehicle unavailable'}</Words>
        <Words kind="fact">{vehicleLine(request)}</Words>
        <Words kind="fact">{driverLine(request)}</Words>
      </View>
      {request.status === 'PENDING' ? (
        <SideBySide>
          <Button
            fullWidth
            size="sm"
            label="PROVIDE QUOTE"
            accessibilityLabel={`PROVIDE QUOTE: ${name}`}
            loading={busy}
            onPress={onQuote}
          />
          <Button
            fullWidth
            size="sm"
            variant="outline"
            label="REJECT"
            accessibilityLabel={`REJECT: ${name}`}
            disabled={busy}
            onPress={onReject}
          />
        </SideBySide>
      ) : null}
    </Card>
  );
}

/**
 * The texts start at a width of 160 and the row may wrap, so the badge moves to its own line when
 * 160, the gap of 8 and its own width don't fit side by side.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 8 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: 4 },
  facts: { gap: 4 },
});
