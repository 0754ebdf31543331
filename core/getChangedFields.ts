/**
 * Returns the fields that differ from `savedValues`, and those in `sentFields`, which an earlier request may have
 * changed on the server.
 */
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
