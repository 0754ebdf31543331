import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { joinLoads } from '@/core/loading/joinLoads';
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
import {
  clampOffer,
  getNoOfferReason,
  getOfferRange,
  type OfferNotice,
  offerNotice,
  suggestedOffer,
} from '@/data/offers/offerRules';
import { alertOwnVehicle, useIsSeller } from '@/features/vehicle/ownVehicle';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { alert } from '@/platform/dialog';
import { useSheet } from '@/ui/useSheet';

/** The user's offer for the vehicle, and its form. */
export interface OwnOffer {
  /** `null` for guests, if the offer hasn't loaded, and if there is none. */
  myOffer: Offer | null;
  status: OfferStatus | null;
  /** What to tell the user about `myOffer`. */
  notice: OfferNotice | null;
  /** Whether the request for the offer has succeeded or failed. */
  isKnown: boolean;
  isSeller: boolean;
  /** Opens the form. Instead, it may ask the user to sign in, open My Offers, or say why no offer is possible. */
  openForm: () => void;
  sheet: { openCount: number; visible: boolean };
  initialDraft: OfferDraft;
  /** `amount` is suggested for the next new offer. `null` keeps the previous suggestion. */
  closeForm: (amount: number | null) => void;
  /** Returns the saved offer. Throws if it may not have been saved. */
  send: (draft: OfferDraft) => Promise<Offer>;
}

interface OwnOfferOptions {
  vehicle: CarListing;
  /** The full listing. Until it has loaded, `vehicle` may have an outdated price and status. */
  record: UseLoadResult<ApiListing | null>;
  damage: UseLoadResult<DamageRecord[]>;
  /** Whether to open the form, if possible, once the page has loaded. */
  makeOffer: boolean;
}

export function useOwnOffer({ vehicle, record, damage, makeOffer }: OwnOfferOptions): OwnOffer {
  const navigation = useNavigation();
  const userId = useAuthStore(selectCurrentUserId);
  const ownOffer = useLoad(() => getOwnOffer(vehicle.id), { enabled: userId !== undefined });
  const sheet = useSheet();
  const [lastAmount, setLastAmount] = useState<number | null>(null);
  const shownDetails = { mileage: vehicle.mileage, listing: record.data, damage: damage.data };
  // What the user has seen of the vehicle. A reload behind the open form doesn't replace it.
  const [seenDetails, setSeenDetails] = useState(shownDetails);
  // Add details that load later, except a listing with a different mileage: `requireUnchanged` must notice that.
  if (!seenDetails.damage && damage.data) setSeenDetails({ ...seenDetails, damage: damage.data });
  else if (!seenDetails.listing && record.data && (record.data.mileage ?? null) === seenDetails.mileage) {
    setSeenDetails({ ...seenDetails, listing: record.data });
  }
  useNotificationEvent(ownOffer.reload);

  const price = vehicle.price ?? 0;
  const myOffer = ownOffer.data ?? null;
  const isSeller = useIsSeller(vehicle);
  const { isChecking, mayManageOffers } = useDealershipPermissions();
  const isLoaded = ownOffer.data !== undefined;
  // Reload regularly, because users may get no notification of a declined offer.
  const isWaiting = useIsFocused() && myOffer !== null && getSideToRespond(myOffer) === 'SELLER';
  useInterval(isWaiting ? 30_000 : undefined, () => void ownOffer.reload());
  // If the offer is declined while the page is open, the seller may have sold the vehicle to another buyer. Don't reload
  // the listing at every interval or for an offer declined earlier: the server counts each request as a view.
  const status = myOffer?.status;
  const previousStatus = useRef(status);
  useEffect(() => {
    if (previousStatus.current && status === 'REJECTED') void record.reload();
    previousStatus.current = status;
  }, [status, record.reload]);

  function openSheet() {
    setSeenDetails(shownDetails);
    if (isChecking || mayManageOffers) return sheet.open();
    void alert({ title: 'View-only access', message: 'Your dealership role does not allow offers.' });
  }

  /** Throws an error if important details (see `vehicleFingerprint`) have changed since the user saw them. */
  async function requireUnchanged() {
    const [listing, currentDamage] = await Promise.all([
      findRawListing(vehicle.id),
      seenDetails.damage && getDamage(vehicle.id),
    ]);
    const mileage = listing?.mileage ?? null;
    // If the user hasn't seen the full listing, compare only the mileage: search results may lack the other details.
    const isUnchanged = seenDetails.listing
      ? vehicleFingerprint(listing, currentDamage) ===
        vehicleFingerprint(seenDetails.listing, seenDetails.damage)
      : mileage === seenDetails.mileage;
    if (isUnchanged) return;
    // The error tells the user about the change, so the next attempt may succeed.
    setSeenDetails({ mileage, listing, damage: currentDamage });
    void record.reload();
    void damage.reload();
    throw new Error('The seller has changed this listing. Check it again before you send your offer.');
  }

  const openRequestedForm = useEffectEvent(() => {
    navigation.setParams({ makeOffer: false } as object);
    // Don't reopen a form that the user has opened meanwhile.
    if (getNoOfferReason(vehicle) || isSeller || sheet.visible) return;
    if (myOffer?.status === 'COUNTERED') navigation.navigate('BuyerOffers');
    else if (myOffer?.status === 'ACCEPTED') navigation.navigate('BuyerOffers', { view: 'accepted' });
    else openSheet();
  });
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
    status: status ?? null,
    notice: myOffer && offerNotice(myOffer, (vehicle.status ?? 'ACTIVE') === 'ACTIVE'),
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
      // Reload after an error, too: the seller may have responded or sold the vehicle meanwhile.
      const sent = await sendOffer(vehicle.id, draft, myOffer).finally(
        () => void joinLoads(ownOffer, record).reload(),
      );
      void ownOffer.updateOptimistically(() => sent);
      return sent;
    },
  };
}
