import { create } from 'zustand';
import { createQueue } from '@/core/queue';
import { registerSessionStore } from '@/core/session/sessionCleanup';
import { storage } from '@/platform/storage';

/** An unfinished listing as it is stored. The sell wizard knows what stands in it, and in those of older versions. */
export type SellWizardDraft = Readonly<Record<string, unknown>>;

export const EMPTY_SELL_DRAFT: SellWizardDraft = {};

interface SellWizardStore {
  draft: SellWizardDraft;
  updateDraft(fields: SellWizardDraft): void;
  clearDraft(): void;
}

/** Takes what is typed while the store belongs to nobody. Never read. */
const UNBOUND_KEY = 'vlo-sell-wizard-unbound';
/** From before drafts had owners. */
const OWNERLESS_KEY = 'vlo-sell-wizard-draft';

/** A text that holds no record has nothing to lose, and is written over. */
function parseDraft(text: string | null): SellWizardDraft {
  try {
    return { ...JSON.parse(text ?? '{}') };
  } catch {
    return EMPTY_SELL_DRAFT;
  }
}

export const useSellWizardStore = create<SellWizardStore>()((set) => ({
  draft: EMPTY_SELL_DRAFT,
  updateDraft: (fields) => set(({ draft }) => ({ draft: { ...draft, ...fields } })),
  clearDraft: () => set({ draft: EMPTY_SELL_DRAFT }),
}));

let currentKey = UNBOUND_KEY;
let boundUserId: string | null = null;
/** Changes of owner run one after another, so that no draft is written under another user's key. */
const transitions = createQueue();

useSellWizardStore.subscribe(({ draft }) => {
  storage
    .setItem(currentKey, JSON.stringify(draft))
    .catch((error) => console.warn('The sell draft could not be saved:', error));
});

/** Where a user's draft is kept; null for an id that can't be part of a key. */
export const nativeSellerDraftKey = (userId: string): string | null =>
  /^[\w-]{1,128}$/.test(userId) ? `vlo-sell-wizard-v2:${userId}` : null;

async function unbind() {
  currentKey = UNBOUND_KEY;
  boundUserId = null;
  useSellWizardStore.getState().clearDraft();
  await storage.removeItem(OWNERLESS_KEY).catch(() => {});
}

/** Gives the store to a user, with the draft they left. Tells whether it's theirs now. */
export async function loadSellWizardDraftForUser(userId: string): Promise<boolean> {
  const key = nativeSellerDraftKey(userId);
  if (!key) return false;
  await transitions.run(async () => {
    if (boundUserId !== userId) await unbind();
    // Only a draft that has been read may be written over, and another tab may have written it since.
    const draft = parseDraft(await storage.getItem(key));
    currentKey = key;
    boundUserId = userId;
    useSellWizardStore.setState({ draft });
  });
  return boundUserId === userId;
}

/** Takes the store from its user, whose draft stays stored. */
export const detachSellWizardDraft = (): Promise<void> => transitions.run(unbind);

registerSessionStore(detachSellWizardDraft);
