import { getCurrentUserId } from '@/core/session/authStore';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/data/sellDraftStore';
import { restoreDraft } from '@/features/sell/wizard/draft/draftForm';

async function clearDraftOfListing(listingId: string): Promise<void> {
  const userId = getCurrentUserId();
  if (!userId || !(await loadSellWizardDraftForUser(userId))) return;
  const { form, saved } = restoreDraft(useSellWizardStore.getState().draft) ?? {};
  if (saved?.listingId !== listingId || saved.vrm !== form?.vrm) return;
  // The changed `owner` tells a form that is still open to stop saving: see `autosaveDraft`.
  useSellWizardStore.setState({ draft: { owner: listingId } });
}

/**
 * Clears the stored draft if it belongs to this listing. Call this after the listing was edited or submitted
 * elsewhere, as the draft is then outdated.
 */
export const clearListingDraft = (listingId: string): Promise<void> =>
  clearDraftOfListing(listingId).catch((error) => console.warn('Unable to clear the sell draft:', error));
