import { getCurrentUserId } from '@/core/session/authStore';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import { restoreDraft } from '@/features/sell/wizard/draft/draftForm';

async function clearDraftOfListing(listingId: string): Promise<void> {
  const userId = getCurrentUserId();
  if (!userId || !(await loadSellWizardDraftForUser(userId))) return;
  const { form, saved } = restoreDraft(useSellWizardStore.getState().draft) ?? {};
  if (saved?.listingId !== listingId || saved.vrm !== form?.vrm) return;
  // The new `owner` makes `autosaveDraft` stop saving a form that is still open.
  useSellWizardStore.setState({ draft: { owner: listingId } });
}

/**
 * Clears the sell wizard's draft if it belongs to this listing. Call this after another form or screen has
 * edited or submitted the listing, as the draft is then outdated.
 */
export const clearListingDraft = (listingId: string): Promise<void> =>
  clearDraftOfListing(listingId).catch((error) => console.warn('Unable to clear the sell draft:', error));
