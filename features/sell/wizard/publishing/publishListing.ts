/*
 * Turns the sell wizard's form into a listing on the server and reports the result as a
 * `PublishOutcome`. A wizard with `edited` set sends only its changes. Otherwise a listing is
 * updated or created, its damage records are saved, and it is then submitted as an auction or for
 * retail. Progress is kept in the wizard's `saved` state, so a repeated attempt picks up the same
 * listing, scheduled auction and paid fee. Expected failures become specific outcomes, and
 * whatever is still thrown ends in the final `catch`.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';
import { isRefusal, retryUnlessRefused } from '@/core/requests/retry';
import { getActionsForListing } from '@/data/listings/listingStatus';
import { convertAuctionToRetail, getRetailConversionCandidate } from '@/data/listings/listingsApi';
import {
  type ListingPublishResult,
  requestPublish,
  type SubmissionResult,
  submitListing,
} from '@/data/listings/submitListing';
import { clearListingDraft } from '@/features/sell/shared/clearListingDraft';
import { nativeScheduledStartIsValid } from '@/features/sell/wizard/form/auctionStart';
import { fullListingBody, getListingChanges, newAuctionBody } from '@/features/sell/wizard/form/listingBody';
import type { EditedListing, SellWizard } from '@/features/sell/wizard/sellWizard';
import { createAuctionRetailStore } from './auctionRetailStore';
import {
  auctionNotScheduledOutcome,
  auctionNotSubmittedOutcome,
  damageNotSavedOutcome,
  notSubmittedOutcome,
  outcomes,
  type PublishOutcome,
  paidNotSubmittedOutcome,
  paymentFailedOutcome,
  publishFailedOutcome,
  updatedWithoutDamageOutcome,
} from './publishOutcomes';
import {
  createListing,
  createListingOnce,
  getAuctionTermsKey,
  saveDamage,
  setSavedListing,
  updateSavedListing,
} from './saveListing';

/**
 * Waiting for review counts as success too. With neither flag set, the request was answered but
 * nothing was confirmed.
 */
const isSubmitted = ({ activated, pendingReview }: ListingPublishResult) => activated || pendingReview;

async function scheduleAuction(wizard: SellWizard, listingId: string): Promise<void> {
  const form = wizard.getForm();
  // The same terms were already sent, either here or by `createListing`, so a retry after a failed
  // submission does not post a second auction.
  if (wizard.getState().saved?.auction === getAuctionTermsKey(form)) return;
  await retryUnlessRefused(() => send('POST', '/auctions', { listingId, ...newAuctionBody(form) }));
  // Recorded only after the request succeeds, so a failed attempt is sent again next time.
  setSavedListing(wizard, { auction: getAuctionTermsKey(form) });
}

async function submitAuction(wizard: SellWizard, listingId: string): Promise<PublishOutcome> {
  const { auctionStartMode, auctionStartDate } = wizard.getForm();
  // This throws outside the `try` below, so the message reaches the seller through
  // `publishFailedOutcome` and not as a scheduling failure.
  if (auctionStartMode === 'SCHEDULED' && !nativeScheduledStartIsValid(auctionStartDate)) {
    throw new Error('Choose a valid future auction start time.');
  }
  try {
    await scheduleAuction(wizard, listingId);
  } catch (error) {
    return auctionNotScheduledOutcome(error);
  }
  // The second handler sees only errors of `requestPublish`, as scheduling errors have already
  // returned above.
  return requestPublish(listingId).then(
    (result) => (isSubmitted(result) ? outcomes.auctionSubmitted : outcomes.auctionUnconfirmed),
    auctionNotSubmittedOutcome,
  );
}

function toPublishOutcome({ state, error }: SubmissionResult): PublishOutcome {
  switch (state) {
    case 'live':
    case 'inReview':
      return outcomes.submitted;
    case 'failed':
      return notSubmittedOutcome(error);
    case 'paymentFailed':
      return paymentFailedOutcome(error);
    case 'paymentPending':
      return outcomes.earlierPaymentPending;
    case 'paidNotSubmitted':
      // The fee has been taken by now. Only a refusal shows that the listing was not submitted;
      // after a lost response it may have been, so the seller is told to check and not to pay
      // again.
      return isRefusal(error) ? paidNotSubmittedOutcome(error) : outcomes.paymentPending;
    default:
      // The remaining states double as keys of `outcomes`, so a new state needs either a case
      // above or an entry there.
      return outcomes[state];
  }
}

