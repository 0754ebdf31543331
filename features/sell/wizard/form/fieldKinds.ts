import { parseAmount } from '@/core/formats';
import type { SellFieldName, SellForm } from './sellForm';
import type { SellOption } from './sellOptions';
import type { SellStepName } from './sellSteps';

type DraftRecord = Record<string, unknown>;
type ListingRecord = Record<string, unknown>;

export interface SellField<Value> {
  step: SellStepName;
  defaultValue: Value;
  /** Converts a value from outside the form, such as a lookup or listing, which may spell it differently. */
  parse: (input: unknown, form: SellForm) => Value;
  /**
   * Set if the answer depends on the registration: a change of the registration can clear it. With "fills", a
   * registration lookup or the previous screen can also fill it in.
   */
  registration?: 'fills' | 'clears';
  /** Reads the field from a draft. By default, a draft contains it under the field's name. */
  fromDraft?: (draft: DraftRecord) => unknown;
  /** Reads the field from a listing. By default, a listing contains it under `listingKey`. */
  fromListing?: (listing: ListingRecord) => unknown;
  /** The field's name in the API, if different. `null` if listings don't contain this field. */
  listingKey?: string | null;
  /**
   * Converts the answer for the API. `undefined` is left out of a new listing, and clears the field of an
   * existing one.
   */
  toListingValue: (value: Value, form: SellForm) => unknown;
  /**
   * Whether the field applies, given the other answers. If not, its answer is neither validated nor saved in the
   * listing.
   */
  isApplicable?: (form: SellForm) => boolean;
  /** Replaces the result of `toListingValue` when the field doesn't apply. */
  notApplicableValue?: unknown;
  validate?: (value: Value, form: SellForm) => string | null;
  /** The API's limit for this text. */
  maxLength?: number;
  /** The field's name for screen readers in `MissingFieldBanner`. */
  label?: string;
  /** Shown below the error in `MissingFieldBanner`. */
  reason?: string;
}

export type PartialSellFields = { [Name in SellFieldName]?: SellField<SellForm[Name]> };

type FieldOverrides<Value> = Partial<SellField<Value>> & { step: SellStepName };
type Validate<Value> = NonNullable<SellField<Value>['validate']>;

const toText = (input: unknown): string => (input == null ? '' : String(input));

export const text = (overrides: FieldOverrides<string>): SellField<string> => ({
  defaultValue: '',
  parse: toText,
  toListingValue: (value) => value,
  ...overrides,
});

/** Unlike `text`, converts an empty answer to `undefined` for the API. */
export const optionalText = (overrides: FieldOverrides<string>): SellField<string> =>
  text({ toListingValue: (value) => value.trim() || undefined, ...overrides });

/** Listings may spell an option differently, such as FULL_MAIN_DEALER for "Full Main Dealer". */
export const choice = (
  options: readonly SellOption[],
  overrides: FieldOverrides<string>,
): SellField<string> =>
  text({
    parse(input) {
      const normalize = (value: unknown) =>
        toText(value)
          .toUpperCase()
          .replace(/[\W_]+/g, '');
      return options.find(({ v }) => normalize(v) === normalize(input))?.v ?? toText(input);
    },
    ...overrides,
  });

interface Bounds {
  min?: number;
  max?: number;
  whole?: boolean;
}

/** Returns `null` if the text isn't a number within the bounds. */
export function parseNumber(input: string, { min = 0, max = Number.POSITIVE_INFINITY, whole }: Bounds = {}) {
  const number = parseAmount(input);
  if (number === null || number < min || number > max) return null;
  return whole && !Number.isInteger(number) ? null : number;
}

interface NumberFieldOverrides extends FieldOverrides<string>, Bounds {
  errorText: string;
  optional?: boolean | ((form: SellForm) => boolean);
}

export function numberText({
  min,
  max,
  whole,
  errorText,
  optional = false,
  ...overrides
}: NumberFieldOverrides): SellField<string> {
  const bounds = { min, max, whole };
  const isOptional = (form: SellForm) => (typeof optional === 'function' ? optional(form) : optional);
  return text({
    // `parseAmount` rejects figures such as 147.512 as ambiguous, so round them.
    parse: (input) => toText(typeof input === 'number' ? Math.round(input * 100) / 100 : input),
    toListingValue: (value) => parseNumber(value) ?? undefined,
    validate: (value, form) => {
      if (!value.trim() && isOptional(form)) return null;
      return parseNumber(value, bounds) === null ? errorText : null;
    },
    ...overrides,
  });
}

export const OPTIONAL_NUMBER = { optional: true, errorText: 'Enter a number, or leave this blank' } as const;

/** `null` means that there is no answer. */
export const yesNo = (overrides: FieldOverrides<boolean | null>): SellField<boolean | null> => ({
  defaultValue: null,
  parse: (input) => (input == null ? null : Boolean(input)),
  toListingValue: (value) => value,
  ...overrides,
});

/** A switch or checkbox that is off by default. */
export const toggle = (overrides: FieldOverrides<boolean>): SellField<boolean> => ({
  defaultValue: false,
  parse: Boolean,
  toListingValue: (value) => value || undefined,
  ...overrides,
});

export const list = <Item>(overrides: FieldOverrides<Item[]>): SellField<Item[]> => ({
  defaultValue: [],
  parse: (input) => (Array.isArray(input) ? input : []),
  toListingValue: (value) => (value.length > 0 ? value : undefined),
  ...overrides,
});

export const requiredText =
  (message: string, isOptional: (form: SellForm) => boolean = () => false): Validate<string> =>
  (value, form) =>
    value.trim() || isOptional(form) ? null : message;

export const requiredYesNo: Validate<boolean | null> = (value) => (value === null ? 'Required' : null);
