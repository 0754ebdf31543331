/** What differs from the record as it is known, and whatever earlier saves have `sent`: that may have arrived. */
export const getChangedFields = <Fields extends object>(
  values: Fields,
  savedValues: Partial<Fields>,
  sentFields: ReadonlySet<string> = new Set(),
): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(values).filter(
      ([name, value]) =>
        sentFields.has(name) || JSON.stringify(value) !== JSON.stringify(savedValues[name as keyof Fields]),
    ),
  ) as Partial<Fields>;