const submitRetail = async (wizard: SellWizard, id: string): Promise<PublishOutcome> =>
  toPublishOutcome(
    await submitListing(
      { id, badgeTier: wizard.getForm().badgeTier },
      {
        isFeePaid: wizard.getState().saved?.isFeePaid,
        // Stored as soon as payment is reported, so if submission then fails, the next attempt
        // passes `isFeePaid` as true.
        onPaid: () => setSavedListing(wizard, { isFeePaid: true }),
      },
    ),
  );

/**
 * Creates the listing and returns its id. If it is for retail and the vehicle already has an auction listing,
 * converts that one instead, but only if the seller agrees. Returns an outcome if neither was done.
 */
async function createOrConvertListing(wizard: SellWizard): Promise<string | PublishOutcome> {
  const form = wizard.getForm();
  // Only a retail listing with a registration is looked up; for others `candidate` is null and a
  // new listing is created.
  const { candidate } =
    form.listingType === 'CLASSIFIED' && form.vrm
      ? await getRetailConversionCandidate(form.vrm)
      : { candidate: null };
  if (!candidate) return createListing(wizard);

  // If `canAlsoListRetail` is missing it takes the value of `canConvert`. With `canConvert` false
  // and the other missing, both are false and the seller is stopped below; with the other true,
  // the choice is still offered.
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
    // `||` also replaces an empty `blockedReason`. Without `isDone`, the form stays open.
    return { title: 'Cannot switch to Retail', message: blockedReason || reason };
  }
  const choice = await wizard.getStore(createAuctionRetailStore).confirmAuctionToRetail(candidate);
  // The seller made no choice. An empty outcome shows no dialog and leads nowhere, so the form
  // stays as it was.
  if (choice === null) return {};
  if (choice === 'KEEP_BOTH') {
    // Nothing is created in this case: the price and tier are handed to the auctions screen, which
    // opens without a dialog because the outcome has no title.
    const params = {
      alsoRetailListingId: listingId,
      alsoRetailPrice: form.price,
      alsoRetailTier: form.badgeTier,
    };
    return { navigateTo: { name: 'SellerAuctions', params } };
  }
  const body = { ...fullListingBody(form), status: 'DRAFT', confirmAuctionCancellation: true };
  // `since` is 0, as the converted listing is older than this attempt.
  return createListingOnce(wizard, async () => (await convertAuctionToRetail(listingId, body)).listingId, 0);
}

async function publishNew(wizard: SellWizard): Promise<PublishOutcome> {
  // Updating comes first, so that a listing from an earlier attempt is reused. Only `null`,
  // meaning there is none, leads to creation.
  const listing = (await updateSavedListing(wizard)) ?? (await createOrConvertListing(wizard));
  // A string is the listing id; anything else is an outcome that ends the attempt.
  if (typeof listing !== 'string') return listing;
  // Damage is saved before submission, so a failure here leaves an unsubmitted listing that the
  // next attempt updates.
  const error = await saveDamage(listing, wizard.getForm());
  if (error) return damageNotSavedOutcome(error);
  return wizard.getForm().listingType === 'AUCTION'
    ? submitAuction(wizard, listing)
    : submitRetail(wizard, listing);
}

async function saveChanges(
  wizard: SellWizard,
  { listing, form: initialForm }: EditedListing,
): Promise<PublishOutcome> {
  const form = wizard.getForm();
  const changes = getListingChanges(initialForm, form, wizard.sentFields);
  // Marked before the request goes out, so the names are kept even if the response is lost, and
  // the next comparison receives them.
  for (const name of Object.keys(changes)) wizard.sentFields.add(name);
  const { damageRecords, ...body } = changes;
  // Damage records have their own endpoint. If they are the only change, `body` is empty and no
  // PATCH is sent.
  if (Object.keys(body).length > 0) await send('PATCH', `/listings/${pathSegment(listing.id)}`, body);
  const damageError = damageRecords && (await saveDamage(listing.id, form));
  // If the sell wizard has a draft of this listing, publishing that draft could overwrite the changes.
  await clearListingDraft(listing.id);
  if (damageError) return updatedWithoutDamageOutcome(damageError);
  // `listing` is the version from before the edit; if it could still be published, the seller is
  // reminded to do so.
  const isUnpublished = getActionsForListing(listing).some(({ key }) => key === 'publish');
  return isUnpublished ? outcomes.updatedDraft : outcomes.updated;
}

/**
 * Publishes a new listing, or saves the changes to an existing one. Expects a validated form. Can be called
 * again after an error: see `SavedListing`.
 */
export const publishListing = (wizard: SellWizard): Promise<PublishOutcome> =>
  (wizard.edited ? saveChanges(wizard, wizard.edited) : publishNew(wizard)).catch(publishFailedOutcome);
