import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { factLine, ukInstant } from '@/core/formats';
import { adminPrice } from '@/features/admin/kit/adminFormats';
import { isPdfUrl, openExternalUrl } from '@/features/admin/kit/adminLinks';
import { LabelledValue } from '@/features/admin/kit/LabelledValue';
import { VehicleHead } from '@/features/admin/kit/VehicleHead';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { SideBySide } from '@/ui/SideBySide';
import { StateNote } from '@/ui/StateNote';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { feeRows, handoverTitle, nameOf, type PendingHandover, payoutState } from './handoverRules';

interface HandoverCardProps {
  handover: PendingHandover;
  /** What can be decided. */
  children: ReactNode;
}

/** A vehicle that has been handed over, with its proof and how the seller is paid. */
export function HandoverCard({ handover, children }: HandoverCardProps) {
  const { listing, winner, winningBidAmount, buyerFeePaid, handoverSubmittedAt } = handover;
  const seller = listing?.seller;
  const payout = payoutState(seller);
  return (
    <Card padded style={styles.card}>
      <VehicleHead photo={listing?.images?.[0]} title={handoverTitle(handover)}>
        <Words kind="fact">{factLine([listing?.year, listing?.make, listing?.model])}</Words>
        <Badge kind="featured">Pending review</Badge>
      </VehicleHead>
      <SideBySide>
        <PersonCell label="Seller" person={seller} />
        <PersonCell label="Winner / Buyer" person={winner} />
      </SideBySide>
      <LabelledValue label="Winning Bid">
        <Words kind="figure" style={styles.good}>
          {adminPrice(winningBidAmount)}
        </Words>
      </LabelledValue>
      <View style={styles.part}>
        <Words kind="caption">Fee Breakdown</Words>
        {feeRows.map(({ label, amount, isForSeller }) => (
          <View key={label} style={styles.fee}>
            <Words kind="note" style={styles.feeLabel}>
              {label}
            </Words>
            <Words kind="tableFigure" style={isForSeller && styles.good}>
              {amount}
            </Words>
          </View>
        ))}
        <Words kind="fact">{`Buyer fee ${buyerFeePaid ? 'paid' : 'not yet paid'}`}</Words>
      </View>
      <StateNote tone={payout.tone} icon="card-outline" text={payout.line} />
      {payout.isManual ? (
        <View>
          <Words selectable kind="tableFigure">{`Name: ${seller?.bankAccountName || '—'}`}</Words>
          <Words selectable kind="tableFigure">{`Sort Code: ${seller?.bankSortCode || '—'}`}</Words>
          <Words selectable kind="tableFigure">{`Account: ${seller?.bankAccountNumber}`}</Words>
        </View>
      ) : null}
      <View style={styles.part}>
        <Words kind="caption">Proof Submitted</Words>
        <Proof url={handover.handoverProofUrl} />
        {handoverSubmittedAt ? (
          <Words kind="fact">{`Submitted ${ukInstant(handoverSubmittedAt)}`}</Words>
        ) : null}
      </View>
      {children}
    </Card>
  );
}

const PersonCell = ({ label, person }: { label: string; person: PendingHandover['winner'] }) => (
  <LabelledValue label={label}>
    <Words kind="rowTitle">{nameOf(person)}</Words>
    {person?.email ? <Words kind="fact">{person.email}</Words> : null}
  </LabelledValue>
);

function Proof({ url }: { url: string | null | undefined }) {
  if (!url) return <Words kind="note">No proof file attached.</Words>;
  return (
    <Pressable
      role="link"
      aria-label="View handover proof"
      onPress={() => void openExternalUrl(url)}
      style={styles.proof}
    >
      {isPdfUrl(url) ? null : (
        <Photo uri={url} fit="cover" icon="document-text-outline" style={styles.preview} />
      )}
      <View style={styles.open}>
        <Ionicons name="open-outline" size={18} color={Colors.infoLight} />
        <Words kind="rowTitle" style={styles.link}>
          View Handover Proof
        </Words>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  part: { gap: 8, paddingTop: 16, borderTopWidth: 1, borderTopColor: Colors.border },
  fee: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  feeLabel: { flex: 1 },
  good: { color: Colors.success },
  proof: { gap: 4 },
  preview: { width: '100%', height: 180, borderRadius: Radius.inline },
  open: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  link: { color: Colors.infoLight },
});
