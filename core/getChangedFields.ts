/**
 * Returns the fields that differ from `savedValues`, and all `sentFields`: an earlier request without a response may
 * have changed those on the server.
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
