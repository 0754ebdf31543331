/**
 * Checks request bodies and query parameters against a record of validators, and derives the type
 * of the result from the same record. `validateFields` calls `read` for each field that is
 * present, and `object` leads back to it for nested values. `validateQuery` first turns text into
 * values with `fromText`, then takes the same path. The first problem throws a `ValidationError`
 * whose message names the field.
 */
export type Validator<T> = {
  /** Returns the valid value, or throws a `ValidationError`. */
  read(value: unknown, label: string): T;
  /** Parses a query parameter for `read`. */
  fromText?(text: string): unknown;
  optional?: boolean;
};

export type Validators = Record<string, Validator<unknown>>;
/**
 * Finds the fields whose `read` can return undefined, so that `ValidValues` can mark them with
 * `?`. The type follows the return type of `read`, while the check at run time follows the
 * `optional` flag; `optional()` sets both.
 */
type OptionalKeys<F extends Validators> = {
  [K in keyof F]: undefined extends ReturnType<F[K]['read']> ? K : never;
}[keyof F];
export type ValidValues<F extends Validators> = {
  [K in Exclude<keyof F, OptionalKeys<F>>]: ReturnType<F[K]['read']>;
} & {
  [K in OptionalKeys<F>]?: ReturnType<F[K]['read']>;
};

export class ValidationError extends Error {}

function fail(message: string): never {
  throw new ValidationError(message);
}

/** "bankSortCode" becomes "Bank sort code". */
function labelOf(name: string): string {
  const text = name.replace(/([a-z])([A-Z])/g, '$1 $2').toLowerCase();
  return text.charAt(0).toUpperCase() + text.slice(1);
}

type TextRule = { min?: number; max?: number; pattern?: RegExp; message?: string };

export function text({ min = 0, max = 5000, pattern, message }: TextRule = {}): Validator<string> {
  return {
    read(value, label) {
      if (typeof value !== 'string') return fail(`${label} must be text.`);
      // The minimum and the pattern apply to the trimmed text, but the maximum applies to the full
      // text, and the value is returned untrimmed. With `min: 2`, " a " has length 1 and fails.
      const length = value.trim().length;
      if (min > 0 && length === 0) fail(`${label} is required.`);
      if (length < min) fail(message ?? `${label} must have at least ${min} characters.`);
      if (value.length > max) fail(`${label} can have at most ${max} characters.`);
      // A pattern must not have the `g` flag, because `test` would then remember its position
      // between requests.
      if (pattern && !pattern.test(value.trim())) fail(message ?? `${label} is not valid.`);
      return value;
    },
  };
}

export const email = (): Validator<string> =>
  text({ max: 254, pattern: /^[^\s@]+@[^\s@]+\.[^\s@]+$/, message: 'Enter a valid email address.' });

export function boolean(): Validator<boolean> {
  return {
    read: (value, label) => (typeof value === 'boolean' ? value : fail(`${label} must be true or false.`)),
    // Other text is passed on unchanged, so that `read` rejects it.
    fromText: (text) => (text === 'true' ? true : text === 'false' ? false : text),
  };
}

export function number({ min = -Infinity, max = Infinity, integer = false } = {}): Validator<number> {
  return {
    read(value, label) {
      // Also rejects NaN, which `fromText` returns for text such as "abc".
      if (typeof value !== 'number' || !Number.isFinite(value)) return fail(`${label} must be a number.`);
      if (integer && !Number.isInteger(value)) fail(`${label} must be a whole number.`);
      if (value < min) fail(`${label} must be at least ${min}.`);
      if (value > max) fail(`${label} can be at most ${max}.`);
      return value;
    },
    // `Number('')` is 0, so a blank parameter stays text and fails in `read` instead of counting
    // as zero.
    fromText: (text) => (text.trim() === '' ? text : Number(text)),
  };
}

/**
 * Has no `fromText`, so a query parameter can only match choices that are strings.
 */
