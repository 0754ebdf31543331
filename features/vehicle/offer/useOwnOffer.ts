import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { type UseLoadResult, useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useInterval } from '@/core/useInterval';
import type { ApiListing } from '@/data/listings/apiListing';
import type { CarListing } from '@/data/listings/carListing';
import { type DamageRecord, getDamage } from '@/data/listings/damageApi';
import { findRawListing } from '@/data/listings/listingsApi';
import { vehicleFingerprint } from '@/data/listings/vehicleFingerprint';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getSideToRespond, type Offer, type OfferStatus } from '@/data/offers/offer';
import { getOwnOffer, type OfferDraft, sendOffer } from '@/data/offers/offerApi';
import { clampOffer, getNoOfferReason, getOfferRange, suggestedOffer } from '@/data/offers/offerRules';
import { alertOwnVehicle, useIsSeller } from '@/features/vehicle/ownVehicle';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { alert } from '@/platform/dialog';
import { useSheet } from '@/ui/useSheet';

/** The person's own offer for the vehicle on show, and the sheet in which it's made. */
export interface OwnOffer {
  /** Null while there is none, and for guests. */
  myOffer: Offer | null;
  status: OfferStatus | null;
  /** It's known whether there is an offer, or can't be told. */
  isKnown: boolean;
  isSeller: boolean;
  /** What the main button does. */
  openForm: () => void;
  sheet: { openCount: number; visible: boolean };
  /** What the form starts with. */
  initialDraft: OfferDraft;
  /** Leaves the sheet. A new offer is begun again with this amount, if there is one. */
  closeForm: (amount: number | null) => void;
  /** Gives the offer as the server holds it, and rejects unless it has arrived. */
  send: (draft: OfferDraft) => Promise<Offer>;
}

interface OwnOfferOptions {
  vehicle: CarListing;
  /** Until the full record is there, or can't be had, price and status may be old. */
  record: UseLoadResult<ApiListing | null>;
  damage: UseLoadResult<DamageRecord[]>;
  /** The page was opened to make an offer. */
  makeOffer: boolean;
}

export function useOwnOffer({ vehicle, record, damage, makeOffer }: OwnOfferOptions): OwnOffer {
  const navigation = useNavigation();
  const userId = useAuthStore(selectCurrentUserId);
  const ownOffer = useLoad(() => getOwnOffer(vehicle.id), { enabled: userId !== undefined });
  const sheet = useSheet();
  const [lastAmount, setLastAmount] = useState<number | null>(null);
  const shownVehicle = { mileage: vehicle.mileage, listing: record.data, damage: damage.data };
  // What the page showed when the form was opened: it loads again beneath it.
  const [seenVehicle, setSeenVehicle] = useState(shownVehicle);
  // Of what the page didn't know yet, the first that it shows counts.
  if (!seenVehicle.damage && damage.data) setSeenVehicle({ ...seenVehicle, damage: damage.data });
  else if (!seenVehicle.listing && record.data && (record.data.mileage ?? null) === seenVehicle.mileage) {
    setSeenVehicle({ ...seenVehicle, listing: record.data });
  }
  useNotificationEvent(ownOffer.reload);

  const price = vehicle.price ?? 0;
  const myOffer = ownOffer.data ?? null;
  const isSeller = useIsSeller(vehicle);
  const { isChecking, mayManageOffers } = useDealershipPermissions();
  const isLoaded = ownOffer.data !== undefined;
  // People aren't notified of a declined offer unless they want to be.
  const isWaiting = useIsFocused() && myOffer !== null && getSideToRespond(myOffer) === 'SELLER';
  useInterval(isWaiting ? 30_000 : undefined, () => void ownOffer.reload());

  function openSheet() {
    setSeenVehicle(shownVehicle);
    if (isChecking || mayManageOffers) return sheet.open();
    void alert({ title: 'View-only access', message: 'Your dealership role does not allow offers.' });
  }

  /** Nobody offers for a vehicle that the seller has changed since they looked at it. */
  async function requireUnchanged() {
    const [listing, currentDamage] = await Promise.all([
      findRawListing(vehicle.id),
      seenVehicle.damage && getDamage(vehicle.id),
    ]);
    const mileage = listing?.mileage ?? null;
    // Until the page has loaded, people go by the search result, which may lack the other facts.
    const isUnchanged = seenVehicle.listing
      ? vehicleFingerprint(listing, currentDamage) ===
        vehicleFingerprint(seenVehicle.listing, seenVehicle.damage)
      : mileage === seenVehicle.mileage;
    if (isUnchanged) return;
    // They have been told: the next press counts.
    setSeenVehicle({ mileage, listing, damage: currentDamage });
    void record.reload();
    void damage.reload();
    throw new Error('The seller has changed this listing. Check it again before you send your offer.');
  }

  const openRequestedForm = useEffectEvent(() => {
    navigation.setParams({ makeOffer: false } as object);
    // Whoever has opened the form by themselves meanwhile keeps it.
    if (getNoOfferReason(vehicle) || isSeller || sheet.visible) return;
    if (myOffer?.status === 'COUNTERED') navigation.navigate('BuyerOffers');
    else if (myOffer?.status === 'ACCEPTED') navigation.navigate('BuyerOffers', { view: 'accepted' });
    else openSheet();
  });
  // Opened from elsewhere to make an offer: acts once it's known how things stand.
  useEffect(() => {
    if (makeOffer && isLoaded && !record.loading && !isChecking) openRequestedForm();
  }, [makeOffer, isLoaded, record.loading, isChecking]);

  const hasFailed = makeOffer && ownOffer.error !== null;
  useEffect(() => {
    if (!hasFailed) return;
    void alert({ title: 'Unable to load your offer', message: 'Please try again from the vehicle page.' });
    navigation.setParams({ makeOffer: false } as object);
  }, [hasFailed]);

  return {
    myOffer,
    status: myOffer?.status ?? null,
    isKnown: isLoaded || ownOffer.error !== null,
    isSeller,
    openForm() {
      if (isSeller) void alertOwnVehicle();
      else if (myOffer?.status === 'COUNTERED') navigation.navigate('BuyerOffers');
      else if (requireAccount()) openSheet();
    },
    sheet,
    initialDraft:
      myOffer?.status === 'PENDING'
        ? { amount: Math.round(myOffer.amount), message: myOffer.message ?? '' }
        : { amount: clampOffer(lastAmount ?? suggestedOffer(price), getOfferRange(price)), message: '' },
    closeForm(amount) {
      if (amount) setLastAmount(amount);
      sheet.close();
    },
    async send(draft) {
      await requireUnchanged();
      // After a failure, too: the offer may have been answered meanwhile.
      const sent = await sendOffer(vehicle.id, draft, myOffer).finally(() => void ownOffer.reload());
      void ownOffer.updateOptimistically(() => sent);
      return sent;
    },
  };
}
