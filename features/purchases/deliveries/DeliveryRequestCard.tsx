/*
 * Shows one delivery request with its distance, estimated cost, address and notes, and offers the
 * one step its status allows. A pending request can be cancelled and an accepted one marked
 * complete, while the others have no button. The parent carries out both steps and reports back
 * through `busy`.
 */
import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import {
  type DeliveryRequest,
  type DeliveryRequestStatus,
  formatAddress,
  formatDeliveryDistance,
} from '@/data/deliveries/deliveryRequestsApi';
import { AppText } from '@/ui/AppText';
import { Badge, type Tone } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { DeleteButton } from '@/ui/DeleteButton';
import { FigureCells } from '@/ui/FigureCells';
import { Ionicons } from '@/ui/icons';
import { StatusCard } from '@/ui/StatusCard';

/**
 * Also serves as the list of known statuses for the check in the card, so a new status needs an
 * entry here to appear under its own name.
 */
const tones: Record<DeliveryRequestStatus, Tone> = {
  PENDING: 'waiting',
  ACCEPTED: 'good',
  DECLINED: 'over',
  CANCELLED: 'over',
  COMPLETED: 'planned',
};

interface DeliveryRequestCardProps {
  request: DeliveryRequest;
  /**
   * Passed in separately because a request may come without its listing's title. It also tells
   * screen readers which request a button belongs to.
   */
  title: string;
  /**
   * One flag is enough for both buttons, since a status never shows more than one of them.
   */
  busy: boolean;
  onCancel: () => void;
  onComplete: () => void;
}

/** A delivery request that the user has sent to a seller. */
export function DeliveryRequestCard({
  request,
  title,
  busy,
  onCancel,
  onComplete,
}: DeliveryRequestCardProps) {
  const { deliveryAddress, deliveryNotes, estimatedCostGbp } = request;
  // An unknown status is displayed as PENDING, so that there is always a tone for it. The buttons
  // below test `request.status` itself, so such a request gets the badge but no cancel button.
  const status = request.status in tones ? request.status : 'PENDING';
  return (
    <StatusCard tone={tones[status]} style={styles.card}>
      <View style={styles.top}>
        <AppText kind="cardTitle" style={styles.title}>
          {title}
        </AppText>
        <Badge tone={tones[status]}>{status}</Badge>
      </View>
      <FigureCells
        cells={[
          { label: 'DISTANCE', value: formatDeliveryDistance(request) || '—' },
          { label: 'EST. COST', value: formatPounds(estimatedCostGbp) },
        ]}
      />
      <View style={styles.address}>
        <Ionicons name="location-outline" size={18} color={Colors.textMuted} />
        <AppText kind="note" style={styles.place}>
          {formatAddress(deliveryAddress)}
        </AppText>
      </View>
      {deliveryNotes ? (
        <AppText kind="note" style={styles.notes}>
          {`“${deliveryNotes}”`}
        </AppText>
      ) : null}
      {request.status === 'PENDING' ? (
        <DeleteButton
          size="sm"
          fullWidth
          label="Cancel request"
          accessibilityHint={title}
          loading={busy}
          onPress={onCancel}
        />
      ) : null}
      {request.status === 'ACCEPTED' ? (
        <Button
          size="sm"
          fullWidth
          label="Mark complete"
          accessibilityHint={title}
          icon="checkmark"
          loading={busy}
          onPress={onComplete}
        />
      ) : null}
    </StatusCard>
  );
}

/**
 * The title asks for 160 and the badge moves to a second line when both don't fit. With a badge 90
 * wide, 160 + 8 + 90 = 258 fits a row of 300, and the title grows to 202. In a row of 240 the
 * badge wraps.
 */
const styles = StyleSheet.create({
  card: { gap: 12, paddingVertical: 16 },
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 8 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
  address: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  place: { flex: 1 },
  notes: { fontStyle: 'italic' },
});
