/** Simple checks of what a request carries. A check gives the value back, or throws the reason why not. */
export type Check<T> = {
  /**
   * The label starts the messages of most checks, so it must read well as the first words of a
   * sentence.
   */
  read(value: unknown, label: string): T;
  /** Turns the text of a query value into what `read` expects. */
  fromText?(text: string): unknown;
  /**
   * Tells readFields to accept a missing value; read is then not called at all.
   */
  optional?: boolean;
};

export type Fields = Record<string, Check<unknown>>;
/**
 * Finds the keys whose check can give undefined, which is how optional changes the type. Values
 * then makes those keys optional.
 */
type OptionalKeys<F extends Fields> = {
  [K in keyof F]: undefined extends ReturnType<F[K]['read']> ? K : never;
}[keyof F];
export type Values<F extends Fields> = {
  [K in Exclude<keyof F, OptionalKeys<F>>]: ReturnType<F[K]['read']>;
} & {
  [K in OptionalKeys<F>]?: ReturnType<F[K]['read']>;
};

/**
 * A class of its own lets callers tell a refused value from other errors.
 */
export class FieldError extends Error {}

function fail(message: string): never {
  throw new FieldError(message);
}

/** "bankSortCode" as a person would write it: "Bank sort code". */
function labelOf(name: string): string {
  // Splits only where a small letter meets a capital, so a run of capitals stays together:
  // "userID" becomes "User id".
  const words = name.replace(/([a-z])([A-Z])/g, '$1 $2').toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

type TextRule = { min?: number; max?: number; matches?: RegExp; says?: string };

/**
 * Lengths and pattern are tested in different ways: min and matches look at the trimmed text, max
 * at the text as sent. The value is returned untrimmed. With the default min of 0, an empty text
 * passes unless a pattern refuses it.
 */
export function text({ min = 0, max = 5000, matches, says }: TextRule = {}): Check<string> {
  return {
    read(value, label) {
      if (typeof value !== 'string') return fail(`${label} must be text.`);
      const length = value.trim().length;
      // Blank text gets this message even if `says` is given; `says` replaces only the messages
      // for too short and not matching.
      if (min > 0 && length === 0) fail(`${label} is required.`);
      if (length < min) fail(says ?? `${label} must have at least ${min} characters.`);
      if (value.length > max) fail(`${label} can have at most ${max} characters.`);
      if (matches && !matches.test(value.trim())) fail(says ?? `${label} is not valid.`);
      return value;
    },
  };
}

export const email = (): Check<string> =>
  text({ max: 254, matches: /^[^\s@]+@[^\s@]+\.[^\s@]+$/, says: 'Enter a valid e-mail address.' });

export function flag(): Check<boolean> {
  return {
    read: (value, label) => (typeof value === 'boolean' ? value : fail(`${label} must be true or false.`)),
    // Other words are passed on unchanged, so that read refuses them with its own message.
    fromText: (written) => (written === 'true' ? true : written === 'false' ? false : written),
  };
}

export function number({ min = -Infinity, max = Infinity, whole = false } = {}): Check<number> {
  return {
    read(value, label) {
      // NaN and the infinities are refused too, so "abc" from a query, which Number turns into
      // NaN, ends here.
      if (typeof value !== 'number' || !Number.isFinite(value)) return fail(`${label} must be a number.`);
      if (whole && !Number.isInteger(value)) fail(`${label} must be a whole number.`);
      if (value < min) fail(`${label} must be at least ${min}.`);
      if (value > max) fail(`${label} can be at most ${max}.`);
      return value;
    },
    // Number('') is 0, so blank text is kept as text and refused by read instead of counting as
    // zero.
    fromText: (written) => (written.trim() === '' ? written : Number(written)),
  };
}

/**
 * Values are compared without conversion, and there is no fromText: a query value stays text, so
 * the number 1 as a choice does not match "1" from an address.
 */
export function oneOf<const T extends readonly (string | number | boolean)[]>(choices: T): Check<T[number]> {
  return {
    read: (value, label) =>
      choices.includes(value as T[number])
        ? (value as T[number])
        : fail(`${label} must be one of: ${choices.join(', ')}.`),
  };
}

export function listOf<T>(item: Check<T>, { max = 200 } = {}): Check<T[]> {
  return {
    read(value, label) {
      if (!Array.isArray(value)) return fail(`${label} must be a list.`);
      if (value.length > max) fail(`${label} can hold at most ${max} entries.`);
      // Entries share the label of the list, so a message does not tell which entry was refused.
      return value.map((entry) => item.read(entry, label));
    },
    // With number() as the item, "1,2" becomes [1, 2]. Items without fromText stay text, and an
    // empty value gives a list with one empty text.
    fromText: (written) => written.split(',').map((entry) => item.fromText?.(entry) ?? entry),
  };
}

/** A record with these fields and no others. */
export function record<F extends Fields>(fields: F): Check<Values<F>> {
  return { read: (value, label) => readFields(fields, value, label) };
}

/** A record whose fields other programs decide. */
export function anyRecord(): Check<Record<string, unknown>> {
  return {
    read: (value, label) => (isRecord(value) ? value : fail(`${label} must be an object.`)),
  };
}

/**
 * Only a missing value is let through. Null still reaches the check, which refuses it unless
 * orNull is used as well.
 */
export function optional<T>(check: Check<T>): Check<T | undefined> {
  return { ...check, optional: true };
}

/**
 * The copy keeps fromText and the optional mark, so it can be combined with optional in either
 * order.
 */
export function orNull<T>(check: Check<T>): Check<T | null> {
  return { ...check, read: (value, label) => (value === null ? null : check.read(value, label)) };
}

/** Every field may be left out: for changes to a record that exists. */
export function partly<F extends Fields>(
  fields: F,
): { [K in keyof F]: Check<ReturnType<F[K]['read']> | undefined> } {
  const loose = Object.entries(fields).map(([name, check]) => [name, optional(check)]);
  return Object.fromEntries(loose);
}

/** Page and size of a paged list. */
export const paging = {
  page: optional(number({ min: 1, whole: true })),
  limit: optional(number({ min: 1, max: 100, whole: true })),
};

/** Marks a body that is read as it comes: the hosted service's, whose client adds fields of its own. */
export const openBody: Record<string, Check<unknown>> = {};

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function readFields<F extends Fields>(fields: F, value: unknown, label = 'The request'): Values<F> {
  if (!isRecord(value)) return fail(`${label} must be an object.`);
  // Compared by identity: another empty object means that no fields are allowed, while this one
  // lets everything through unread.
  if (fields === openBody) return value as Values<F>;
  // hasOwn keeps inherited names such as "toString" from counting as known fields.
  const unknown = Object.keys(value).filter((name) => !Object.hasOwn(fields, name));
  if (unknown.length > 0) fail(`${label} has a field that is not known here: ${unknown.join(', ')}.`);
  // The result is built anew from the declared fields. An optional field that was left out gets no
  // key at all, so spreading the result over a record leaves the old value alone.
  const values: Record<string, unknown> = {};
  for (const [name, check] of Object.entries(fields)) {
    if (value[name] !== undefined) values[name] = check.read(value[name], labelOf(name));
    else if (!check.optional) fail(`${labelOf(name)} is required.`);
  }
  return values as Values<F>;
}

export function readQuery<F extends Fields>(fields: F, query: URLSearchParams): Values<F> {
  // If a name occurs twice, the last value wins. The ?? keeps a false from fromText, and names
  // without a check stay in so that readFields can refuse them.
  const written = Object.fromEntries(
    [...query].map(([name, value]) => [name, fields[name]?.fromText?.(value) ?? value]),
  );
  return readFields(fields, written, 'The address');
}
