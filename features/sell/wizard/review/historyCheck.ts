import { getHistoryCheck } from '@/data/historyChecks/buyHistoryCheck';
import { historyPayments } from '@/data/historyChecks/historyPayments';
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

/** What the seller is told. */
interface Notice {
  title: string;
  message: string;
}

/** The marketplace's listing of the vehicle that stands in the form now. */
export function getSavedListingId({ edited }: SellWizard, { form, saved }: WizardState): string | undefined {
  if (edited) return edited.form.vrm === form.vrm ? edited.listing.id : undefined;
  return saved?.vrm === form.vrm ? saved.listingId : undefined;
}

/** How far the check of this registration is. */
export async function loadHistoryStage(listingId: string, vrm: string): Promise<HistoryStage> {
  const summary = await getHistoryCheck({ id: listingId, vrm });
  const payment = await historyPayments.load(listingId);
  return getHistoryStage(summary, payment?.isPaid === true && isReportForVrm(payment, vrm));
}

/** Makes the listing that a check needs. A vehicle that is up for auction has one, which a retail form takes over later. */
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

/** Takes the price of the check, unless there is one or its payment is on the way. */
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
    // Maybe only the provider's answer was lost.
    const stage = await loadHistoryStage(listingId, vrm).catch(() => null);
    if (stage === 'none') throw error;
    return stage ? null : PAYMENT_UNCONFIRMED_NOTICE;
  }
  await historyPayments.save(listingId, { checkoutUrl: '', openedAt: Date.now(), isPaid: true, vrm });
  return null;
}

/**
 * Buys the history check of the vehicle in the form. Gives what the seller must do before that is possible, if anything;
 * raises why it has failed.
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
    // From now on the draft can be handed in from My Listings, too.
    const error = wizard.edited ? null : await saveDamage(listing, wizard.getForm());
    if (error) throw error;
    return payIfNeeded(listing, vrm);
  });
  return notice ?? null;
}
