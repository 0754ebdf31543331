const bare = (text: unknown): string =>
  typeof text === 'string' ? text.toLowerCase().replace(/\s/g, '') : '';

/**
 * Whether one of the texts holds what somebody looks for. Blanks don't count: number plates are written with and without
 * them. Whoever looks for nothing finds everything.
 */
export function isFoundIn(texts: readonly unknown[], search: string): boolean {
  const wanted = bare(search);
  return wanted === '' || texts.some((text) => bare(text).includes(wanted));
}

/** Whether a vehicle is meant. Only its number plate is written with and without blanks: "EV6" is no "EV 64 kWh". */
export function isVehicleFound(
  plate: string | null | undefined,
  texts: readonly (string | undefined)[],
  search: string,
): boolean {
  const wanted = search.trim().toLowerCase();
  return isFoundIn([plate], search) || texts.some((text) => text?.toLowerCase().includes(wanted));
}
