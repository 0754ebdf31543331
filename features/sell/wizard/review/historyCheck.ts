import { getHistoryCheck } from '@/data/historyChecks/buyHistoryCheck';
import { historyCheckPayments } from '@/data/historyChecks/historyCheckPayments';
import { getHistoryStage, type HistoryStage, isReportForVrm } from '@/data/historyChecks/historyRules';
import { getRetailConversionCandidate } from '@/data/listings/listingsApi';
import { PAYMENT_UNCONFIRMED_NOTICE, prepareCardPayment } from '@/data/payments/cardPayment';
import { PRICING } from '@/data/pricing';
import { partnerAcceptance } from '@/features/sell/wizard/form/partnerDisclosure';
import {
  createListing,
  runUnlessPublishing,
  saveDamage,
  updateSavedListing,
} from '@/features/sell/wizard/publishing/saveListing';
import type { SellWizard, WizardState } from '@/features/sell/wizard/sellWizard';

interface Notice {
  title: string;
  message: string;
}

/** Returns `undefined` if no saved listing is known, or if the registration has changed since. */
export function getSavedListingId({ edited }: SellWizard, { form, saved }: WizardState): string | undefined {
  if (edited) return edited.form.vrm === form.vrm ? edited.listing.id : undefined;
  return saved?.vrm === form.vrm ? saved.listingId : undefined;
}

export async function loadHistoryStage(listingId: string, vrm: string): Promise<HistoryStage> {
  const summary = await getHistoryCheck({ id: listingId, vrm });
  const payment = await historyCheckPayments.load(listingId);
  return getHistoryStage(summary, payment?.isPaid === true && isReportForVrm(payment, vrm));
}

/**
 * Creates the listing that a check needs. If the form is for retail and the vehicle already has an auction
 * listing, returns a notice instead of creating a second one.
 */
async function saveDraft(wizard: SellWizard, hasAccountNotice: boolean): Promise<string | Notice> {
  const form = wizard.getForm();
  const { candidate } =
    form.listingType === 'CLASSIFIED' ? await getRetailConversionCandidate(form.vrm) : { candidate: null };
  if (!candidate) {
    const acceptance = hasAccountNotice ? {} : partnerAcceptance(form);
    return createListing(wizard, { status: 'DRAFT', ...acceptance });
  }
  if (candidate.canConvert) {
    return {
      title: 'Switch to Retail first',
      message:
        'This registration already belongs to your auction listing. Publish this Retail form first so Velostra can safely reuse and switch that listing; then you can add the optional vehicle history check from the Retail draft.',
    };
  }
  return {
    title: 'History check unavailable for this draft',
    message: candidate.blockedReason || 'This vehicle cannot be changed to a Retail listing at the moment.',
  };
}

/** Charges for the check, unless the listing already has one for `vrm` or its payment is being confirmed. */
async function payIfNeeded(listingId: string, vrm: string): Promise<Notice | null> {
  if ((await loadHistoryStage(listingId, vrm)) !== 'none') return null;
  const { openSheet } = await prepareCardPayment({
    listingId,
    amount: PRICING.hpiReport.price,
    type: 'HPI_REPORT',
    currency: 'gbp',
    vrm,
  });
  try {
    if ((await openSheet()) === 'cancelled') return null;
  } catch (error) {
    // The payment may have succeeded although its response was lost.
    const stage = await loadHistoryStage(listingId, vrm).catch(() => null);
    if (stage === 'none') throw error;
    return stage ? null : PAYMENT_UNCONFIRMED_NOTICE;
  }
  await historyCheckPayments.save(listingId, { checkoutUrl: '', openedAt: Date.now(), isPaid: true, vrm });
  return null;
}

/**
 * Buys a history check for the vehicle in the form. Returns a notice if the form or an existing listing
 * prevents that, or if the payment is uncertain. Throws other errors.
 */
export async function handleUnlockHpi(wizard: SellWizard, hasAccountNotice: boolean): Promise<Notice | null> {
  const { vrm } = wizard.getForm();
  if (!vrm) {
    return {
      title: 'Registration required',
      message: "Enter the vehicle's registration (VRM) above first.",
    };
  }
  const savedListingId = getSavedListingId(wizard, wizard.getState());
  if (wizard.edited && !savedListingId) {
    return {
      title: 'Save your changes first',
      message: 'This listing still has its old registration. Save the new one, then add the check.',
    };
  }
  const notice = await runUnlessPublishing(wizard, async () => {
    const listing =
      (wizard.edited ? savedListingId : await updateSavedListing(wizard)) ??
      (await saveDraft(wizard, hasAccountNotice));
    if (typeof listing !== 'string') return { title: listing.title, message: listing.message };
    // The draft can now be published from My Listings too, so it needs its damage records.
    const error = wizard.edited ? null : await saveDamage(listing, wizard.getForm());
    if (error) throw error;
    return payIfNeeded(listing, vrm);
  });
  return notice ?? null;
}
