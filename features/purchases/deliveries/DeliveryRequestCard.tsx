import { StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import type { DeliveryRequest, DeliveryRequestStatus } from '@/data/deliveries/deliveryRequestsApi';
import { Badge, type Tone, toneLook } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { DeleteButton } from '@/ui/DeleteButton';
import { Ionicons } from '@/ui/icons';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';

const tones: Record<DeliveryRequestStatus, Tone> = {
  PENDING: 'waiting',
  ACCEPTED: 'good',
  DECLINED: 'over',
  CANCELLED: 'over',
  COMPLETED: 'planned',
};

interface DeliveryRequestCardProps {
  request: DeliveryRequest;
  title: string;
  busy: boolean;
  onCancel: () => void;
  onComplete: () => void;
}

/** What the buyer has asked a seller to bring them. */
export function DeliveryRequestCard({
  request,
  title,
  busy,
  onCancel,
  onComplete,
}: DeliveryRequestCardProps) {
  const { deliveryAddress, deliveryNotes, distanceMiles, estimatedCostGbp } = request;
  const status = request.status in tones ? request.status : 'PENDING';
  const { street, city, postcode } = deliveryAddress;
  return (
    <Card style={[styles.card, { borderLeftColor: toneLook(tones[status]).ink }]}>
      <View style={styles.top}>
        <Words kind="cardTitle" style={styles.title}>
          {title}
        </Words>
        <Badge tone={tones[status]}>{status}</Badge>
      </View>
      <SideBySide>
        <Fact label="DISTANCE" value={`${Math.round(distanceMiles)} mi`} />
        <Fact label="EST. COST" value={formatPounds(estimatedCostGbp)} />
      </SideBySide>
      <View style={styles.address}>
        <Ionicons name="location-outline" size={18} color={Colors.textMuted} />
        <Words kind="note" numberOfLines={2} style={styles.place}>
          {[street, city, postcode].filter(Boolean).join(', ')}
        </Words>
      </View>
      {deliveryNotes ? (
        <Words kind="note" numberOfLines={2} style={styles.notes}>
          {`“${deliveryNotes}”`}
        </Words>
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
          icon={<Ionicons name="checkmark" size={18} color={Colors.onAccent} />}
          iconPosition="left"
          loading={busy}
          onPress={onComplete}
        />
      ) : null}
    </Card>
  );
}

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.fact}>
    <Words kind="caption">{label}</Words>
    <Words kind="figure">{value}</Words>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 12, paddingVertical: 16, paddingLeft: 14, paddingRight: 16, borderLeftWidth: 3 },
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 8 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
  fact: { gap: 4 },
  address: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  place: { flex: 1 },
  notes: { fontStyle: 'italic' },
});
