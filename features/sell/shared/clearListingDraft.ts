import { getCurrentUserId } from '@/core/session/authStore';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/data/sellDraftStore';
import { restoreDraft } from '@/features/sell/wizard/draft/draftForm';

async function clearDraftOfListing(listingId: string): Promise<void> {
  const userId = getCurrentUserId();
  if (!userId || !(await loadSellWizardDraftForUser(userId))) return;
  const { form, saved } = restoreDraft(useSellWizardStore.getState().draft) ?? {};
  if (saved?.listingId !== listingId || saved.vrm !== form?.vrm) return;
  // The new owner tells a form that is still open that its draft is gone.
  useSellWizardStore.setState({ draft: { owner: listingId } });
}

/** Clears the seller's unfinished listing once it was changed or handed in elsewhere: what it holds is out of date. */
export const clearListingDraft = (listingId: string): Promise<void> =>
  clearDraftOfListing(listingId).catch((error) => console.warn('The sell draft stays as it is:', error));
