/*
 * Shows one offer from the seller's side, with the blocks that fit its state: reply buttons while
 * `isDealerOfferRespondable` holds, and sale and cancellation buttons once it is accepted. The
 * card keeps no state of its own. Its buttons either call `offers.respond` directly or hand the
 * offer to a sheet in `offers`. `ReceivedOfferSheets` draws the sold sheet from that same object,
 * so both need to get the same one.
 */
import { StyleSheet, View } from 'react-native';
import { getPersonInitials } from '@/core/session/accountMapping';
import { hasReachedCounterLimit } from '@/data/offers/counterRules';
import { agreedPrice, isDealerOfferRespondable, type Offer } from '@/data/offers/offer';
import { CounterLedger } from '@/features/offers/negotiation/CounterLedger';
import { hasCounters } from '@/features/offers/negotiation/ledger';
import { OfferActions } from '@/features/offers/negotiation/OfferActions';
import { OfferAge } from '@/features/offers/negotiation/OfferAge';
import { OfferPrice } from '@/features/offers/negotiation/OfferPrice';
import { buyerName } from '@/features/offers/negotiation/responseTexts';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Badge } from '@/ui/Badge';
import { limitLines } from '@/ui/limitLines';
import { StatusCard } from '@/ui/StatusCard';
import { StatusNote } from '@/ui/StatusNote';
import { receivedOfferBadge, receivedOfferNotice } from './receivedOffers';
import type { ReceivedOffers } from './useReceivedOffers';

interface ReceivedOfferCardProps {
  offer: Offer;
  offers: ReceivedOffers;
}

/**
 * The buyer's email depends on who is looking. A dealership sees it at any status, but another
 * seller sees it only after accepting, so a pending offer shows just the name.
 */
export function ReceivedOfferCard({ offer, offers }: ReceivedOfferCardProps) {
  const { status, amount, listing, buyer } = offer;
  // The same tone colours the badge and the whole card, which keeps the two in step.
  const { label, tone } = receivedOfferBadge(offer);
  const notice = receivedOfferNotice(offer);
  const name = buyerName(offer);
  // Busy is asked by offer id, so a reply in progress is tied to its own card.
  const isBusy = offers.isBusy(offer.id);
  // Acceptance also changes the price shown: `agreedPrice(offer)` under "AGREED PRICE" replaces
  // the offer's first `amount`, which may differ after counters.
  const isAgreed = status === 'ACCEPTED';
  // An offer without a listing counts as not sold, so an accepted one still shows "Mark as Sold".
  const isSold = listing?.status === 'SOLD';
  // The limit is checked for the seller's side. Once it is reached, `canCounter &&` puts `false`
  // in the button list instead of the Counter button, and a note explains why. Decline and Accept
  // stay.
  const canCounter = !hasReachedCounterLimit(offer, 'SELLER');

  return (
    <StatusCard tone={tone} style={styles.card}>
      <View style={styles.top}>
        <Avatar initials={getPersonInitials(buyer)} />
        <View style={styles.person}>
          <AppText kind="rowTitle">{name}</AppText>
          {buyer?.email && (offers.isDealer || isAgreed) ? (
            <AppText kind="fact" numberOfLines={limitLines(1)}>
              {buyer.email}
            </AppText>
          ) : null}
          <Badge tone={tone}>{label}</Badge>
        </View>
        <OfferAge since={offer.createdAt} />
      </View>
      <View>
        <OfferPrice
          isHigherBetter
          pence="asGiven"
          label={isAgreed ? 'AGREED PRICE' : undefined}
          amount={isAgreed ? agreedPrice(offer) : amount}
          comparedAmount={listing?.price}
          comparisonLabel="vs asking"
        />
        <AppText kind="note">{listing?.title ?? 'Your listing'}</AppText>
      </View>
      {offer.message ? (
        <AppText kind="note" style={styles.message}>
          {`“${offer.message}”`}
        </AppText>
      ) : null}
      {hasCounters(offer) ? <CounterLedger offer={offer} viewerRole="SELLER" /> : null}
      {notice ? <StatusNote {...notice} /> : null}
      {isDealerOfferRespondable(offer) ? (
        <>
          {canCounter ? null : (
            <StatusNote
              tone="waiting"
              icon="lock-closed-outline"
              text="Counter limit reached — Accept or Decline."
            />
          )}
          <OfferActions
            accessibilityHint={name}
            disabled={isBusy}
            buttons={[
              { label: 'Decline', variant: 'outline', onPress: () => offers.respond(offer, 'REJECTED') },
              canCounter && {
                label: 'Counter',
                variant: 'outline',
                // Unlike Decline and Accept, this doesn't call `respond`: the offer goes to the
                // counter sheet first.
                onPress: () => offers.counterSheet.open(offer),
              },
              { label: 'Accept', loading: isBusy, onPress: () => offers.respond(offer, 'ACCEPTED') },
            ]}
          />
        </>
      ) : null}
      {isAgreed ? (
        <>
          {isSold ? (
            <StatusNote tone="good" icon="checkmark-circle-outline" text="Vehicle already sold" />
          ) : (
            <OfferActions
              accessibilityHint={name}
              buttons={[
                {
                  label: 'Message',
                  variant: 'outline',
                  loading: offers.isOpeningChat(offer.id),
                  // This button's loading state comes from `isOpeningChat`, whereas the
                  // cancellation button below goes by `isBusy`.
                  onPress: () => offers.openChat(offer),
                },
                { label: 'Mark as Sold', onPress: () => offers.soldSheet.open(offer) },
              ]}
            />
          )}
          <OfferActions
            accessibilityHint={name}
            disabled={isBusy}
            buttons={[
              {
                label: 'Request Cancellation',
                variant: 'ghost',
                // This sits outside the `isSold` choice, so an accepted offer has it both before
                // and after the sale.
                onPress: () => offers.cancellationSheet.open(offer),
              },
            ]}
          />
        </>
      ) : null}
    </StatusCard>
  );
}

/**
 * `flex: 1` on `person` gives the name and email the width left between the avatar and the offer's
 * age.
 */
const styles = StyleSheet.create({
  card: { gap: 12, paddingVertical: 16 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  person: { flex: 1, gap: 4 },
  message: { fontStyle: 'italic' },
});
