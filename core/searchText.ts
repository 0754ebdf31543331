const normalize = (text: unknown): string =>
  typeof text === 'string' ? text.toLowerCase().replace(/\s/g, '') : '';

/**
 * Whether one of the texts holds what somebody looks for. Blanks don't count: number plates are written with and without
 * them. Whoever looks for nothing finds everything.
 */
export function matchesSearch(texts: readonly unknown[], search: string): boolean {
  const query = normalize(search);
  return query === '' || texts.some((text) => normalize(text).includes(query));
}

/**
 * Whether a vehicle is meant. Only its number plate is written with and without blanks: "EV6" is no "EV 64 kWh". Each
 * word begins one of the name's, so that "Audi A3 Sportback" finds an "Audi A3 35 TFSI Sportback".
 */
export function vehicleMatchesSearch(
  plate: string | null | undefined,
  texts: readonly (string | undefined)[],
  search: string,
): boolean {
  const query = search.trim().toLowerCase();
  const matchesText = (text: string | undefined) => {
    const paddedText = ` ${text?.toLowerCase() ?? ''} `;
    // A single digit is a word of its own: the "2" of a 2 Series begins each year.
    const startsWord = (word: string) => paddedText.includes(/^\d$/.test(word) ? ` ${word} ` : ` ${word}`);
    return paddedText.includes(query) || query.split(/\s+/).every(startsWord);
  };
  return matchesSearch([plate], search) || texts.some(matchesText);
}
