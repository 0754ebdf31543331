import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import { convertAuctionToRetail, getRetailConversionCandidate } from '@/data/listings/listingsApi';
import { payByCard } from '@/data/payments/cardPayment';
import { nativeScheduledStartIsValid } from '@/features/sell/wizard/form/auctionStart';
import { damageEntryToRecord } from '@/features/sell/wizard/form/damageEntries';
import { auctionTerms, changesBody, newListingBody } from '@/features/sell/wizard/form/listingBody';
import { packageOf } from '@/features/sell/wizard/form/listingPackages';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import type { EditedListing, SellWizard } from '@/features/sell/wizard/sellWizard';
import {
  auctionNotPlanned,
  auctionNotSubmitted,
  failed,
  notSubmitted,
  outcomes,
  type PublishOutcome,
  paidNotSubmitted,
  paymentFailed,
} from './publishOutcomes';
import { createRetailQuestion } from './retailQuestion';
import {
  createListing,
  isRefusal,
  makeListing,
  noteSaved,
  termsKey,
  updateSavedListing,
} from './saveListing';

interface ListingPublishResult {
  activated?: boolean;
  pendingReview?: boolean;
  requiresPayment?: boolean;
  paymentConfirmationPending?: boolean;
}

const isIn = ({ activated, pendingReview }: ListingPublishResult) => activated || pendingReview;

/** For what may be done twice: where the answer is lost, it's asked for again. */
const insist = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  ask().catch((error) => (isRefusal(error) ? Promise.reject(error) : ask()));

/** Hands the listing in. */
const submit = (listingId: string) =>
  insist(() => request<ListingPublishResult>('POST', `/listings/${pathSegment(listingId)}/publish`));

const saveDamage = (listingId: string, { damageRecords }: SellForm): Promise<boolean> =>
  insist(() =>
    send('POST', `/damage/${pathSegment(listingId)}/save`, {
      detections: damageRecords.map(damageEntryToRecord),
    }),
  ).then(
    () => true,
    (error) => {
      console.warn(`Failed to save damage records for listing ${listingId}:`, error);
      return false;
    },
  );

async function planAuction(wizard: SellWizard, listingId: string): Promise<void> {
  const form = wizard.getForm();
  if (wizard.getState().saved?.auction === termsKey(form)) return;
  await insist(() => send('POST', '/auctions', { listingId, ...auctionTerms(form) }));
  noteSaved(wizard, { auction: termsKey(form) });
}

async function submitAuction(wizard: SellWizard, listingId: string): Promise<PublishOutcome> {
  const { auctionStartMode, auctionStartDate } = wizard.getForm();
  if (auctionStartMode === 'SCHEDULED' && !nativeScheduledStartIsValid(auctionStartDate)) {
    throw new Error('Choose a valid future auction start time.');
  }
  try {
    await planAuction(wizard, listingId);
  } catch (error) {
    return auctionNotPlanned(error);
  }
  return submit(listingId).then(
    (answer) => (isIn(answer) ? outcomes.auctionSubmitted : outcomes.auctionUnconfirmed),
    auctionNotSubmitted,
  );
}

const payFee = (listingId: string, { badgeTier }: SellForm) => {
  if (badgeTier === 'FREE') throw new Error('This listing has no package that can be paid.');
  return payByCard({
    listingId,
    amount: packageOf(badgeTier).fee,
    type: 'LISTING_FEE',
    currency: 'gbp',
    badgeTier,
  });
};

async function payAndSubmit(wizard: SellWizard, listingId: string): Promise<PublishOutcome> {
  try {
    if (!(await payFee(listingId, wizard.getForm()))) return outcomes.paymentCancelled;
  } catch (fault) {
    // The card may have been charged all the same. The marketplace knows.
    const answer = await submit(listingId).catch(() => ({}) as ListingPublishResult);
    if (isIn(answer)) return outcomes.submitted;
    return answer.paymentConfirmationPending ? outcomes.earlierPaymentPending : paymentFailed(fault);
  }
  noteSaved(wizard, { isFeePaid: true });
  return submit(listingId).then(
    (answer) => (isIn(answer) ? outcomes.submitted : outcomes.paymentPending),
    (error) => (isRefusal(error) ? paidNotSubmitted(error) : outcomes.paymentPending),
  );
}

