/*
 * Draws one offer that the buyer has made as a card: a vehicle header, the prices, the counter
 * history, a notice and the buttons that the offer's state allows. Badge, notice and response
 * rights are worked out on each render from `offer`, `isDealer` and one shared `now`, so the card
 * keeps no copy of the offer that could go stale. The buttons hand the offer to `offers`, which
 * does the work, reports what is busy and opens the sheets. Those sheets are rendered elsewhere,
 * so they don't depend on this card staying mounted.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLatestPassedTime } from '@/core/useNow';
import { agreedPrice, isNoLongerRespondable, type Offer } from '@/data/offers/offer';
import { CounterLedger } from '@/features/offers/negotiation/CounterLedger';
import { hasCounters } from '@/features/offers/negotiation/ledger';
import { OfferActions } from '@/features/offers/negotiation/OfferActions';
import { OfferAge } from '@/features/offers/negotiation/OfferAge';
import { OfferPrice } from '@/features/offers/negotiation/OfferPrice';
import type { Negotiations } from '@/features/offers/negotiation/useNegotiations';
import { CompletePurchaseButton } from '@/features/purchases/shared/CompletePurchaseButton';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { MediaRow } from '@/ui/MediaRow';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { StatusCard } from '@/ui/StatusCard';
import { StatusNote } from '@/ui/StatusNote';
import { Radius } from '@/ui/tokens';
import { getCounterState, madeOfferBadge, madeOfferNotice } from './madeOffers';

interface MadeOfferCardProps {
  offer: Offer;
  offers: Negotiations;
  /**
   * Changes button labels and notice wording, and also behaviour: for a dealer, an expired counter
   * can't be answered, while a private buyer may still try.
   */
  isDealer?: boolean;
  /**
   * Without this callback there is no Amend button. With it, the button still disappears once
   * `isNoLongerRespondable(offer)` is true.
   */
  onAmend?: () => void;
  /**
   * Shown at the bottom of the card, below the buttons, for every status.
   */
  children?: ReactNode;
}

/**
 * `status` and `canRespond` select the buttons: PENDING gives Amend and Withdraw, an answerable
 * counter gives Decline, Accept and possibly Counter Back, and ACCEPTED gives purchase, chat and
 * cancellation.
 */
export function MadeOfferCard({ offer, offers, isDealer = false, onAmend, children }: MadeOfferCardProps) {
  const { id, status, amount, sellerCounterAmount, listing, listingId, counterExpiresAt } = offer;
  // `Date.parse('')` is `NaN`, so an offer without an expiry still passes an array of one entry.
  // The notice and the counter state both get this `now`, so they can't disagree about whether the
  // counter has expired.
  const now = useLatestPassedTime([Date.parse(counterExpiresAt ?? '')]);
  // The badge also reads PENDING for an unknown status. The Amend and Withdraw row tests `status`
  // itself, so it stays hidden then.
  const { label, tone } = madeOfferBadge(offer);
  const notice = madeOfferNotice(offer, isDealer, now);
  // `canCounter` is true only together with `canRespond`, which is why Counter Back can be nested
  // inside the response buttons.
  const { canRespond, canCounter } = getCounterState(offer, isDealer, now);
  const title = listing?.title ?? 'Vehicle listing';
  const isBusy = offers.isBusy(id);

  // With an offer of 8000 and a counter of 9500, the counter row adds a difference of +£1,500.00.
  // After acceptance, the agreed price gets its own row only if it differs from `amount`: 9500 is
  // shown, but an offer accepted at 8000 would just repeat the first row.
  return (
    <StatusCard tone={tone} style={styles.card}>
      <Pressable
        role="button"
        aria-label={`View ${title}`}
        disabled={!listingId}
        onPress={() => listingId && offers.openVehicle(listingId)}
      >
        <MediaRow picture={<Photo uri={listing?.images[0] ?? null} style={styles.photo} />}>
          <View style={styles.texts}>
            <AppText kind="rowTitle">{title}</AppText>
            <View style={styles.state}>
              <Badge tone={tone}>{label}</Badge>
              <OfferAge since={offer.createdAt} suffix=" ago" />
            </View>
          </View>
        </MediaRow>
      </Pressable>
      <OfferPrice label="YOUR OFFER" amount={amount} pence="always" />
      {status === 'COUNTERED' && sellerCounterAmount !== null ? (
        <OfferPrice
          label="SELLER’S COUNTER"
          amount={sellerCounterAmount}
          pence="always"
          comparedAmount={amount}
          comparisonLabel="vs your offer"
        />
      ) : null}
      {status === 'ACCEPTED' && agreedPrice(offer) !== amount ? (
        <OfferPrice label="AGREED PRICE" amount={agreedPrice(offer)} pence="always" />
      ) : null}
      {hasCounters(offer) ? <CounterLedger offer={offer} /> : null}
      {notice ? <StatusNote {...notice} /> : null}
      {status === 'PENDING' ? (
        <OfferActions
          accessibilityHint={title}
          buttons={[
            onAmend &&
              !isNoLongerRespondable(offer) && { label: 'Amend', variant: 'outline', onPress: onAmend },
            {
              label: 'Withdraw',
              variant: 'outline',
              loading: isBusy,
              // Unlike Amend, Withdraw stays available when the listing can no longer be responded
              // to.
              onPress: () => offers.withdraw(offer),
            },
          ]}
        />
      ) : null}
      {canRespond ? (
        <>
          <OfferActions
            accessibilityHint={title}
            disabled={isBusy}
            buttons={[
              {
                label: isDealer ? 'Decline Counter' : 'Decline',
                variant: 'outline',
                onPress: () => offers.respond(offer, 'REJECTED'),
              },
              {
                label: isDealer ? 'Accept Counter' : 'Accept',
                loading: isBusy,
                onPress: () => offers.respond(offer, 'ACCEPTED'),
              },
            ]}
          />
          {canCounter ? (
            <OfferActions
              accessibilityHint={title}
              disabled={isBusy}
              buttons={[
                {
                  label: 'Counter Back',
                  variant: 'outline',
                  icon: <Ionicons name="return-up-back-outline" size={18} color={Colors.textMuted} />,
                  // Only opens the sheet. The counter is sent from there, after the buyer has
                  // entered an amount.
                  onPress: () => offers.counterSheet.open(offer),
                },
              ]}
            />
          ) : null}
        </>
      ) : null}
      {status === 'ACCEPTED' ? (
        <>
          {listing?.status === 'OFFER_ACCEPTED' && listingId ? (
            <CompletePurchaseButton listingId={listingId} onCompleted={offers.list.reload} />
          ) : null}
          <OfferActions
            accessibilityHint={title}
            buttons={[
              {
                label: 'Message Seller',
                variant: 'outline',
                loading: offers.isOpeningChat(id),
                onPress: () => offers.openChat(offer),
              },
              {
                label: 'Cancel Sale',
                variant: 'outline',
                // Opens the cancellation sheet for this offer; the tap itself doesn't cancel the
                // sale.
                onPress: () => offers.cancellationSheet.open(offer),
              },
            ]}
          />
        </>
      ) : null}
      {children}
    </StatusCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingVertical: 16 },
  photo: { alignSelf: 'flex-start', width: 80, height: 64, borderRadius: Radius.inline },
  texts: { gap: 6 },
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
});
