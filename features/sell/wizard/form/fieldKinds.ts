import { parseAmount } from '@/core/formats';
import type { SellFieldName, SellForm } from './sellForm';
import type { SellOption } from './sellOptions';
import type { SellStepName } from './sellSteps';

type Draft = Record<string, unknown>;
type Listing = Record<string, unknown>;

/** All that is to be known about one field of the form. */
export interface SellField<Value> {
  /** Where it is filled in. */
  step: SellStepName;
  start: Value;
  /** Makes a value of what the registers, a draft or a listing hold; they may spell it in another way. */
  read: (given: unknown, form: SellForm) => Value;
  /**
   * "fills": the record of a registration says it. "clears": it doesn't, but another registration makes the old value
   * wrong, as it does to those that the record fills.
   */
  registration?: 'fills' | 'clears';
  /** Where a draft holds it, unless under the field's own name. */
  fromDraft?: (draft: Draft) => unknown;
  /** Where a listing holds it, unless under `as`. */
  fromListing?: (listing: Listing) => unknown;
  /** The listing's name for it, unless the two are the same. Null where the listing hasn't got it. */
  as?: string | null;
  /** What the listing gets. Undefined says nothing in a new listing, and empties the field of one that is there. */
  send: (value: Value, form: SellForm) => unknown;
  /** Whether the other answers leave room for this one. What isn't asked isn't checked, and what is left in it isn't sent. */
  asked?: (form: SellForm) => boolean;
  /** What a listing gets that isn't asked for it, where it can't be without. */
  unasked?: unknown;
  /** What is wrong with it. */
  rule?: (value: Value, form: SellForm) => string | null;
  /** The longest text that the marketplace takes. */
  maxLength?: number;
  /** How the notice about a missing answer calls it. */
  name?: string;
  /** Why the answer matters; stands in that notice. */
  why?: string;
}

/** A part of the table. */
export type PartialSellFields = { [Name in SellFieldName]?: SellField<SellForm[Name]> };

type Own<Value> = Partial<SellField<Value>> & { step: SellStepName };
type Rule<Value> = NonNullable<SellField<Value>['rule']>;

const asText = (given: unknown): string => (given == null ? '' : String(given));

/** A text that is kept as it is typed or picked. */
export const text = (own: Own<string>): SellField<string> => ({
  start: '',
  read: asText,
  send: (value) => value,
  ...own,
});

/** A text that a listing either has or hasn't: an empty one isn't sent. */
export const optionalText = (own: Own<string>): SellField<string> =>
  text({ send: (value) => value.trim() || undefined, ...own });

/** One of a list. Listings hold some answers in capitals: FULL_MAIN_DEALER for "Full Main Dealer". */
export const choice = (options: readonly SellOption[], own: Own<string>): SellField<string> =>
  text({
    read(given) {
      const plain = (value: unknown) =>
        asText(value)
          .toUpperCase()
          .replace(/[\W_]+/g, '');
      return options.find(({ v }) => plain(v) === plain(given))?.v ?? asText(given);
    },
    ...own,
  });

interface Bounds {
  min?: number;
  max?: number;
  whole?: boolean;
}

/** The number that was typed; null for a text that isn't one, or not one that is possible here. */
export function readNumber(input: string, { min = 0, max = Number.POSITIVE_INFINITY, whole }: Bounds = {}) {
  const figure = parseAmount(input);
  if (figure === null || figure < min || figure > max) return null;
  return whole && !Number.isInteger(figure) ? null : figure;
}

interface Figure extends Own<string>, Bounds {
  /** Said of anything but a possible number. */
  wrong: string;
  /** Whether it may be left empty. */
  optional?: boolean | ((form: SellForm) => boolean);
}

export function numberText({ min, max, whole, wrong, optional = false, ...own }: Figure): SellField<string> {
  const bounds = { min, max, whole };
  const isOptional = (form: SellForm) => (typeof optional === 'function' ? optional(form) : optional);
  return text({
    // Registers may know it more exactly than people write it.
    read: (given) => asText(typeof given === 'number' ? Math.round(given * 100) / 100 : given),
    send: (value) => readNumber(value) ?? undefined,
    rule: (value, form) => {
      if (!value.trim() && isOptional(form)) return null;
      return readNumber(value, bounds) === null ? wrong : null;
    },
    ...own,
  });
}

export const OPTIONAL_NUMBER = { optional: true, wrong: 'Enter a number, or leave this blank' } as const;

/** Yes or no, or nothing said yet. */
export const yesNo = (own: Own<boolean | null>): SellField<boolean | null> => ({
  start: null,
  read: (given) => (given == null ? null : Boolean(given)),
  send: (value) => value,
  ...own,
});

/** A yes that is given or not. */
export const toggle = (own: Own<boolean>): SellField<boolean> => ({
  start: false,
  read: Boolean,
  send: (value) => value || undefined,
  ...own,
});

export const list = <Item>(own: Own<Item[]>): SellField<Item[]> => ({
  start: [],
  read: (given) => (Array.isArray(given) ? given : []),
  send: (value) => (value.length > 0 ? value : undefined),
  ...own,
});

/** Says this while there is no text, unless this vehicle can do without one. */
export const requiredText =
  (message: string, isOptional: (form: SellForm) => boolean = () => false): Rule<string> =>
  (value, form) =>
    value.trim() || isOptional(form) ? null : message;

export const requiredYesNo: Rule<boolean | null> = (value) => (value === null ? 'Required' : null);
