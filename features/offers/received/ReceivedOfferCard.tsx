import { StyleSheet, View } from 'react-native';
import { personInitials } from '@/core/session/accountMapping';
import { hasReachedLimit } from '@/data/offers/counterRules';
import { agreedPrice, isDealerOfferRespondable, type Offer } from '@/data/offers/offer';
import { buyerName } from '@/features/offers/negotiation/answerTexts';
import { CounterLedger } from '@/features/offers/negotiation/CounterLedger';
import { hasCounters } from '@/features/offers/negotiation/ledger';
import { OfferButtons } from '@/features/offers/negotiation/OfferButtons';
import { OfferAge, OfferFigures } from '@/features/offers/negotiation/OfferFigures';
import { Badge } from '@/ui/Badge';
import { InitialsMark } from '@/ui/InitialsMark';
import { lines } from '@/ui/lines';
import { StateCard } from '@/ui/StateCard';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { receivedOfferLook, receivedOfferNews } from './receivedOffers';
import type { ReceivedOffers } from './useReceivedOffers';

interface ReceivedOfferCardProps {
  offer: Offer;
  offers: ReceivedOffers;
}

/** What a buyer offers for one of the person's vehicles, and every answer to it. */
export function ReceivedOfferCard({ offer, offers }: ReceivedOfferCardProps) {
  const { status, amount, listing, buyer } = offer;
  const { label, tone } = receivedOfferLook(offer);
  const news = receivedOfferNews(offer);
  const name = buyerName(offer);
  const isBusy = offers.isBusy(offer.id);
  const isAgreed = status === 'ACCEPTED';
  const isSold = listing?.status === 'SOLD';
  const canCounter = !hasReachedLimit(offer, 'SELLER');

  return (
    <StateCard tone={tone} style={styles.card}>
      <View style={styles.top}>
        <InitialsMark initials={personInitials(buyer)} />
        <View style={styles.person}>
          <Words kind="rowTitle">{name}</Words>
          {buyer?.email && (offers.isDealer || isAgreed) ? (
            <Words kind="fact" numberOfLines={lines(1)}>
              {buyer.email}
            </Words>
          ) : null}
          <Badge tone={tone}>{label}</Badge>
        </View>
        <OfferAge since={offer.createdAt} />
      </View>
      <View>
        <OfferFigures
          wantsMore
          pence="asGiven"
          label={isAgreed ? 'AGREED PRICE' : undefined}
          amount={isAgreed ? agreedPrice(offer) : amount}
          compared={listing?.price}
          comparedWith="vs asking"
        />
        <Words kind="note">{listing?.title ?? 'Your listing'}</Words>
      </View>
      {offer.message ? (
        <Words kind="note" style={styles.message}>
          {`“${offer.message}”`}
        </Words>
      ) : null}
      {hasCounters(offer) ? <CounterLedger offer={offer} viewerRole="SELLER" /> : null}
      {news ? <StateNote {...news} /> : null}
      {isDealerOfferRespondable(offer) ? (
        <>
          {canCounter ? null : (
            <StateNote
              tone="waiting"
              icon="lock-closed-outline"
              text="Counter limit reached — Accept or Decline."
            />
          )}
          <OfferButtons
            about={name}
            disabled={isBusy}
            buttons={[
              { label: 'Decline', variant: 'outline', onPress: () => offers.answer(offer, 'REJECTED') },
              canCounter && {
                label: 'Counter',
                variant: 'outline',
                onPress: () => offers.countering.open(offer),
              },
              { label: 'Accept', loading: isBusy, onPress: () => offers.answer(offer, 'ACCEPTED') },
            ]}
          />
        </>
      ) : null}
      {isAgreed ? (
        <>
          {isSold ? (
            <StateNote tone="good" icon="checkmark-circle-outline" text="Vehicle already sold" />
          ) : (
            <OfferButtons
              about={name}
              buttons={[
                {
                  label: 'Message',
                  variant: 'outline',
                  loading: offers.isOpeningChat(offer.id),
                  onPress: () => offers.message(offer),
                },
                { label: 'Mark as Sold', onPress: () => offers.selling.open(offer) },
              ]}
            />
          )}
          <OfferButtons
            about={name}
            disabled={isBusy}
            buttons={[
              {
                label: 'Request Cancellation',
                variant: 'ghost',
                onPress: () => offers.cancelling.open(offer),
              },
            ]}
          />
        </>
      ) : null}
    </StateCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingVertical: 16 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  person: { flex: 1, gap: 4 },
  message: { fontStyle: 'italic' },
});
