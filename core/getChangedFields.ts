/** What differs from the record as it is known, and whatever earlier saves have `sent`: that may have arrived. */
export const getChangedFields = <Fields extends object>(
  wanted: Fields,
  known: Partial<Fields>,
  sent: ReadonlySet<string> = new Set(),
): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(wanted).filter(
      ([name, value]) =>
        sent.has(name) || JSON.stringify(value) !== JSON.stringify(known[name as keyof Fields]),
    ),
  ) as Partial<Fields>;
