import type { ViewInstance } from 'react-native';
import { createStore, type StoreApi } from 'zustand/vanilla';
import type { ApiListing } from '@/data/listings/apiListing';
import {
  nativeQuoteKey,
  type VehicleValuation,
  validServerQuote,
} from '@/features/sell/valuation/vehicleValuation';
import { applyDependentAnswers, SELL_FIELD_ENTRIES } from './form/formValues';
import { getPhotoUrl } from './form/photos';
import type { SellFieldName, SellForm } from './form/sellForm';
import type { SellStepName } from './form/sellSteps';

/** What the marketplace has of this form already. */
export interface SavedListing {
  /** The vehicle that it was saved for. For any other it counts for nothing. */
  vrm: string;
  /** The title with which it was sent first. Missing in older drafts. */
  title?: string;
  /** When it was sent first, by the marketplace's clock. */
  since: number;
  /** Missing while it isn't known whether the listing has arrived. */
  listingId?: string;
  /** The terms with which its auction is planned. */
  auction?: string;
  /** The card provider has the listing fee. The marketplace may have yet to hear of it. */
  isFeePaid?: boolean;
}

export interface WizardState {
  form: SellForm;
  /** What the form has found by itself, as it was put in. Such an answer follows the vehicle, a typed one stays. */
  filledIn: Partial<SellForm>;
  currentStep: SellStepName;
  /** Whose errors show. */
  touchedFields: ReadonlySet<SellFieldName>;
  /** What kept the seller from going on. */
  missingFieldNotice: { field: SellFieldName; message: string } | null;
  /** Photos are on their way to the storage. */
  mediaBusy: boolean;
  /** A damage is being reported and neither saved nor cancelled. */
  damageReportOpen: boolean;
  /** The listing is being sent. Until it has been, the form stays as it is. */
  publishing: boolean;
  saved: SavedListing | null;
  /** The listing has been handed in, and nothing is left to do here. */
  isDone: boolean;
}

/** A listing that is there already, as it was when the wizard opened. */
export interface EditedListing {
  listing: ApiListing;
  form: SellForm;
}

export interface SellWizard extends StoreApi<WizardState> {
  /** The listing that is being changed; null for a new one. */
  edited: EditedListing | null;
  getForm: () => SellForm;
  /** Changes answers of the form. What follows from them is put right by itself. */
  change: (answers: Partial<SellForm>) => void;
  /** The same for answers that the seller hasn't given. */
  fillIn: (answers: Partial<SellForm>) => void;
  /** From now on these fields show what is wrong with them. */
  touch: (...names: SellFieldName[]) => void;
  /**
   * What a step needs beside the form, and keeps when the seller goes to another one: made at the first call, and the
   * same object at every later one.
   */
  getStore: <Store>(create: (wizard: SellWizard) => Store) => Store;
  /** What the page before has found out about the worth of a vehicle, and the key of that vehicle. */
  valuation: { key: string; quote: VehicleValuation } | null;
  /** The addresses of photos that a listing on the marketplace shows. The form deletes none of them. */
  savedPhotos: Set<string>;
  /** The fields of the edited listing that a save has carried. They may have arrived, also where it has failed. */
  sentFields: Set<string>;
  /** Where the fields that are on the screen stand. */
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
    filledIn: {},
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
