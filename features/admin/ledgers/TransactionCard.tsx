/*
 * Shows one payment as a card: the payer with the amount, type, status and date, the listing,
 * notes about an unconfirmed fee or a report, and details that can be expanded. The decisions
 * about fees, reports and labels come from `ledgerRules`; the card only chooses how to display
 * them. Whether the details are open is up to the parent, which receives `onToggle`.
 */
import { StyleSheet, View } from 'react-native';
import { formatNumericDate } from '@/core/formats';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { StatusNote } from '@/ui/StatusNote';
import {
  type AdminTransaction,
  isReportPayment,
  isUnconfirmedFee,
  paymentAmount,
  paymentStatusLabel,
  paymentTypeLabel,
  personName,
  reportState,
} from './ledgerRules';
import { PersonRow } from './PersonRow';

/**
 * Looked up with the raw `status`, while the text beside it comes from `paymentStatusLabel`, which
 * gets the whole payment. Any other status falls back to the secondary text colour.
 */
const statusColors: Record<string, string> = { COMPLETED: Colors.success, FAILED: Colors.error };

interface TransactionCardProps {
  payment: AdminTransaction;
  isOpen: boolean;
  onToggle: () => void;
}

export function TransactionCard({ payment, isOpen, onToggle }: TransactionCardProps) {
  const { id, type, status, amount, createdAt, description, stripePaymentId, user, listing } = payment;
  const isRefund = type === 'REFUND';
  // The refund flag goes to the formatter as well as to the style, so a refund is both formatted
  // as one and shown in the error colour.
  const formattedAmount = paymentAmount(amount, isRefund);
  // Used in the label of the account row and as the hint of the toggle. The toggle's own text is
  // the same on each card, so a screen reader user needs the name and amount to tell the cards
  // apart.
  const payer = `${personName(user)}, ${formattedAmount}`;
  const hasReport = isReportPayment(payment);
  // A report payment can lack its listing, and then there is no state to show. `hasReport` stays
  // separate because the note in the details depends only on the kind of payment: without a
  // listing, the status note is left out but that one still appears.
  const report = hasReport && listing ? reportState(listing) : null;
  return (
    <Card padded style={styles.card}>
      <PersonRow
        person={user}
        title={personName(user)}
        note={user?.email || 'No email recorded'}
        figure={
          <AppText kind="figure" style={isRefund && { color: Colors.error }}>
            {formattedAmount}
          </AppText>
        }
        label={`View account of ${payer}`}
        disabledLabel={payer}
      />
      <View style={styles.facts}>
        <Badge kind="standard">{paymentTypeLabel(type)}</Badge>
        <AppText kind="caption" style={{ color: statusColors[status] ?? Colors.textSecondary }}>
          {paymentStatusLabel(payment)}
        </AppText>
        <AppText kind="fact">{formatNumericDate(createdAt)}</AppText>
      </View>
      {listing ? (
        <AppText kind="rowTitle" numberOfLines={2}>
          {listing.title}
        </AppText>
      ) : null}
      {isUnconfirmedFee(payment) ? (
        <AppText kind="note" style={styles.warning}>
          Payment not confirmed by Stripe — do not count as received.
        </AppText>
      ) : null}
      {report ? (
        <StatusNote
          tone={report.isDone ? 'good' : 'waiting'}
          icon={report.isDone ? 'shield-checkmark-outline' : 'time-outline'}
          text={report.text}
        />
      ) : null}
      <Pressable
        role="button"
        accessibilityHint={payer}
        aria-expanded={isOpen}
        onPress={onToggle}
        style={styles.toggle}
      >
        <AppText kind="rowTitle">{isOpen ? 'Hide details' : 'Show payment details'}</AppText>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={Colors.textMuted} />
      </Pressable>
      {isOpen ? (
        <View style={styles.details}>
          <AppText selectable kind="note">{`Transaction ID: ${id}`}</AppText>
          <AppText selectable kind="note">{`Stripe reference: ${stripePaymentId || '—'}`}</AppText>
          <AppText kind="note">{`Description: ${description || '—'}`}</AppText>
          {hasReport ? (
            <AppText kind="note" style={styles.warning}>
              Report upload and preparation actions remain pending in the native admin editor. This screen
              never modifies payments or reports.
            </AppText>
          ) : null}
        </View>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  warning: { color: Colors.warningLight },
  toggle: { minHeight: 44, alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 6 },
  details: { gap: 4 },
});