export function oneOf<const T extends readonly (string | number | boolean)[]>(
  choices: T,
): Validator<T[number]> {
  return {
    read: (value, label) =>
      choices.includes(value as T[number])
        ? (value as T[number])
        : fail(`${label} must be one of: ${choices.join(', ')}.`),
  };
}

export function listOf<T>(item: Validator<T>, { max = 200 } = {}): Validator<T[]> {
  return {
    read(value, label) {
      if (!Array.isArray(value)) return fail(`${label} must be a list.`);
      if (value.length > max) fail(`${label} can hold at most ${max} entries.`);
      return value.map((entry) => item.read(entry, label));
    },
    // With `number()` as the item, "1,2" becomes [1, 2]. Items without `fromText` stay text.
    fromText: (text) => text.split(',').map((entry) => item.fromText?.(entry) ?? entry),
  };
}

/** Rejects unknown fields. */
export function object<F extends Validators>(fields: F): Validator<ValidValues<F>> {
  return { read: (value, label) => validateFields(fields, value, label) };
}

export function anyObject(): Validator<Record<string, unknown>> {
  return {
    read: (value, label) => (isObject(value) ? value : fail(`${label} must be an object.`)),
  };
}

/**
 * Only `validateFields` looks at this flag. `read` itself still rejects undefined.
 */
export function optional<T>(validator: Validator<T>): Validator<T | undefined> {
  return { ...validator, optional: true };
}

export function nullable<T>(validator: Validator<T>): Validator<T | null> {
  // The spread keeps `fromText` and `optional`, so a field can be both nullable and optional.
  return { ...validator, read: (value, label) => (value === null ? null : validator.read(value, label)) };
}

/** Makes all fields optional, for example for changes to an existing record. */
export function partial<F extends Validators>(
  fields: F,
): { [K in keyof F]: Validator<ReturnType<F[K]['read']> | undefined> } {
  const optionalFields = Object.entries(fields).map(([name, validator]) => [name, optional(validator)]);
  return Object.fromEntries(optionalFields);
}

export const pagingFields = {
  page: optional(number({ min: 1, integer: true })),
  limit: optional(number({ min: 1, max: 100, integer: true })),
};

/** Accepts any fields. For the hosted services, whose client libraries send fields of their own. */
export const anyBody: Record<string, Validator<unknown>> = {};

function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function validateFields<F extends Validators>(
  fields: F,
  value: unknown,
  label = 'The request',
): ValidValues<F> {
  if (!isObject(value)) return fail(`${label} must be an object.`);
  // Compares identity, not content: another empty object accepts no fields at all.
  if (fields === anyBody) return value as ValidValues<F>;
  // `Object.hasOwn` ignores inherited names, so a field called "toString" counts as unknown.
  const unknown = Object.keys(value).filter((name) => !Object.hasOwn(fields, name));
  if (unknown.length > 0) fail(`${label} has a field that is not known here: ${unknown.join(', ')}.`);
  const values: Record<string, unknown> = {};
  for (const [name, validator] of Object.entries(fields)) {
    // Null counts as present and goes to `read`, which decides whether it is valid. Missing
    // optional fields get no key in the result, so a caller can tell "not sent" from "set to
    // null".
    if (value[name] !== undefined) values[name] = validator.read(value[name], labelOf(name));
    else if (!validator.optional) fail(`${labelOf(name)} is required.`);
  }
  return values as ValidValues<F>;
}

export function validateQuery<F extends Validators>(fields: F, query: URLSearchParams): ValidValues<F> {
  // If a parameter is repeated, the last one wins. Unknown names keep their text here, and
  // `validateFields` then rejects them.
  const values = Object.fromEntries(
    [...query].map(([name, value]) => [name, fields[name]?.fromText?.(value) ?? value]),
  );
  return validateFields(fields, values, 'The URL');
}
