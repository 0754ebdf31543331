import { create } from 'zustand';
import { createQueue } from '@/core/queue';
import { registerSessionStore } from '@/core/session/sessionCleanup';
import { storage } from '@/platform/storage';

/**
 * An unfinished listing in device storage. Drafts of older app versions have other fields, which
 * `restoreDraft` converts.
 */
export type SellWizardDraft = Readonly<Record<string, unknown>>;

export const EMPTY_SELL_DRAFT: SellWizardDraft = {};

interface SellWizardStore {
  draft: SellWizardDraft;
  updateDraft(fields: SellWizardDraft): void;
  clearDraft(): void;
}

/** Changes are stored under this key while no user's draft is loaded. It is never read. */
const UNBOUND_KEY = 'vlo-sell-wizard-unbound';
/** Older app versions stored drafts under this key, which doesn't contain a user id. */
const OWNERLESS_KEY = 'vlo-sell-wizard-draft';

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
/** Loading and detaching a draft wait for each other, so that no draft is saved under another user's key. */
const transitions = createQueue();

useSellWizardStore.subscribe(({ draft }) => {
  storage
    .setItem(currentKey, JSON.stringify(draft))
    .catch((error) => console.warn('The sell draft could not be saved:', error));
});

/** Returns the storage key of a user's draft, or `null` for a malformed user id. */
export const nativeSellerDraftKey = (userId: string): string | null =>
  /^[\w-]{1,128}$/.test(userId) ? `vlo-sell-wizard-v2:${userId}` : null;

async function unbind() {
  currentKey = UNBOUND_KEY;
  boundUserId = null;
  useSellWizardStore.getState().clearDraft();
  await storage.removeItem(OWNERLESS_KEY).catch(() => {});
}

/** Loads a user's draft from device storage. Returns whether the store now holds this user's draft. */
export async function loadSellWizardDraftForUser(userId: string): Promise<boolean> {
  const key = nativeSellerDraftKey(userId);
  if (!key) return false;
  await transitions.run(async () => {
    if (boundUserId !== userId) await unbind();
    // Change `currentKey` only after reading has succeeded, or the unread draft would be overwritten. Read
    // the draft even if it is already loaded: another browser tab may have changed it.
    const draft = parseDraft(await storage.getItem(key));
    currentKey = key;
    boundUserId = userId;
    useSellWizardStore.setState({ draft });
  });
  return boundUserId === userId;
}

/** Empties the store. The user's draft stays in device storage. */
export const detachSellWizardDraft = (): Promise<void> => transitions.run(unbind);

registerSessionStore(detachSellWizardDraft);
