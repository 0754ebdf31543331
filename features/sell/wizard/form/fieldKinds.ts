import { parseAmount } from '@/core/formats';
import type { SellFieldName, SellForm } from './sellForm';
import type { SellOption } from './sellOptions';
import type { SellStepName } from './sellSteps';

type DraftRecord = Record<string, unknown>;
type ListingRecord = Record<string, unknown>;

/** All that is to be known about one field of the form. */
export interface SellField<Value> {
  /** Where it is filled in. */
  step: SellStepName;
  defaultValue: Value;
  /** Makes a value of what the registers, a draft or a listing hold; they may spell it in another way. */
  parse: (input: unknown, form: SellForm) => Value;
  /**
   * "fills": the record of a registration says it. "clears": it doesn't, but another registration makes the old value
   * wrong, as it does to those that the record fills.
   */
  registration?: 'fills' | 'clears';
  /** Where a draft holds it, unless under the field's own name. */
  fromDraft?: (draft: DraftRecord) => unknown;
  /** Where a listing holds it, unless under `listingKey`. */
  fromListing?: (listing: ListingRecord) => unknown;
  /** The listing's name for it, unless the two are the same. Null where the listing hasn't got it. */
  listingKey?: string | null;
  /** What the listing gets. Undefined says nothing in a new listing, and empties the field of one that is there. */
  toListingValue: (value: Value, form: SellForm) => unknown;
  /** Whether the other answers leave room for this one. What isn't asked isn't checked, and what is left in it isn't sent. */
  isApplicable?: (form: SellForm) => boolean;
  /** What a listing gets that isn't asked for it, where it can't be without. */
  notApplicableValue?: unknown;
  /** What is wrong with it. */
  validate?: (value: Value, form: SellForm) => string | null;
  /** The longest text that the marketplace takes. */
  maxLength?: number;
  /** How the notice about a missing answer calls it. */
  label?: string;
  /** Why the answer matters; stands in that notice. */
  reason?: string;
}

/** A part of the table. */
export type PartialSellFields = { [Name in SellFieldName]?: SellField<SellForm[Name]> };

type FieldOverrides<Value> = Partial<SellField<Value>> & { step: SellStepName };
type Validate<Value> = NonNullable<SellField<Value>['validate']>;

const toText = (input: unknown): string => (input == null ? '' : String(input));

/** A text that is kept as it is typed or picked. */
export const text = (overrides: FieldOverrides<string>): SellField<string> => ({
  defaultValue: '',
  parse: toText,
  toListingValue: (value) => value,
  ...overrides,
});

/** A text that a listing either has or hasn't: an empty one isn't sent. */
export const optionalText = (overrides: FieldOverrides<string>): SellField<string> =>
  text({ toListingValue: (value) => value.trim() || undefined, ...overrides });

/** One of a list. Listings hold some answers in capitals: FULL_MAIN_DEALER for "Full Main Dealer". */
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

/** The number that was typed; null for a text that isn't one, or not one that is possible here. */
export function readNumber(input: string, { min = 0, max = Number.POSITIVE_INFINITY, whole }: Bounds = {}) {
  const number = parseAmount(input);
  if (number === null || number < min || number > max) return null;
  return whole && !Number.isInteger(number) ? null : number;
}

interface NumberFieldOverrides extends FieldOverrides<string>, Bounds {
  /** Said of anything but a possible number. */
  errorText: string;
  /** Whether it may be left empty. */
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
    // Registers may know it more exactly than people write it.
    parse: (input) => toText(typeof input === 'number' ? Math.round(input * 100) / 100 : input),
    toListingValue: (value) => readNumber(value) ?? undefined,
    validate: (value, form) => {
      if (!value.trim() && isOptional(form)) return null;
      return readNumber(value, bounds) === null ? errorText : null;
    },
    ...overrides,
  });
}

export const OPTIONAL_NUMBER = { optional: true, errorText: 'Enter a number, or leave this blank' } as const;

/** Yes or no, or nothing said yet. */
export const yesNo = (overrides: FieldOverrides<boolean | null>): SellField<boolean | null> => ({
  defaultValue: null,
  parse: (input) => (input == null ? null : Boolean(input)),
  toListingValue: (value) => value,
  ...overrides,
});

/** A yes that is given or not. */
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

/** Says this while there is no text, unless this vehicle can do without one. */
export const requiredText =
  (message: string, isOptional: (form: SellForm) => boolean = () => false): Validate<string> =>
  (value, form) =>
    value.trim() || isOptional(form) ? null : message;

export const requiredYesNo: Validate<boolean | null> = (value) => (value === null ? 'Required' : null);
