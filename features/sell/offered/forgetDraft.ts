import { signedInUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { loadSellWizardDraftForUser, useSellWizardStore } from '@/data/sellDraftStore';
import { resumedFrom } from '@/features/sell/wizard/draft/draftForm';

/** Clears the seller's unfinished listing once it was handed in elsewhere: nothing is left to go on with. */
export async function forgetDraft(listingId: string): Promise<void> {
  const userId = signedInUserId(useAuthStore.getState());
  if (!userId || !(await loadSellWizardDraftForUser(userId))) return;
  const { draft, clearDraft } = useSellWizardStore.getState();
  const { form, saved } = resumedFrom(draft) ?? {};
  if (saved?.listingId === listingId && saved.vrm === form?.vrm) clearDraft();
}
