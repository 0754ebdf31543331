import { StyleSheet, View } from 'react-native';
import { ukDate } from '@/core/formats';
import { SALE_CANCELLATION_REASON_LABELS, type SaleCancellation } from '@/data/sales/saleCancellation';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { cancellationLook, cancellationRemarks } from './cancellationRules';
import { EvidenceFiles } from './EvidenceFiles';

interface CancellationCardProps {
  request: SaleCancellation;
  busy: boolean;
  onRespond: (decision: 'ACCEPT' | 'REJECT') => void;
  onWithdraw: () => void;
}

/** One side's request to call a sale off, and what the reader may do about it. */
export function CancellationCard({ request, busy, onRespond, onWithdraw }: CancellationCardProps) {
  const { listing, requestedByRole, createdAt, reason, details, evidence, viewer } = request;
  const { label, tone } = cancellationLook(request);
  const title = listing?.title || 'Vehicle sale';
  return (
    <Card padded style={styles.card}>
      <View style={styles.texts}>
        <Words kind="cardTitle">{title}</Words>
        <Words kind="fact">
          {`${requestedByRole === 'BUYER' ? 'Buyer' : 'Seller'} requested · ${ukDate(createdAt)}`}
        </Words>
        <Badge tone={tone}>{label}</Badge>
      </View>
      <View style={styles.texts}>
        <Words kind="caption">REASON</Words>
        <Words kind="rowTitle">{SALE_CANCELLATION_REASON_LABELS[reason] ?? ''}</Words>
        {details ? <Words>{details}</Words> : null}
      </View>
      {evidence?.length > 0 ? <EvidenceFiles files={evidence} /> : null}
      {request.linkedServiceJobs?.length > 0 ? (
        <StateNote
          tone="waiting"
          icon="warning-outline"
          text="Linked Brevanta work has progressed. Velostra admin must review this cancellation separately from the provider job."
        />
      ) : null}
      <Remark from="Other party" text={request.counterpartResponseNote} />
      <Remark from="Velostra" text={request.adminNote} />
      {cancellationRemarks(request).map((remark) => (
        <StateNote key={remark.text} {...remark} />
      ))}
      {viewer?.canRespond ? (
        <SideBySide least={100} style={styles.buttons}>
          <Button
            size="sm"
            fullWidth
            variant="outline"
            label="Decline"
            accessibilityHint={title}
            disabled={busy}
            onPress={() => onRespond('REJECT')}
            style={styles.button}
          />
          <Button
            size="sm"
            fullWidth
            variant="good"
            label="Agree & Cancel"
            accessibilityHint={title}
            loading={busy}
            onPress={() => onRespond('ACCEPT')}
            style={styles.button}
          />
        </SideBySide>
      ) : null}
      {viewer?.canWithdraw ? (
        <Button
          size="sm"
          fullWidth
          variant="ghost"
          label="Withdraw my request"
          accessibilityHint={title}
          loading={busy && !viewer.canRespond}
          disabled={busy}
          onPress={onWithdraw}
        />
      ) : null}
    </Card>
  );
}

const Remark = ({ from, text }: { from: string; text?: string | null }) =>
  text ? (
    <Words>
      <Words style={styles.from}>{`${from}: `}</Words>
      {text}
    </Words>
  ) : null;

const styles = StyleSheet.create({
  card: { gap: 16 },
  texts: { gap: 4 },
  buttons: { gap: 8 },
  // As high as the one beside it, whose label may take two lines.
  button: { flexGrow: 1, paddingHorizontal: 8 },
  from: { color: Colors.textPrimary },
});
