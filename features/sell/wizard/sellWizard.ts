import type { ViewInstance } from 'react-native';
import { createStore, type StoreApi } from 'zustand/vanilla';
import type { ApiListing } from '@/data/listings/apiListing';
import {
  nativeQuoteKey,
  type VehicleValuation,
  validServerQuote,
} from '@/features/sell/valuation/vehicleValuation';
import { applyDependentAnswers, SELL_FIELD_ENTRIES, vehicleTitle } from './form/formValues';
import { getPhotoUrl } from './form/photos';
import type { SellFieldName, SellForm } from './form/sellForm';
import type { SellStepName } from './form/sellSteps';

/** The listing that an earlier request has saved on the server, or may have saved. */
export interface SavedListing {
  /** The registration when the listing was saved. If the form now has another one, this record is ignored. */
  vrm: string;
  /**
   * The title in the request that created the listing. Used to find a listing without a registration. Missing
   * in older drafts.
   */
  title?: string;
  /** The server's time of the latest request to create the listing, or 0 if the listing may be older. */
  since: number;
  /** Missing until the server has confirmed the listing, and in older drafts. */
  listingId?: string;
  /** The terms of the scheduled auction: see `getAuctionTermsKey`. */
  auction?: string;
  /** The card payment has succeeded. The server may not have confirmed it yet. */
  isFeePaid?: boolean;
}

export interface WizardState {
  form: SellForm;
  /**
   * The generated title and description, the body type from the lookup or the previous screen, and the prices
   * from the valuation. While an answer equals its value here, it may be updated or cleared automatically. Also
   * contains the vehicle and selling method for which the prices were filled in.
   */
  filledIn: Partial<SellForm>;
  currentStep: SellStepName;
  /** The fields that show their errors. */
  touchedFields: ReadonlySet<SellFieldName>;
  /** The first error that prevented the seller from continuing or publishing. */
  missingFieldNotice: { field: SellFieldName; message: string } | null;
  /** Whether photos for `images` are uploading, or the cover is being selected automatically. */
  mediaBusy: boolean;
  damageReportOpen: boolean;
  /**
   * Whether the listing is being saved or published, or a history check is being bought. Lookups and generated
   * texts must not change the form meanwhile.
   */
  publishing: boolean;
  saved: SavedListing | null;
  /** Whether the form is finished: it can then close without asking, and its draft is cleared. */
  isDone: boolean;
}

/** An existing listing, as it was when the wizard opened. */
export interface EditedListing {
  listing: ApiListing;
  form: SellForm;
}

export interface SellWizard extends StoreApi<WizardState> {
  /** `null` for a new listing. */
  edited: EditedListing | null;
  getForm: () => SellForm;
  /** Changes answers, and updates those that depend on them. */
  change: (answers: Partial<SellForm>) => void;
  /** Like `change`, but also records the values in `filledIn`. */
  fillIn: (answers: Partial<SellForm>) => void;
  /** Makes these fields show their errors. */
  touch: (...names: SellFieldName[]) => void;
  /**
   * Returns the store that `create` makes. The store is created once, and kept when the seller changes steps.
   */
  getStore: <Store>(create: (wizard: SellWizard) => Store) => Store;
  /** The valuation that the previous screen has loaded. `key` identifies its vehicle. */
  valuation: { key: string; quote: VehicleValuation } | null;
  /** URLs of photos that a saved listing may use, so their files must not be deleted. */
  savedPhotos: Set<string>;
  /**
   * Fields that earlier saves of an edited listing have sent. They may be saved even if the request failed.
   */
  sentFields: Set<string>;
  /** The mounted fields, to scroll to. */
  fieldViews: Map<SellFieldName, ViewInstance>;
}

interface WizardOptions {
  edited?: EditedListing;
  valuation?: VehicleValuation;
}

export function createSellWizard(
  initialForm: SellForm,
  { edited, valuation }: WizardOptions = {},
): SellWizard {
  const store = createStore<WizardState>(() => ({
    form: initialForm,
    // The previous screen may have looked up the vehicle of a new listing.
    filledIn: edited ? {} : { title: vehicleTitle(initialForm), bodyType: initialForm.bodyType },
    currentStep: 'DETAILS',
    touchedFields: new Set(),
    missingFieldNotice: null,
    mediaBusy: false,
    damageReportOpen: false,
    publishing: false,
    saved: null,
    isDone: false,
  }));
  const stores = new Map<unknown, unknown>();
  const wizard: SellWizard = {
    ...store,
    edited: edited ?? null,
    valuation: validServerQuote(valuation) ? { key: nativeQuoteKey(initialForm), quote: valuation } : null,
    savedPhotos: new Set(edited?.form.images.map(getPhotoUrl)),
    sentFields: new Set(),
    fieldViews: new Map(),
    getForm: () => store.getState().form,
    change: (answers) =>
      store.setState(({ form }) => ({ form: applyDependentAnswers({ ...form, ...answers }) })),
    fillIn(answers) {
      store.setState(({ filledIn }) => ({ filledIn: { ...filledIn, ...answers } }));
      wizard.change(answers);
    },
    touch: (...names) =>
      store.setState(({ touchedFields }) =>
        names.every((name) => touchedFields.has(name))
          ? {}
          : { touchedFields: new Set([...touchedFields, ...names]) },
      ),
    getStore<Store>(create: (wizard: SellWizard) => Store) {
      if (!stores.has(create)) stores.set(create, create(wizard));
      return stores.get(create) as Store;
    },
  };
  return wizard;
}

export const fieldsOfStep = (step: SellStepName): SellFieldName[] =>
  SELL_FIELD_ENTRIES.filter(([, field]) => field.step === step).map(([name]) => name);