async function submitRetail(wizard: SellWizard, listingId: string): Promise<PublishOutcome> {
  let answer: ListingPublishResult;
  try {
    answer = await submit(listingId);
  } catch (error) {
    return notSubmitted(error);
  }
  if (isIn(answer)) return outcomes.submitted;
  if (answer.paymentConfirmationPending) return outcomes.earlierPaymentPending;
  if (!answer.requiresPayment) return outcomes.unconfirmed;
  // The marketplace has yet to hear of what the card provider has taken.
  if (wizard.getState().saved?.isFeePaid) return outcomes.earlierPaymentPending;
  return payAndSubmit(wizard, listingId);
}

/** Makes the listing, unless the vehicle is up for auction already: then the seller says what becomes of that. */
async function createFor(wizard: SellWizard): Promise<string | PublishOutcome> {
  const form = wizard.getForm();
  const { candidate } =
    form.listingType === 'CLASSIFIED' && form.vrm
      ? await getRetailConversionCandidate(form.vrm)
      : { candidate: null };
  if (!candidate) return createListing(wizard);

  const {
    listingId,
    canConvert,
    canAlsoListRetail = canConvert,
    blockedReason,
    existingRetailSlug,
  } = candidate;
  if (!canConvert && !canAlsoListRetail) {
    const reason = existingRetailSlug
      ? 'This vehicle already has a Retail listing.'
      : 'This auction cannot be switched to Retail at the moment.';
    return { title: 'Cannot switch to Retail', message: blockedReason || reason };
  }
  const choice = await wizard.part(createRetailQuestion).confirmAuctionToRetail(candidate);
  if (choice === null) return {};
  if (choice === 'KEEP_BOTH') {
    const params = {
      alsoRetailListingId: listingId,
      alsoRetailPrice: form.price,
      alsoRetailTier: form.badgeTier,
    };
    return { opens: { name: 'SellerAuctions', params } };
  }
  const body = { ...newListingBody(form), status: 'DRAFT', confirmAuctionCancellation: true };
  // The listing is older than this attempt.
  return makeListing(wizard, async () => (await convertAuctionToRetail(listingId, body)).listingId, 0);
}

async function publishNew(wizard: SellWizard): Promise<PublishOutcome> {
  const listing = (await updateSavedListing(wizard)) ?? (await createFor(wizard));
  if (typeof listing !== 'string') return listing;
  if (!(await saveDamage(listing, wizard.getForm()))) return outcomes.damageNotSaved;
  return wizard.getForm().listingType === 'AUCTION'
    ? submitAuction(wizard, listing)
    : submitRetail(wizard, listing);
}

async function saveChanges(
  wizard: SellWizard,
  { listing, form: before }: EditedListing,
): Promise<PublishOutcome> {
  const form = wizard.getForm();
  const changes = changesBody(before, form);
  if (Object.keys(changes).length > 0) await send('PATCH', `/listings/${pathSegment(listing.id)}`, changes);
  const hasNewDamage = JSON.stringify(form.damageRecords) !== JSON.stringify(before.damageRecords);
  const isSaved = !hasNewDamage || (await saveDamage(listing.id, form));
  return isSaved ? outcomes.updated : outcomes.updatedWithoutDamage;
}

/**
 * Brings the checked form to the marketplace and says how that has ended. Whatever goes wrong on the way, the next
 * attempt goes on with the same listing, and nothing is paid twice.
 */
export const publishListing = (wizard: SellWizard): Promise<PublishOutcome> =>
  (wizard.edited ? saveChanges(wizard, wizard.edited) : publishNew(wizard)).catch(failed);
