/*
 * Builds sell forms from defaults, flow parameters, drafts and listings, and keeps answers that
 * depend on each other consistent. The builders share `readForm`, which goes through the field
 * table and converts each raw value with the field's `parse`. Flow parameters and drafts then pass
 * through `applyDependentAnswers`. Listings don't, so their package and starting bid stay as read.
 */
import { parseAmount } from '@/core/formats';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import type { VehicleLookupResult } from '@/data/listings/vehicleLookup';
import { vehicleName } from '@/data/listings/vehicleName';
import { getAvailableTier } from '@/features/sell/shared/listingPackages';
import type { SellField } from './fieldKinds';
import { SELL_FIELDS } from './fieldTable';
import type { SellCarFlowParams, SellFieldName, SellForm } from './sellForm';

export const SELL_FIELD_ENTRIES = Object.entries(SELL_FIELDS) as [SellFieldName, SellField<unknown>][];

/** Builds a form from the results of `getValue`. Missing values get the field's default. */
function readForm(getValue: (name: SellFieldName, field: SellField<unknown>) => unknown): SellForm {
  const form: Record<string, unknown> = {};
  for (const [name, field] of SELL_FIELD_ENTRIES) {
    const input = getValue(name, field);
    // `parse` receives the form while it is being filled, so it sees only fields that come earlier
    // in `SELL_FIELDS`. Defaults aren't copied: forms share the same `[]` of a list field, so a
    // form's lists must not be changed in place.
    form[name] = input == null ? field.defaultValue : field.parse(input, form as unknown as SellForm);
  }
  return form as unknown as SellForm;
}

export const EMPTY_SELL_FORM = readForm(() => undefined);

/** Returns a text such as "2021 BMW M4 Competition". */
export const vehicleTitle = (vehicle: VehicleLookupResult): string =>
  [vehicleName(vehicle), vehicle.variant].filter(Boolean).join(' ');

export function createSellForm({ listingType, badgeTier, prefill = {} }: SellCarFlowParams = {}): SellForm {
  const form = readForm((name, { registration }) => {
    if (name === 'listingType') return listingType;
    if (name === 'badgeTier') return badgeTier;
    // Other fields ignore the prefill, even if it contains a value under their name.
    return registration === 'fills' ? prefill[name as keyof VehicleLookupResult] : undefined;
  });
  return applyDependentAnswers({
    ...form,
    title: prefill.make && prefill.model ? vehicleTitle(prefill) : '',
  });
}

export const formFromDraft = (draft: Readonly<Record<string, unknown>>): SellForm =>
  applyDependentAnswers(readForm((name, { fromDraft }) => (fromDraft ? fromDraft(draft) : draft[name])));

export const formFromListing = (listing: object): SellForm => {
  const record = listing as Record<string, unknown>;
  return readForm((name, { listingKey = name, fromListing }) => {
    if (fromListing) return fromListing(record);
    return listingKey === null ? undefined : record[listingKey];
  });
};

/** Replaces answers that don't apply, such as the fuel type of a caravan, with default values. */
export const getApplicableAnswers = (form: SellForm): SellForm =>
  readForm((name, { isApplicable }) => (isApplicable?.(form) === false ? undefined : form[name]));

/**
 * Returns default values for all fields that depend on the registration. With "clears", leaves out fields whose
 * `registration` is "fills".
 */
export function getRegistrationDefaults(kind?: 'clears'): Partial<SellForm> {
  // Skips `vrm`, so spreading the result over a form keeps its registration.
  const clearedFields = SELL_FIELD_ENTRIES.filter(
    ([name, { registration }]) => registration && name !== 'vrm' && (!kind || registration === kind),
  );
  return Object.fromEntries(clearedFields.map(([name, { defaultValue }]) => [name, defaultValue]));
}

export function applyDependentAnswers(form: SellForm): SellForm {
  // Outside an auction the bid is 0, which keeps the form's own `startingBid` below. A price that
  // can't be parsed counts as 0.
  const bid = form.listingType === 'AUCTION' ? getAuctionOpeningBid(parseAmount(form.price) ?? 0) : 0;
  // An unanswered `isLegalKeeper` is `null` and clears the relationship too, because only an
  // explicit `false` keeps it.
  return {
    ...form,
    badgeTier: getAvailableTier(form),
    startingBid: bid > 0 ? String(bid) : form.startingBid,
    ...(!form.isDepartedSale && { departedRelSelect: '', departedRelOther: '' }),
    ...(form.isLegalKeeper !== false && { notOwnerRelSelect: '', notOwnerRelOther: '' }),
  };
}

/** Returns errors of locked and untouched fields, too. See also `getFieldError`. */
export function fieldErrorRaw(form: SellForm, name: SellFieldName): string | null {
  const { isApplicable, validate } = SELL_FIELDS[name] as SellField<unknown>;
  // A field that doesn't apply gives `false` and one without `validate` gives `undefined`. Both
  // become `null`, the same as a valid answer.
  return (isApplicable?.(form) !== false && validate?.(form[name], form)) || null;
}
