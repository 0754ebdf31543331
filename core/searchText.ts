const normalize = (text: unknown): string =>
  typeof text === 'string' ? text.toLowerCase().replace(/\s/g, '') : '';

/** Ignores spaces, because number plates are written with and without them. */
export function matchesSearch(texts: readonly unknown[], search: string): boolean {
  const query = normalize(search);
  return query === '' || texts.some((text) => normalize(text).includes(query));
}

/**
 * Ignores spaces in the plate only: "EV6" must not match "EV 64 kWh". The search may leave out words of the other
 * texts: "Audi A3 Sportback" matches "Audi A3 35 TFSI Sportback".
 */
export function vehicleMatchesSearch(
  plate: string | null | undefined,
  texts: readonly (string | undefined)[],
  search: string,
): boolean {
  const query = search.trim().toLowerCase();
  const matchesText = (text: string | undefined) => {
    const paddedText = ` ${text?.toLowerCase() ?? ''} `;
    // In a search with several words, a single digit must be a whole word. Otherwise, the "2" of "2 Series" would match
    // "2019".
    const startsWord = (word: string) => paddedText.includes(/^\d$/.test(word) ? ` ${word} ` : ` ${word}`);
    return paddedText.includes(query) || query.split(/\s+/).every(startsWord);
  };
  return matchesSearch([plate], search) || texts.some(matchesText);
}

/** Makes spellings with different accents or capitals equal. */
export const normalizeOption = (option: string | null | undefined): string =>
  (option ?? '')
    .trim()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();
