/*
 * Lays out one pending handover for an administrator: the vehicle, both people, the bid, the fees,
 * the payout and the proof. The wording and the choice of payout come from `handoverRules`, so
 * this component decides little itself. The controls arrive as `children` and stand last, below
 * the bank details and the proof that the decision rests on.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatTimestamp, joinFacts } from '@/core/formats';
import { formatAdminPrice } from '@/features/admin/kit/adminFormats';
import { isPdfUrl, openExternalUrl } from '@/features/admin/kit/adminLinks';
import { LabelledValue } from '@/features/admin/kit/LabelledValue';
import { VehicleHeader } from '@/features/admin/kit/VehicleHeader';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { Radius } from '@/ui/tokens';
import { feeRows, formatName, handoverTitle, type PendingHandover, payoutState } from './handoverRules';

interface HandoverCardProps {
  handover: PendingHandover;
  /** The controls to approve or reject the proof. */
  children: ReactNode;
}

/**
 * The listing, its seller and the winner can each be missing. They are read with optional chaining
 * and have fallbacks, such as "Vehicle" for the title and a dash for a name, so an incomplete
 * handover still renders.
 */
export function HandoverCard({ handover, children }: HandoverCardProps) {
  // The amounts in the fee breakdown come from the price list and are the same for every handover.
  // Only the line below them depends on `buyerFeePaid`, and an undefined value reads as "not yet
  // paid".
  const { listing, winner, winningBidAmount, buyerFeePaid, handoverSubmittedAt } = handover;
  const seller = listing?.seller;
  // One result drives both the note and the bank details, so they can't disagree. A seller with an
  // account number but no completed Stripe onboarding gets `isManual: true`, and the details
  // appear as selectable text for copying. The account line needs no dash as a fallback, because
  // `isManual` implies a number that isn't empty. With Stripe connected, the details stay hidden
  // even if they exist.
  const payout = payoutState(seller);
  return (
    <Card padded style={styles.card}>
      <VehicleHeader photo={listing?.images?.[0]} title={handoverTitle(handover)}>
        <AppText kind="fact">{joinFacts([listing?.year, listing?.make, listing?.model])}</AppText>
        <Badge kind="featured">Pending review</Badge>
      </VehicleHeader>
      <SideBySide>
        <PersonCell label="Seller" person={seller} />
        <PersonCell label="Winner / Buyer" person={winner} />
      </SideBySide>
      <LabelledValue label="Winning Bid">
        <AppText kind="figure" style={styles.good}>
          {formatAdminPrice(winningBidAmount)}
        </AppText>
      </LabelledValue>
      <View style={styles.part}>
        <AppText kind="caption">Fee Breakdown</AppText>
        {feeRows.map(({ label, amount, isForSeller }) => (
          <View key={label} style={styles.fee}>
            <AppText kind="note" style={styles.feeLabel}>
              {label}
            </AppText>
            <AppText kind="tableFigure" style={isForSeller && styles.good}>
              {amount}
            </AppText>
          </View>
        ))}
        <AppText kind="fact">{`Buyer fee ${buyerFeePaid ? 'paid' : 'not yet paid'}`}</AppText>
      </View>
      <StatusNote tone={payout.tone} icon="card-outline" text={payout.text} />
      {payout.isManual ? (
        <View>
          <AppText selectable kind="tableFigure">{`Name: ${seller?.bankAccountName || '—'}`}</AppText>
          <AppText selectable kind="tableFigure">{`Sort Code: ${seller?.bankSortCode || '—'}`}</AppText>
          <AppText selectable kind="tableFigure">{`Account: ${seller?.bankAccountNumber}`}</AppText>
        </View>
      ) : null}
      <View style={styles.part}>
        <AppText kind="caption">Proof Submitted</AppText>
        <Proof url={handover.handoverProofUrl} />
        {handoverSubmittedAt ? (
          <AppText kind="fact">{`Submitted ${formatTimestamp(handoverSubmittedAt)}`}</AppText>
        ) : null}
      </View>
      {children}
    </Card>
  );
}

/**
 * Serves both people: a seller has the fields of the winner's type plus the payout fields, so it
 * fits this prop too.
 */
const PersonCell = ({ label, person }: { label: string; person: PendingHandover['winner'] }) => (
  <LabelledValue label={label}>
    <AppText kind="rowTitle">{formatName(person)}</AppText>
    {person?.email ? <AppText kind="fact">{person.email}</AppText> : null}
  </LabelledValue>
);

/**
 * Shows the proof as a single link, so a tap on the preview opens the file just like a tap on the
 * text.
 */
function Proof({ url }: { url: string | null | undefined }) {
  // An empty string counts as no proof, like null and undefined. After this line `url` is a string
  // with content, so the link has something to open.
  if (!url) return <AppText kind="note">No proof file attached.</AppText>;
  // A PDF can't be drawn as a photo, so it gets no preview, but the link row below stays.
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
        <AppText kind="rowTitle" style={styles.link}>
          View Handover Proof
        </AppText>
      </View>
    </Pressable>
  );
}

/**
 * `open` keeps a minimum height of 44, so the link remains easy to tap when a PDF leaves it
 * without a preview.
 */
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
