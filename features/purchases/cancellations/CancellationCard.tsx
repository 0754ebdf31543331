/*
 * Shows one cancellation request: who asked and when, the reason, the evidence, remarks from both
 * sides, and the buttons that this user may use. The wording of the badge and the extra remarks
 * comes from `cancellationRules`, while the server's `viewer` flags decide about the buttons. The
 * card changes nothing itself but passes each choice to its parent, which confirms and sends it.
 */
import { StyleSheet, View } from 'react-native';
import { formatNumericDate } from '@/core/formats';
import { SALE_CANCELLATION_REASON_LABELS, type SaleCancellation } from '@/data/sales/saleCancellation';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { cancellationBadge, cancellationRemarks } from './cancellationRules';
import { EvidenceFiles } from './EvidenceFiles';

interface CancellationCardProps {
  request: SaleCancellation;
  /**
   * True while either an answer or a withdrawal of this request is under way. It blocks all
   * buttons of the card, so that a second choice can't overtake the first.
   */
  busy: boolean;
  onRespond: (decision: 'ACCEPT' | 'REJECT') => void;
  onWithdraw: () => void;
}

/**
 * Without `viewer` the card is read-only, as both groups of buttons depend on its flags. If a user
 * may both respond and withdraw, only "Agree & Cancel" shows the loading state, and the withdraw
 * button is merely disabled, so two spinners never run at once. A reason without a known label
 * leaves its line blank instead of showing the raw code. The remarks use their text as key, so no
 * two of them may read the same.
 */
export function CancellationCard({ request, busy, onRespond, onWithdraw }: CancellationCardProps) {
  const { listing, requestedByRole, createdAt, reason, details, evidence, viewer } = request;
  const { label, tone } = cancellationBadge(request);
  // `||` also replaces an empty title. The buttons use this title as their hint, which tells
  // screen reader users which card a button belongs to.
  const title = listing?.title || 'Vehicle sale';
  return (
    <Card padded style={styles.card}>
      <View style={styles.texts}>
        <AppText kind="cardTitle">{title}</AppText>
        <AppText kind="fact">
          {`${requestedByRole === 'BUYER' ? 'Buyer' : 'Seller'} requested · ${formatNumericDate(createdAt)}`}
        </AppText>
        <Badge tone={tone}>{label}</Badge>
      </View>
      <View style={styles.texts}>
        <AppText kind="caption">REASON</AppText>
        <AppText kind="rowTitle">{SALE_CANCELLATION_REASON_LABELS[reason] ?? ''}</AppText>
        {details ? <AppText>{details}</AppText> : null}
      </View>
      {evidence?.length > 0 ? <EvidenceFiles files={evidence} /> : null}
      {request.linkedServiceJobs?.length > 0 ? (
        <StatusNote
          tone="waiting"
          icon="warning-outline"
          text="Linked Brevanta work has progressed. Velostra admin must review this cancellation separately from the provider job."
        />
      ) : null}
      <Remark from="Other party" text={request.counterpartResponseNote} />
      <Remark from="Velostra" text={request.adminNote} />
      {cancellationRemarks(request).map((remark) => (
        <StatusNote key={remark.text} {...remark} />
      ))}
      {viewer?.canRespond ? (
        <SideBySide minWidth={100} style={styles.buttons}>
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

/**
 * Renders nothing for a null, undefined or empty text, so the card can pass the notes on without
 * checking them first.
 */
const Remark = ({ from, text }: { from: string; text?: string | null }) =>
  text ? (
    <AppText>
      <AppText style={styles.from}>{`${from}: `}</AppText>
      {text}
    </AppText>
  ) : null;

const styles = StyleSheet.create({
  card: { gap: 16 },
  texts: { gap: 4 },
  buttons: { gap: 8 },
  // Makes buttons next to each other equally high, even if only one label takes two lines.
  button: { flexGrow: 1, paddingHorizontal: 8 },
  from: { color: Colors.textPrimary },
});
