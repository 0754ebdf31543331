import { create } from 'zustand';
import { createQueue } from '@/core/queue';
import { storage } from '@/platform/storage';

/** One damage mark of the sell wizard. */
export interface DamageEntry {
  id: string;
  zone: string;
  type: 'SCRATCH' | 'SCUFF' | 'DENT' | 'CRACK' | 'OTHER';
  description: string;
  surfacePoint?: { fx: number; fy: number; fz: number };
  referenceBodyType?: string;
  imageUrl?: string;
  size?: string;
  coords?: { x: number; y: number; view: string };
  originalType?: string;
}

/** The sell wizard's form. Values are texts as typed or picked; an empty text isn't filled in yet. */
export interface SellWizardDraft {
  vrm: string;
  vehicleType: string;
  make: string;
  model: string;
  year: string;
  mileage: string;
  title: string;
  fuelType: string;
  transmission: string;
  bodyType: string;
  colour: string;
  doors: string;
  seats: string;

  price: string;
  priceMin: string;
  listingType: string;
  location: string;
  description: string;

  condition: string;
  owners: string;
  serviceHistory: string;
  numberOfKeys: string;
  mechanicalIssues: string;
  electricalIssues: string;
  writeOffCat: string;

  /** null until answered, as the next two. */
  stolenRecovered: boolean | null;
  outstandingFinance: boolean | null;
  isLegalKeeper: boolean | null;
  notOwnerRelationship: string;
  notOwnerRelSelect: string;
  notOwnerRelOther: string;
  isDepartedSale: boolean;
  departedRelationship: string;
  departedRelSelect: string;
  departedRelOther: string;
  declAcknowledged: boolean;

  exteriorImages: string[];
  interiorImages: string[];
  damageImages: string[];
  photoOrder: string[];
  damageRecords: DamageEntry[];

  auctionStartMode: string;
  auctionStartDate: string;
  reservePrice: string;
  startingBid: string;
  minIncrement: string;
  buyItNowPrice: string;

  /** Set once the listing exists on the server. */
  savedListingId: string | undefined;
  savedAuctionCreated: boolean;
  /** The step to resume at. */
  lastStep: number;
}

interface SellWizardStore extends SellWizardDraft {
  updateDraft(fields: Partial<SellWizardDraft>): void;
  clearDraft(): void;
}

export const EMPTY_SELL_DRAFT: SellWizardDraft = {
  vrm: '',
  vehicleType: 'CAR',
  make: '',
  model: '',
  year: '',
  mileage: '',
  title: '',
  fuelType: '',
  transmission: '',
  bodyType: '',
  colour: '',
  doors: '',
  seats: '',
  price: '',
  priceMin: '',
  listingType: '',
  location: '',
  description: '',
  condition: '',
  owners: '',
  serviceHistory: '',
  numberOfKeys: '',
  mechanicalIssues: '',
  electricalIssues: '',
  writeOffCat: '',
  stolenRecovered: null,
  outstandingFinance: null,
  isLegalKeeper: null,
  notOwnerRelationship: '',
  notOwnerRelSelect: '',
  notOwnerRelOther: '',
  isDepartedSale: false,
  departedRelationship: '',
  departedRelSelect: '',
  departedRelOther: '',
  declAcknowledged: false,
  exteriorImages: [],
  interiorImages: [],
  damageImages: [],
  photoOrder: [],
  damageRecords: [],
  auctionStartMode: 'NOW',
  auctionStartDate: '',
  reservePrice: '',
  startingBid: '',
  minIncrement: '100',
  buyItNowPrice: '',
  savedListingId: undefined,
  savedAuctionCreated: false,
  lastStep: 1,
};

/** Takes what is typed while the store belongs to nobody. Never read. */
const UNBOUND_KEY = 'vlo-sell-wizard-unbound';
/** From before drafts had owners. */
const OWNERLESS_KEY = 'vlo-sell-wizard-draft';

const FIELDS = Object.keys(EMPTY_SELL_DRAFT) as (keyof SellWizardDraft)[];

const pickDraft = (record: object): Partial<SellWizardDraft> =>
  Object.fromEntries(Object.entries(record).filter(([name]) => (FIELDS as string[]).includes(name)));

export const useSellWizardStore = create<SellWizardStore>()((set) => {
  const actions = {
    updateDraft: (fields: Partial<SellWizardDraft>) => set(fields),
    clearDraft: () => set({ ...EMPTY_SELL_DRAFT, ...actions }, true),
  };
  return { ...EMPTY_SELL_DRAFT, ...actions };
});

let currentKey = UNBOUND_KEY;
let boundUserId: string | null = null;
/** Changes of owner run one after another, so that no draft is written under another user's key. */
const transitions = createQueue();

useSellWizardStore.subscribe((state) => {
  storage
    .setItem(currentKey, JSON.stringify(pickDraft(state)))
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
  if (boundUserId === userId) return true;
  await transitions.run(async () => {
    if (boundUserId === userId) return;
    await unbind();
    // Only a draft that has been read may be written over.
    const draft = pickDraft(JSON.parse((await storage.getItem(key)) ?? '{}'));
    currentKey = key;
    boundUserId = userId;
    useSellWizardStore.setState({ ...EMPTY_SELL_DRAFT, ...draft });
  });
  return boundUserId === userId;
}

/** Takes the store from its user, whose draft stays stored. */
export const detachSellWizardDraft = (): Promise<void> => transitions.run(unbind);
