/*
 * Presents one quote request as a card with the customer, the vehicle and the state of the quote.
 * The wording of the lines and the badge colour come from helpers in partnerRecords. The card
 * keeps no state: it reports presses to the dashboard, which passes the changed request back in.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SideBySide } from '@/ui/SideBySide';
import type { LegacyPartnerRecord } from './partnerApi';
import { customerName, driverAndQuoteLine, getTone, priceAndDateLine } from './partnerRecords';

interface QuoteRequestCardProps {
  request: LegacyPartnerRecord;
  /**
   * True while an answer to this request is being sent. One button then shows progress and the
   * other is disabled, so a quote and a rejection can't overlap.
   */
  busy: boolean;
  onQuote: () => void;
  onReject: () => void;
}

export function QuoteRequestCard({ request, busy, onQuote, onReject }: QuoteRequestCardProps) {
  // Also goes into the accessibility labels, because the visible "REJECT" is the same on every
  // card. Screen readers hear whose request a button answers. The buttons exist only for PENDING
  // requests, so an answered one can't be answered again here.
  const name = customerName(request);
  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <View style={styles.texts}>
          <AppText kind="cardTitle">{name}</AppText>
          <AppText kind="fact">{request.user?.email || 'No email shown'}</AppText>
        </View>
        <Badge tone={getTone(request)}>{request.status}</Badge>
      </View>
      <View style={styles.facts}>
        <AppText kind="rowTitle">{request.listing?.title || 'Vehicle unavailable'}</AppText>
        <AppText kind="fact">{priceAndDateLine(request)}</AppText>
        <AppText kind="fact">{driverAndQuoteLine(request)}</AppText>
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

const styles = StyleSheet.create({
  card: { gap: 12 },
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 8 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: 4 },
  facts: { gap: 4 },
});
